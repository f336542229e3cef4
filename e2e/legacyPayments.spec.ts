import { expect } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { chooseInDrawer, shownButton } from './legacyDrawer';
import { signIn } from './signIn';
import { test } from './test';

test("an administrator looks at his own charges and at the office's meals", async ({ page, turn }) => {
  await signIn(page, 'aldo@fernhill.example');
  await expect(page.getByText('Pantrio Calendar')).toBeVisible();
  await turn('switches', { path: 'me/transactions?month=3', status: 500, times: 1 });
  await chooseInDrawer(page, 'Payment History');
  await expect(page.getByText('Something went wrong. Pull down to refresh')).toBeVisible();

  await shownButton(page, 'March 2026').click();
  await page.getByRole('menuitem', { name: 'February 2026' }).click();
  await shownButton(page, /Paid$/).first().click();
  await expect(page.getByText(/^\(Lunch\) /).first()).toBeVisible();
  await expectAccessible(page);
  await shownButton(page, 'Back').click();

  await page.getByRole('tab', { name: 'Office Transactions' }).click();
  await expect(page.getByText('Meals in Progress')).toBeVisible();
  await expectAccessible(page);
  await shownButton(page, /^03\/10\/2026/)
    .first()
    .click();
  await expect(page.getByText(/ • Meal ID: \d+$/)).toBeVisible();
  await expectAccessible(page);
  await shownButton(page, 'Back').click();

  await shownButton(page, 'March 2026').click();
  await page.getByRole('menuitem', { name: 'February 2026' }).click();
  await expect(page.getByText('Meals in Progress')).toBeHidden();
  await shownButton(page, /Delivered$/)
    .first()
    .click();
  await expect(page.getByText('Subsidized Amount')).toBeVisible();
  await shownButton(page, 'View Order').click();
  await expect(page.getByText('Meal Details', { exact: true })).toBeVisible();
});
