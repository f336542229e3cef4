import { expect, type Locator } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { button, CURRY, holdNextOrder, orderCurry } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

test('a dish of another day: ordered, raised to two with a name on each box, and cancelled', async ({
  page,
}) => {
  await signIn(page, 'maya@fernhill.example');
  await button(page, 'Next week').click();
  await expect(button(page, /^Monday 03\/16/)).toBeVisible();
  await button(page, 'Previous week').click();
  await button(page, /^Wednesday 03\/11/).click();

  const held = await holdNextOrder(page);
  await orderCurry(page);
  await expect(button(page, '1 ordered, cancel the order')).toBeVisible();
  await expect(page.getByText('Item Ordered')).toBeHidden();
  await (await held.arrival).continue();
  await expect(page.getByText('1 Item Ordered')).toBeVisible();
  await expect(button(page, '1 dish ordered, 22% of the subsidy used')).toBeVisible();
  await expect(button(page, 'Daily Total (Employee Owed) $3.75')).toBeVisible();

  await button(page, '1 ordered, add one more').click();
  await expect(button(page, '1 dish ordered, 44% of the subsidy used')).toBeVisible();
  await expect(button(page, 'Daily Total (Employee Owed) $7.50')).toBeVisible();
  await expectAccessible(page);
  await button(page, /^Names on the boxes/).click();
  await page.getByLabel('Name on box 2').fill('Ravi');
  await expectAccessible(page);
  // Wait for the answer, because a reload would cancel the request.
  const renamed = page.waitForResponse((response) => response.request().method() === 'PATCH');
  await button(page, 'Save').click();
  await renamed;
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.reload();
  await button(page, /^Wednesday 03\/11 Lunch ordered/).click();
  await expect(button(page, 'Daily Total (Employee Owed) $7.50')).toBeVisible();
  await button(page, /^Names on the boxes/).click();
  await expect(page.getByLabel('Name on box 1')).toHaveValue('Maya Lindqvist');
  await expect(page.getByLabel('Name on box 2')).toHaveValue('Ravi');
  await button(page, 'Cancel').click();

  await button(page, '2 ordered, remove one').click();
  const cancelled = page.waitForResponse((response) => response.request().method() === 'DELETE');
  await button(page, '1 ordered, cancel the order').click();
  await cancelled;
  await expect(page.getByText('Item Deleted')).toBeVisible();
  await page.reload();
  await button(page, /^Wednesday 03\/11 Lunch$/).click();
  await expect(button(page, `Order ${CURRY}`)).toBeVisible();
  await expect(button(page, /^0 dishes ordered, 0%/)).toBeVisible();
});

test('without a stored card: the order waits until one is accepted', async ({ page }) => {
  await signIn(page, 'nina@fernhill.example');
  await button(page, 'Refectra selected, switch to Pantrio').click();
  await button(page, `Order ${CURRY}`).click();
  await expect(button(page, 'Yes')).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Yes').click();

  await page.getByLabel('Name on Card').fill('Nina Okafor');
  await page.getByLabel('Card number').fill('4000000000000002');
  await page.getByLabel('Expiry date').fill('0831');
  await page.getByLabel('Security code').fill('123');
  await page.getByLabel('Zip').fill('94107');
  await button(page, 'Save').click();
  await expect(page.getByText('An error occurred while saving your card information.')).toBeVisible();
  await expectAccessible(page);

  await page.getByLabel('Card number').fill('4242424242424242');
  await button(page, 'Save').click();
  await button(page, 'Confirm Order').click();
  const quantity = button(page, '1 ordered, cancel the order');
  const total = button(page, 'Daily Total (Employee Owed) $3.75');
  await expect(total).toBeVisible();
  // The total appears where the dish was tapped, so the page must have scrolled the dish above it.
  const topOf = async (place: Locator) => (await place.boundingBox())?.y ?? 0;
  await expect.poll(async () => (await topOf(total)) - (await topOf(quantity))).toBeGreaterThan(32);
});

test('a dish that somebody else took in the meantime: order and subsidy are taken back, and the day stays', async ({
  page,
  turn,
}) => {
  await signIn(page, 'tess@northlight.example');
  await button(page, /^Wednesday 03\/11/).click();
  const held = await holdNextOrder(page);
  const dish = button(page, 'Order Oak-Grilled Steak & Potatoes');
  await dish.click();
  await expect(button(page, '1 ordered, cancel the order')).toBeVisible();
  await expect(button(page, '1 dish ordered, 82% of the subsidy used')).toBeVisible();

  const order = await held.arrival;
  const { item, meal } = order.request().postDataJSON();
  await turn('take', { item, meal });
  await order.continue();
  await expect(page.getByText('another user beat you to it')).toBeVisible();
  await expectAccessible(page);
  await expect(button(page, '0 dishes ordered, 0% of the subsidy used')).toHaveCount(2);
  await button(page, 'Refresh').click();
  await expect(page.getByText('Sold Out')).toBeVisible();
  await expect(dish).toBeDisabled();
});

test('an order after the deadline is taken back, and the restaurant says why', async ({ page, turn }) => {
  await signIn(page, 'maya@fernhill.example');
  await expect(button(page, `Order ${CURRY}`)).toBeEnabled();
  await turn('clock', { minutes: 200 });
  await orderCurry(page);
  await expect(page.getByText('Orders for lunch by Saffron & Smoke are closed.')).toBeVisible();
  await expect(button(page, `Order ${CURRY}`)).toBeVisible();
  await expect(button(page, /^0 dishes ordered, 0%/)).toBeVisible();
});

test('what opens over the calendar can be used with a screen reader', async ({ page }) => {
  await signIn(page, 'maya@fernhill.example');
  const look = async (name: string) => {
    await expect(page.getByRole('dialog', { name })).toBeVisible();
    await expectAccessible(page);
  };
  const close = async () => {
    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toBeHidden();
  };
  await button(page, `Order ${CURRY}`).click();
  await look('Confirm order');
  await button(page, 'Confirm Order').click();
  await button(page, /^Daily Total/).click();
  await look('Order summary');
  await close();
  await page.getByText(CURRY).first().click();
  await look('Dish details');
  await close();
  await button(page, /^View menus by/).click();
  await look('View Menus By');
});
