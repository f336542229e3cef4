import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { openDrawer, pickOffice, shownButton } from './legacyDrawer';
import { signIn } from './signIn';
import { test } from './test';

const DISH = /Coconut Chickpea Curry/;

const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true });

async function openTodaysLunch(page: Page): Promise<void> {
  await signIn(page, 'vera@fernhill.example');
  await shownButton(page, 'Place Order, Saffron & Smoke Lunch').first().click();
}

test('a lunch is ordered from the calendar, with two names and a refused save', async ({ page, turn }) => {
  await openTodaysLunch(page);
  await page.getByRole('checkbox', { name: 'Use my dietary preferences' }).click();
  await shownButton(page, 'OK').click();
  await shownButton(page, DISH).click();
  await shownButton(page, 'Add one').click();
  await shownButton(page, 'Add one').click();
  await page.getByLabel('Name on box 2').fill('Sam');
  await shownButton(page, 'Done').click();
  await expect(shown(page, '2 Selected items')).toBeVisible();

  await shownButton(page, 'Review Order').click();
  const review = page.getByRole('dialog', { name: 'Review Order' });
  await expect(review.getByText('Company Paid')).toBeVisible();
  await expect(review.getByText(/Pickup : Harbor Street/)).toBeVisible();
  await expectAccessible(page);
  await turn('switches', { path: '/user_orders', method: 'PUT', status: 500 });
  await review.getByRole('button', { name: 'Place Order' }).click();
  await expect(shown(page, 'An unexpected error has occurred while saving your meal.')).toBeVisible();
  await expectAccessible(page);

  const saving = page.waitForRequest((request) => request.method() === 'PUT');
  await shownButton(page, 'Retry').click();
  expect((await saving).postDataJSON()).toMatchObject([
    { item_id: 2101, names_on_boxes: [expect.stringMatching(/^Vera/), 'Sam'], quantity: 2 },
  ]);
  const toast = shown(page, 'Your Tuesday, Mar 10 Lunch order has been placed.');
  await expect(toast).toBeVisible();
  await page.clock.fastForward(5000);
  await expect(toast).toBeHidden();
  await expect(shown(page, 'Your pickup codes for this meal:')).toBeVisible();
  await expect(page.getByRole('checkbox', { name: 'Use my dietary preferences' })).toBeChecked();
  await expectAccessible(page);

  await shownButton(page, 'Back').click();
  await expect(shownButton(page, 'Update Order, Saffron & Smoke Lunch').first()).toBeInViewport();
});

test('an order without an answer appears in the calendar', async ({ page, turn }) => {
  await openTodaysLunch(page);
  await shownButton(page, DISH).click();
  await shownButton(page, 'Add one').click();
  await shownButton(page, 'Done').click();
  await shownButton(page, 'Review Order').click();
  // The first request reads the order before the save. Then two answers are lost: to the save, and to the request that
  // checks it.
  await turn('switches', { path: '/user_orders', method: 'GET' });
  for (const method of ['PUT', 'GET']) await turn('switches', { path: '/user_orders', method, drop: true });
  await shownButton(page, 'Place Order').click();
  const notice = shown(page, "We couldn't confirm your last change. Please check it.");
  await expect(notice).toBeVisible();

  await page.clock.fastForward(11_000);
  await expect(notice).toBeHidden();
  await page.keyboard.press('Escape');
  // The page has found the saved order, so it doesn't ask about unsaved changes.
  await shownButton(page, 'Back').click();
  await expect(shownButton(page, 'Update Order, Saffron & Smoke Lunch').first()).toBeVisible();
});

test("unsaved changes are asked about, also by the browser's back button", async ({ page }) => {
  await openTodaysLunch(page);
  await shownButton(page, DISH).click();
  await shownButton(page, 'Add one').click();
  await shownButton(page, 'Done').click();

  const question = page.getByRole('dialog', { name: /Do you want to abandon/ });
  for (const leave of [shownButton(page, 'Back'), shownButton(page, 'Next meal'), shown(page, '(edit)')]) {
    await leave.click();
    await question.getByRole('button', { name: 'No' }).click();
    await expect(question).toBeHidden();
  }
  await expect(shown(page, '1 Selected item')).toBeVisible();

  await page.goBack();
  await expect(question).toBeVisible();
  await expectAccessible(page);
  await question.getByRole('button', { name: 'Yes' }).click();
  await expect(shownButton(page, 'Place Order, Saffron & Smoke Lunch').first()).toBeInViewport();
});

test('the drawer and the overview ask too, and another office shows its own calendar', async ({ page }) => {
  await openTodaysLunch(page);
  await shownButton(page, DISH).click();
  await shownButton(page, 'Add one').click();
  const question = page.getByRole('dialog', { name: /Do you want to abandon/ });
  const answer = (name: 'Yes' | 'No') => question.getByRole('button', { name }).click();

  await openDrawer(page);
  // The profile builder leads back to the calendar, so the app asks there, too.
  for (const entry of ['Calendar', 'Preference Profile Builder']) {
    await shownButton(page, entry).click();
    await answer('No');
  }
  await shownButton(page, 'Overview').click();
  await shownButton(page, 'View more details').click();
  await answer('No');
  await expect(shown(page, 'Pantrio Overview')).toBeVisible();

  await openDrawer(page);
  await pickOffice(page, 'Canal Place');
  await answer('No');
  // Buffets have their own choice of the office.
  await shownButton(page, 'Refectra').click();
  await pickOffice(page, 'Canal Place');
  await shownButton(page, 'Close').click();
  await page.goBack();
  await expect(shownButton(page, 'Done')).toBeVisible();

  await openDrawer(page);
  await pickOffice(page, 'Canal Place');
  await answer('Yes');
  await shownButton(page, 'Close').click();
  await expect(shown(page, 'Pantrio Calendar')).toBeVisible();
  await expect(shown(page, /^Canal Place/)).toBeVisible();
});
