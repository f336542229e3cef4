import { expect } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { button, CURRY, holdNextOrder, holdNextRequest, orderCurry } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

test('an order that is still being saved shows on the calendar after going back', async ({ page }) => {
  await signIn(page, 'maya@fernhill.example');
  await button(page, /^Wednesday 03\/11/).click();
  await button(page, /View Full Menu/).click();
  await expect(page.getByRole('heading', { name: 'Wed, 03/11 Lunch' })).toBeVisible();
  await orderCurry(page);
  await button(page, 'Lunch Total (Employee Owed) $3.75').click();
  await expect(page.getByRole('dialog')).toContainText('You Owe$3.75');
  await expectAccessible(page);
  await button(page, 'Close the summary').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expectAccessible(page);

  const held = await holdNextOrder(page);
  await button(page, '1 ordered, add one more').click();
  const save = await held.arrival;
  await button(page, /^Back to Meal Calendar/).click();
  await expect(page.getByRole('heading', { name: 'Meal Calendar' })).toBeVisible();
  await expect(button(page, `Order ${CURRY}`)).toBeHidden();

  await save.continue();
  await expect(button(page, '2 ordered, add one more')).toBeVisible();
  await expect(button(page, 'Daily Total (Employee Owed) $7.50')).toBeVisible();
  await expect(button(page, /^Wednesday 03\/11 Lunch ordered/)).toBeVisible();
});

test('after an order in the full menu, the calendar has the same scroll position', async ({ page }) => {
  await signIn(page, 'maya@fernhill.example');
  const dish = button(page, 'Order Charcoal Chicken Tikka Bowl');
  await dish.waitFor();
  await page.mouse.move(180, 600);
  await page.mouse.wheel(0, 150);
  await dish.scrollIntoViewIfNeeded();
  const fullMenu = button(page, /^View Full Menu/).first();
  // A trial click waits until the page stops moving.
  await fullMenu.click({ trial: true });
  const place = await dish.boundingBox();
  await fullMenu.click();
  await expect(page.getByRole('heading', { name: 'Tue, 03/10 Lunch' })).toBeVisible();
  await orderCurry(page);
  await expect(button(page, '1 ordered, add one more')).toBeVisible();
  await button(page, /^Back to Meal Calendar/).click();
  await expect(button(page, 'Daily Total (Employee Owed) $3.75')).toBeVisible();
  await expect.poll(() => dish.boundingBox()).toEqual(place);
});

test('the whole menu stays under the finger while it loads again after a box was given back', async ({
  page,
}) => {
  await signIn(page, 'maya@fernhill.example');
  await button(page, /^View Full Menu/)
    .first()
    .click();
  await orderCurry(page);
  await button(page, '1 ordered, add one more').click();
  const fewer = button(page, '2 ordered, remove one');
  await fewer.click({ trial: true });
  const place = await button(page, '2 ordered, add one more').boundingBox();
  const reload = await holdNextRequest(page, /get_ratings_for_meals/);
  await fewer.click();
  await reload.arrival;
  await page.clock.runFor(300);
  expect(await button(page, '1 ordered, add one more').boundingBox()).toEqual(place);
});

test('a link opens the page, and its back arrow the calendar', async ({ page }) => {
  await signIn(page, 'maya@fernhill.example');
  await button(page, 'Next week').waitFor();
  await page.goto('/v3-dashboard/meal-details?date=2026-03-11&time=12:00:00&locationId=412&mealType=Lunch');
  await button(page, 'Previous meal service').click();
  await expect(page.getByRole('heading', { name: 'Tue, 03/10 Dinner' })).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Back from Meal Details').click();
  await expect(page.getByRole('heading', { name: 'Meal Calendar' })).toBeVisible();
});
