import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { CURRY } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

/** The dialog on top. Several drawers can be open above each other. */
const topDrawer = (page: Page) => page.getByRole('dialog').last();
const button = (page: Page, name: string) => topDrawer(page).getByRole('button', { exact: true, name });

test.beforeEach(async ({ page }) => {
  await signIn(page, 'maya@fernhill.example', { asksForRatings: true });
  await expect(button(page, `Like ${CURRY}`)).toBeVisible();
});

test('Maya is asked about her last meals, rates an order and two buffets, and is left alone afterwards', async ({
  page,
}) => {
  await expect(button(page, 'Continue')).toBeDisabled();
  await button(page, `Dislike ${CURRY}`).click();
  await button(page, 'Like Sesame Edamame').click();
  await button(page, 'Happy face').last().click();
  await button(page, 'Sad face').first().click();
  await expectAccessible(page);
  await button(page, 'Continue').click();

  await expect(page.getByText('Please provide more detail')).toBeVisible();
  await expect(button(page, 'Done')).toBeDisabled();
  await button(page, 'Food temp').click();
  await expectAccessible(page);
  await button(page, 'Done').click();

  await expect(page.getByText('How were the other options from this menu?')).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Next Meal Service').click();

  await expect(page.getByText('Refectra Meal Review')).toBeVisible();
  await page.getByRole('checkbox', { name: "Didn't try this menu" }).first().click();
  await button(page, 'Next Menu').click();
  await button(page, 'Like All').click();
  await expect(button(page, 'Like Margherita Flatbread')).toHaveAttribute('aria-pressed', 'true');
  await expectAccessible(page);
  await button(page, 'Done').click();

  await expect(page.getByText('We just need 1 quick step to')).toBeVisible();
  await button(page, 'Happy face').click();
  await expectAccessible(page);
  await button(page, 'Done').click();

  await expect(page.getByText('YOUR MONDAY LUNCH RATING SUMMARY:')).toBeVisible();
  await expect(page.getByRole('img', { exact: true, name: '1 happy face' })).toBeVisible();
  await expect(page.getByRole('img', { exact: true, name: '5 likes' })).toBeVisible();

  await page.reload();
  await page.getByText('03/09', { exact: true }).click();
  await expect(page.getByRole('button', { name: `Dislike ${CURRY}` })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a refused thumb is taken back, and a comment typed just before closing is saved', async ({
  page,
  turn,
}) => {
  await turn('switches', { method: 'POST', path: '/user_item_feedback', status: 500, times: 1 });
  await button(page, 'Like Sesame Edamame').click();
  const failure = page.getByRole('alert').filter({ hasText: 'Something went wrong' });
  await failure.locator('..').getByRole('button', { name: 'Close' }).click();
  await expect(button(page, 'Like Sesame Edamame')).toHaveAttribute('aria-pressed', 'false');

  await button(page, 'Happy face').last().click();
  await button(page, 'Happy face').first().click();
  await page.getByLabel('Tell us about your experience').first().click();
  await page.keyboard.type('More of this');
  await button(page, 'Close').click();
  await expect(page.getByRole('img', { exact: true, name: '1 comment' })).toBeVisible();
  await expectAccessible(page);
});
