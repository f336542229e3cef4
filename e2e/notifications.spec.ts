import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { button } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

async function openNotifications(page: Page) {
  await page.getByRole('tab', { name: 'Account' }).click();
  await button(page, 'Notifications').click();
}

test('a type that is switched off is still off after a reload', async ({ page }) => {
  const delivery = page.getByRole('switch', { name: 'Meal Delivery' });
  await signIn(page, 'maya@fernhill.example');
  await openNotifications(page);
  await Promise.all([page.waitForResponse(/opt_out_preference/), delivery.click()]);
  await expectAccessible(page);

  await page.reload();
  await openNotifications(page);
  await expect(delivery).not.toBeChecked();
  await expect(page.getByRole('switch', { checked: true })).toHaveCount(4);
});
