import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { dragMouse, pullToRefresh } from './dragging';
import { button, CURRY, holdNextOrder, holdNextRequest, orderCurry } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

const tab = (page: Page, name: RegExp) => page.getByRole('tab', { name });

test('an order is listed under "Upcoming" with its code, and disappears everywhere once it is cancelled', async ({
  page,
}) => {
  await signIn(page, 'maya@fernhill.example');
  await orderCurry(page);
  await tab(page, /^Orders,3 upcoming/).click();
  const today = page.getByRole('heading', { name: 'Tuesday, 03/10' });
  await expect(today).toBeVisible();
  await expectAccessible(page);

  await button(page, 'Order Summary for Tuesday, 03/10').click();
  await expect(page.getByRole('dialog')).toContainText('Your Daily Total');
  await button(page, 'Close').click();

  await button(page, /^[A-Z]\d\d$/)
    .first()
    .click();
  const drawer = page.getByRole('dialog', { name: 'Pickup Codes' });
  await expect(drawer).toContainText(/BOX 1Maya Lindqvist[A-Z]\d\d/);
  await expectAccessible(page);
  await drawer.getByRole('button', { name: CURRY }).click();
  await expect(drawer).toBeHidden();

  // The user is back at the list before the cancellation has reached the backend.
  const held = await holdNextOrder(page);
  await button(page, '1 ordered, cancel the order').click();
  await button(page, /^Back/).click();
  await expect(today).toBeVisible();
  await (await held.arrival).continue();
  await expect(tab(page, /^Orders,2 upcoming/)).toBeVisible();
  await expect(today).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Thursday, 03/12' })).toBeVisible();

  await tab(page, /^Calendar/).click();
  await expect(button(page, /^Tuesday 03\/10 today, Dinner, Lunch$/)).toBeVisible();
  await expect(button(page, '1 ordered, cancel the order')).toBeHidden();
});

test('three quick faces on a slow network leave one rating with the last of them', async ({ page }) => {
  const saves: unknown[] = [];
  page.on('request', (request) => {
    if (request.url().includes('/meal_experience_feedback'))
      saves.push([request.method(), request.postDataJSON()]);
  });
  const face = (name: string) =>
    page.getByTestId('past-meal').filter({ hasText: 'Sesame Edamame' }).last().getByLabel(`${name} face`);

  await signIn(page, 'maya@fernhill.example');
  await tab(page, /^Orders/).click();
  await tab(page, /^Past$/).click();
  const held = await holdNextRequest(page, /meal_experience_feedback$/);
  await face('Sad').click();
  await face('Neutral').click();
  await face('Happy').click();
  const lastSave = page.waitForResponse((response) => response.request().method() === 'PATCH');
  await (await held.arrival).continue();
  await lastSave;

  const drawer = page.getByRole('dialog', { name: 'Meal Review' });
  await expect(drawer.getByLabel('Happy face')).toHaveAttribute('aria-pressed', 'true');
  expect(saves).toEqual([
    ['POST', { is_positive: false, meal: expect.any(Number) }],
    ['PATCH', { is_positive: true }],
  ]);

  await page.goto('/v3-dashboard/orders?tab=past');
  await expect(face('Happy')).toHaveAttribute('aria-pressed', 'true');
  await expectAccessible(page);
});

test('a pull with the mouse loads the list again, and presses nothing under it', async ({ page }) => {
  await signIn(page, 'maya@fernhill.example');
  await tab(page, /^Orders/).click();
  const week = button(page, /^Week of/).first();
  await week.waitFor();
  await dragMouse(week, { y: 15 });
  await expect(week).toHaveAttribute('aria-expanded', 'true');

  await week.click();
  await expect(week).toHaveAttribute('aria-expanded', 'false');
  // A load shows all weeks expanded again.
  await pullToRefresh(week);
  await expect(week).toHaveAttribute('aria-expanded', 'true');
});

test('after a visit to a meal, the list has the same scroll position, although it loads again', async ({
  page,
}) => {
  await signIn(page, 'maya@fernhill.example');
  await tab(page, /^Orders/).click();
  await tab(page, /^Past$/).click();
  const list = page.getByTestId('order-list');
  const day = page.getByRole('heading', { name: 'Thursday, 03/05' });
  await day.scrollIntoViewIfNeeded();
  const getPosition = () => list.evaluate((element) => element.scrollTop);
  const position = await getPosition();
  expect(position).toBeGreaterThan(0);

  await page
    .getByTestId('past-meal')
    .filter({ hasText: 'Charcoal Chicken' })
    .getByRole('button')
    .first()
    .click();
  await button(page, 'Next meal service').waitFor();
  const reload = page.waitForResponse(/get_ratings_for_meals/);
  await button(page, 'Back to Orders').click();
  await reload;
  await expect(day).toBeInViewport();
  await expect.poll(getPosition).toBe(position);
});
