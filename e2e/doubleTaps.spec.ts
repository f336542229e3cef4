/*
 * Checks with touches at fixed points that the second tap of a quick pair doesn't act on what the
 * first one has brought under the finger. Where the first tap reveals a known element, `doubleTap`
 * does both taps. Where the page scrolls after the first tap, the test stops the page's clock,
 * lets it run in small steps until the other element lies under the finger, and taps the same
 * point again. Several tests collect the requests that save something, starting before sign-in,
 * and compare the whole list at the end, so that an extra save shows up too.
 */
import { expect, type Locator, type Page } from '@playwright/test';

import { stopClock } from './clock';
import { doubleTap } from './doubleTap';
import { button } from './ordering';
import { signIn } from './signIn';
import { test } from './test';
import { switchView } from './viewBy';

/**
 * The returned array goes on filling while the page runs, so callers read it after the taps. A
 * request counts as soon as it is sent, whatever its answer is, and reading requests are left out
 * by their method.
 */
function noteSaves(page: Page, address: RegExp) {
  const saves: unknown[] = [];
  page.on('request', (request) => {
    if (request.method() !== 'GET' && address.test(request.url())) saves.push(request.postDataJSON());
  });
  return saves;
}

test('a double tap on a day orders nothing, one on "Order" orders once, and each quick tap on "+" counts', async ({
  page,
}) => {
  const orders = noteSaves(page, /\/orders/);
  const order = button(page, 'Order Lemon Ricotta Pancakes');
  await signIn(page, 'maya@fernhill.example');
  await button(page, 'Pick a date').click();
  // The order button has to be usable before the second tap falls, because only then could that
  // tap order something by mistake.
  await doubleTap(page, button(page, /^Thursday, April 2/), order, { pause: 550 });
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(orders).toEqual([]);

  // After the first tap, the button for cancelling the order is where "Order" was.
  await doubleTap(page, order, button(page, '1 ordered, cancel the order'), { position: { x: 20, y: 16 } });
  await doubleTap(page, button(page, '1 ordered, add one more'), button(page, '2 ordered, add one more'));
  // The list covers both double taps: "Order" saves 1, and the two taps on "+" save 2 and 3. Its
  // length is compared as well, so a second order in between would not match.
  await expect.poll(() => orders).toMatchObject([{ quantity: 1 }, { quantity: 2 }, { quantity: 3 }]);
});

test('a double tap on "Order" doesn\'t open the ratings that scroll under the finger', async ({
  page,
  turn,
}) => {
  await signIn(page, 'maya@fernhill.example');
  await button(page, 'Pick a date').click();
  await button(page, /^Thursday, April 2/).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const order = button(page, 'Order Lemon Ricotta Pancakes');
  await order.click({ trial: true });
  // The toast, which would take the tap, waits for the total.
  await turn('switches', { delay: 10_000, path: '/order_total' });
  await stopClock(page);
  const { x, y } = (await order.boundingBox())!;
  await page.touchscreen.tap(x + 20, y + 16);
  const cancel = button(page, '1 ordered, cancel the order');
  // Each call lets 20 ms pass on the page and tells how far the cancel button now lies above the
  // place where "Order" was. With "Order" at 400 and the cancel button at 365, that is 35, which
  // ends the wait below. While the cancel button has no box yet, the result is 0 and the wait goes
  // on.
  const getScrolledBy = async () => {
    await page.clock.runFor(20);
    return y - ((await cancel.boundingBox())?.y ?? y);
  };
  await expect.poll(getScrolledBy, { intervals: [250] }).toBeGreaterThan(30);
  await page.touchscreen.tap(x + 20, y + 16);
  // A drawer that opens with a delay gets a second of page time to appear. Without this, the next
  // check could pass too early.
  await page.clock.runFor(1000);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a double tap on a face chooses no reason in the drawer that it opens', async ({ page }) => {
  const faces = noteSaves(page, /\/meal_experience_feedback/);
  await signIn(page, 'maya@fernhill.example');
  await page.getByRole('tab', { name: /^Orders/ }).click();
  await page.getByRole('tab', { name: /^Past$/ }).click();
  const reason = page
    .getByRole('dialog', { name: 'Meal Review' })
    .getByRole('button', { name: 'Meal was late' });
  await doubleTap(page, page.getByTestId('past-meal').getByLabel('Sad face').nth(1), reason, { pause: 550 });
  await expect(reason).toHaveAttribute('aria-pressed', 'false');
  // Exactly one save, with nothing but the face. A chosen reason would add a field or a second
  // request.
  expect(faces).toEqual([{ is_positive: false }]);
});

/** Taps a button, and then the same place again, where the other button has scrolled to. */
async function tapWhileScrolling(page: Page, place: Locator, other: string) {
  await stopClock(page);
  const { height, width, x, y } = (await place.boundingBox())!;
  // The point lies at 30% of the width, so a box at 20 that is 200 wide is tapped at 80. It is
  // kept as plain numbers, because the second tap must hit the same spot after the element has
  // moved away.
  const finger = { x: x + width * 0.3, y: y + height / 2 };
  await page.touchscreen.tap(finger.x, finger.y);
  // Moves the page on by 20 ms and names the button at the point, by its label or else by its
  // text. The point is handed over as an argument, because the inner function runs in the browser
  // and can't see variables of the test.
  const readUnderFinger = async () => {
    await page.clock.runFor(20);
    return page.evaluate((at) => {
      const found = document.elementFromPoint(at.x, at.y)?.closest('button');
      return found?.ariaLabel ?? found?.textContent;
    }, finger);
  };
  // Page time moves on only inside the poll, so the page stands still at the moment when the other
  // button is under the finger, and the second tap hits exactly that one.
  await expect.poll(readUnderFinger, { intervals: [250] }).toBe(other);
  await page.touchscreen.tap(finger.x, finger.y);
  await page.clock.runFor(1000);
}

for (const [what, name, neighbour] of [
  ['an office', 'Mill Yard, 3rd floor', 'Canal Place 18'],
  ['a partner', 'Little Lantern', 'Saffron & Smoke'],
] as const) {
  test(`a double tap on ${what} doesn't choose the neighbour that the row brings there`, async ({ page }) => {
    await signIn(page, 'maya@fernhill.example');
    await switchView(page, 'My Locations');
    await expect(button(page, /^Order /).first()).toBeVisible();
    // Found by its text and not by its state, so that the same locator can tell afterwards whether
    // it is still the pressed one.
    const chosen = page.locator('[aria-pressed]').filter({ hasText: name }).first();
    await tapWhileScrolling(page, chosen, neighbour);
    await expect(chosen).toHaveAttribute('aria-pressed', 'true');
  });
}

test('a double tap on the score of a delivered lunch rates no dish that moves under the finger', async ({
  page,
}) => {
  const thumbs = noteSaves(page, /\/user_item_feedback/);
  await signIn(page, 'maya@fernhill.example');
  // Sign-in has to be through before the address changes, since `goto` loads a new document.
  await page.getByRole('tab', { name: 'Calendar' }).waitFor();
  await page.goto('/v3-dashboard/meal-details?date=2026-03-09&time=12:00:00&locationId=412&mealType=Lunch');
  await expect(button(page, /^Dislike /).first()).toBeEnabled();
  await tapWhileScrolling(page, button(page, /Savorix/).first(), 'Dislike Potato & Pea Samosas');
  expect(thumbs).toEqual([]);
});
