import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { untilLoaded } from './clock';
import { button, CURRY, holdNextOrder, orderCurry } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

const MAYA = 'maya@fernhill.example';
const NEVER = 600_000;
const UNCONFIRMED = "We couldn't confirm your last change. Please check it.";

const quantity = (page: Page) => button(page, '1 ordered, cancel the order');
const errorToast = (page: Page) => page.getByRole('alert').filter({ hasText: 'Something went wrong' });

test('an order whose answer is lost turns out to be saved', async ({ page, turn }) => {
  await signIn(page, MAYA);
  await turn('switches', { delay: NEVER, method: 'POST', path: '/dashboard/orders' });
  await orderCurry(page);
  // The order uses up the switch when it reaches the local backend. Before that, the app would find no order and undo
  // it.
  await expect.poll(() => turn('switches')).toEqual([]);
  await page.clock.fastForward('00:31');
  await expect(quantity(page)).toBeEnabled();
});

test('a face whose answer is lost is reported, appears by itself, and can be changed', async ({
  page,
  turn,
}) => {
  const face = (name: string) => page.getByRole('dialog').getByRole('button', { exact: true, name }).first();
  await signIn(page, MAYA, { asksForRatings: true });
  await expect(face('Happy face')).toBeVisible();
  await turn('switches', { drop: true, method: 'POST', path: '/meal_experience_feedback' });
  await turn('switches', { path: '/get_ratings_for_meals', status: 503 });
  await face('Happy face').click();
  await expect(page.getByText(UNCONFIRMED)).toBeVisible();
  await expect(face('Happy face')).toHaveAttribute('aria-pressed', 'true');
  const change = page.waitForRequest((request) => request.method() === 'PATCH');
  await face('Sad face').click();
  await page.clock.fastForward('00:01');
  expect((await change).url()).toContain('/meal_experience_feedback/');
});

test('after closing a review without a network, the calendar loads by itself', async ({ page }) => {
  const face = page.getByRole('dialog').getByRole('button', { exact: true, name: 'Happy face' }).first();
  await signIn(page, MAYA, { asksForRatings: true });
  const saved = page.waitForResponse(/\/meal_experience_feedback/);
  await face.click();
  await saved;
  await untilLoaded(page);
  const menus = /\/meal_service_details/;
  const lost = page.waitForEvent('requestfailed', (request) => menus.test(request.url()));
  const loaded = page.waitForResponse(menus);
  await page.route(menus, (route) => route.abort(), { times: 1 });
  await page.getByRole('dialog').getByRole('button', { exact: true, name: 'Close' }).click();
  await page.getByRole('dialog').last().getByRole('button', { exact: true, name: 'Close' }).click();
  await lost;
  await expect(button(page, `Order ${CURRY}`)).toBeEnabled();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.clock.fastForward('00:06');
  expect((await loaded).ok()).toBe(true);
});

test('a sign-in without an answer shows the form again', async ({ page }) => {
  await page.route(/\/login$/, () => {});
  await signIn(page, MAYA);
  const spinner = page.getByRole('dialog', { name: 'Signing in' });
  await expect(spinner).toBeVisible();
  await page.clock.fastForward('00:31');
  await expect(spinner).toBeHidden();
  await expect(page.getByRole('dialog', { name: 'Sign in' })).toBeVisible();
  await expect(page.getByLabel('Password', { exact: true })).toHaveValue('lunch');
});

test('a change of view does not let a dish be ordered again while its order is on the way', async ({
  page,
}) => {
  await signIn(page, MAYA);
  const held = await holdNextOrder(page);
  await orderCurry(page);
  await button(page, /^View menus by/).click();
  await button(page, /My Schedule selected/).click();
  await button(page, 'Apply').click();
  await expect(button(page, 'Mill Yard')).toBeVisible();
  await expect(button(page, `Order ${CURRY}`)).toBeDisabled();
  await (await held.arrival).continue();
  await expect(quantity(page)).toBeEnabled();
});

test("the app asks for no card if it couldn't load the stored one", async ({ page, turn }) => {
  await turn('switches', { path: '/payment_method', status: 500, times: 2 });
  await signIn(page, MAYA);
  await button(page, `Order ${CURRY}`).click();
  await expect(page.getByText(`${CURRY} wasn't ordered.`)).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expectAccessible(page);
  await orderCurry(page);
  await expect(quantity(page)).toBeEnabled();
});

test('the summary shows no old figures after a total that failed, and asks for it again', async ({
  page,
  turn,
}) => {
  await signIn(page, MAYA);
  await orderCurry(page);
  await expect(button(page, /^Daily Total.*\$3\.75/)).toBeVisible();
  // The order loads the total twice, the menus that load again once, and the first tap twice.
  await turn('switches', { path: '/order_total', status: 500, times: 5 });
  await button(page, '1 ordered, add one more').click();
  await errorToast(page).locator('..').getByRole('button').click();

  const summary = page.getByRole('dialog', { name: 'Order summary' });
  await button(page, /^Daily Total.*not known/).click();
  await expect(summary).toContainText('The summary of your orders could not be loaded.');
  await expect(summary).not.toContainText('$');
  await button(page, 'Close the summary').click();
  await button(page, /^Daily Total.*not known/).click();
  await expect(summary).toContainText('2 Items');
  await expect(summary).toContainText('$7.50');
});

test('a free lunch can be ordered again, though the total after its cancellation failed', async ({
  page,
  turn,
}) => {
  await signIn(page, 'tess@northlight.example');
  await button(page, 'Order Buttermilk Fried Chicken Plate').click();
  await expect(button(page, '1 dish ordered, 69% of the subsidy used')).toBeVisible();
  await expect(quantity(page)).toBeEnabled();
  await turn('switches', { path: '/order_total', status: 500 });
  // Otherwise the tap would count as the second one of a double tap.
  await page.clock.fastForward('00:01');
  await quantity(page).click();
  await expect(button(page, '0 dishes ordered, 0% of the subsidy used')).toBeVisible();
  await expect(button(page, 'Order Buttermilk Fried Chicken Plate')).toBeEnabled();
  await expect(errorToast(page)).toBeHidden();
});

test('the large card shows that there are more allergens below, and scrolls there', async ({ page }) => {
  await signIn(page, MAYA);
  await orderCurry(page);
  await page.getByText(CURRY).first().click();
  const card = page.getByRole('dialog', { name: 'Dish details' });
  await card.getByRole('button', { name: 'Scroll to the end' }).first().click();
  await expect(card.getByText('Coconut, Mustard')).toBeInViewport({ ratio: 1 });
});
