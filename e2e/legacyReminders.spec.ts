import { expect } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { signIn } from './signIn';
import { test } from './test';

const LIKE = 'Like Mango Cardamom Rice Pudding';

test('Dora is reminded of her last meals, gives a thumb, and is left alone after closing', async ({
  page,
}) => {
  await signIn(page, 'dora@fernhill.example', { asksForRatings: true });
  const sheet = page.getByRole('dialog', { name: 'Rate Your Recent Meals' });
  const button = (name: string) => sheet.getByRole('button', { exact: true, name });
  const saving = page.waitForResponse(
    (response) => response.request().method() === 'POST' && response.url().endsWith('/user_item_feedback'),
  );
  await button(LIKE).click();
  expect((await saving).ok()).toBe(true);
  await expectAccessible(page);

  await button('Next meal').click();
  await expect(sheet.getByRole('img', { name: 'Page 2 of 5' })).toBeVisible();
  await button('Previous meal').click();
  await expect(button(LIKE)).toHaveAttribute('aria-pressed', 'true');
  await button('Close').click();
  await expect(sheet).toBeHidden();

  // The app decides about the reminder while the calendar loads.
  const requests: string[] = [];
  page.on('request', (request) => requests.push(request.url()));
  await page.reload();
  await expect(page.getByRole('button', { name: /^Place Order/ }).first()).toBeVisible();
  await expect(sheet).toBeHidden();
  expect(requests.filter((url) => url.includes('quick_rate_meals'))).toEqual([]);
});

test('Ines is asked to complete her profile, and led to the survey', async ({ page }) => {
  await signIn(page, 'ines@fernhill.example', { asksForRatings: true });
  const reminder = page.getByRole('dialog', { name: 'Incomplete Preference Profile' });
  await expect(reminder).toBeVisible();
  await expectAccessible(page);
  await reminder.getByRole('button', { name: 'Complete My Preference Profile' }).click();
  await expect(reminder).toBeHidden();
  await expect(page.getByText('Pantrio Calendar')).toBeHidden();
});
