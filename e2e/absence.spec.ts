/*
 * Checks what the app shows when a person comes back to it after minutes, hours or a night. Most
 * tests sign in, bring the app to some state, call `beAway` and then look for the new day, order
 * or office. `beAway` fakes the absence by hiding the page, moving the clocks of the backend and
 * the browser by the same time, and showing the page again. Changes made elsewhere are played
 * through `turn`, before the absence, so that only the return can reveal them. The tests start on
 * Tuesday 03/10, and their expected dates count from there.
 */
import { expect, type Page } from '@playwright/test';

import { stopClock, untilLoaded } from './clock';
import { shownButton } from './legacyDrawer';
import { button, CURRY, orderCurry } from './ordering';
import { signIn } from './signIn';
import type { TurnSwitch } from './stage';
import { test } from './test';

const MAYA = 'maya@fernhill.example';

const quantity = (page: Page) => button(page, '1 ordered, cancel the order');
/**
 * The anchor and the "h" pin the whole number of hours: 2 matches "Ends in 2h" but not "Ends in
 * 12h". Hidden copies of the text are passed over.
 */
const countdown = (page: Page, hours: number) =>
  page
    .getByText(new RegExp(`^Ends in ${hours}h`))
    .filter({ visible: true })
    .first();

const show = (page: Page, state: DocumentVisibilityState) =>
  page.evaluate((value) => {
    // An own property of the document covers the browser's read-only one. It has to be
    // configurable, or the second call, which makes the page visible again, would throw.
    Object.defineProperty(document, 'visibilityState', { configurable: true, value });
    // Overriding the property fires no event, so the listeners have to be told.
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);

/** Hides the page while the clocks of the browser and of the local backend move on. */
async function beAway(page: Page, turn: TurnSwitch, minutes: number) {
  // No request may be under way when the page is hidden, or an answer from before the absence
  // could arrive after it.
  await untilLoaded(page);
  await show(page, 'hidden');
  await turn('clock', { minutes });
  // Sets the date without firing the timers in between, as on a device that slept. Six minutes add
  // 360,000 ms to the page's own time. Both clocks must have moved before the page is shown,
  // because its requests on return are answered by the backend's time.
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + minutes * 60_000);
  await show(page, 'visible');
}

test('after a night the calendar opens the new today', async ({ page, turn }) => {
  await signIn(page, MAYA);
  await expect(countdown(page, 2)).toBeVisible();
  await beAway(page, turn, 24 * 60);
  await expect(button(page, /^Wednesday 03\/11 today/)).toHaveAttribute('aria-pressed', 'true');
  await expect(button(page, /^Tuesday 03\/10 today/)).toBeHidden();
  await expect(button(page, `Order ${CURRY}`)).toBeEnabled();
  // After a short look at the app.
  await beAway(page, turn, 24 * 60);
  // A second night in a row shows that the change of day works more than once.
  await expect(button(page, /^Thursday 03\/12 today/)).toHaveAttribute('aria-pressed', 'true');
});

test('a day ahead gives way to the new today, and nothing is shown until the profile has answered', async ({
  page,
  turn,
}) => {
  // The locator is evaluated anew at each use, so it stands for Thursday's first dish at the start
  // and for Wednesday's at the end.
  const order = button(page, /^Order /).first();
  await signIn(page, MAYA);
  await button(page, /^Thursday 03\/12/).click();
  await expect(order).toBeEnabled();
  // The failures keep the profile from answering at first, which leaves time to see the notice and
  // that no dish can be ordered.
  await turn('switches', { path: '/dashboard/me/', status: 500, times: 4 });
  await beAway(page, turn, 24 * 60);
  await expect(page.getByText('This is taking longer than usual.')).toBeVisible();
  await expect(order).toBeHidden();
  await expect(button(page, /^Wednesday 03\/11 today/)).toHaveAttribute('aria-pressed', 'true');
  await expect(order).toBeEnabled();
});

test('the day and its orders load again when the page gets the focus, and stay after a failure', async ({
  page,
  turn,
}) => {
  await signIn(page, MAYA);
  await orderCurry(page);
  await expect(button(page, /^Daily Total.*\$3\.75/)).toBeVisible();

  // The day's details fail to load on this return. The order that is already on the screen must
  // stay, without an alert.
  await turn('switches', { drop: true, path: '/meal_service_details' });
  await beAway(page, turn, 6);
  await expect(quantity(page)).toBeEnabled();
  await expect(page.getByRole('alert')).toBeHidden();

  // The same as if she had cancelled the order on another device.
  await turn('reset', { email: MAYA });
  await page.getByRole('tab', { name: 'Account' }).click();
  // With the six minutes before, 66 have passed, so a countdown that began at 2h now shows 1h.
  await beAway(page, turn, 60);
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(countdown(page, 1)).toBeVisible();
  await expect(button(page, `Order ${CURRY}`)).toBeEnabled();
  await expect(button(page, /^Daily Total/)).toBeHidden();
});

test("an order that was cancelled elsewhere leaves the list and the tab's number", async ({ page, turn }) => {
  await signIn(page, MAYA);
  await orderCurry(page);
  await expect(quantity(page)).toBeEnabled();
  await page.getByRole('tab', { name: 'Orders' }).click();
  const today = page.getByText('Tuesday, 03/10');
  await expect(today).toBeVisible();
  // The new order is the third one. Once it is cancelled, two remain.
  await expect(page.getByRole('tab', { name: 'Orders' })).toContainText('3');
  await turn('reset', { email: MAYA });
  await beAway(page, turn, 6);
  await expect(today).toBeHidden();
  await expect(page.getByRole('tab', { name: 'Orders' })).toContainText('2');
});

test('after a move to another office the calendar shows the lunch there', async ({ page, turn }) => {
  const person = 'nina@fernhill.example';
  // Starts to listen before the sign-in, since the answer could otherwise come before anyone waits
  // for it.
  const answer = page.waitForResponse('**/dashboard/me/');
  await signIn(page, person);
  const profile = (await (await answer).json()) as { assigned_locations: object[] };
  const office = (name: string) => page.getByText(name).filter({ visible: true }).first();
  await expect(office('Harbor Street 410')).toBeVisible();

  // Without its first entry, the list begins with the next office, so Harbor Street 410 gives way
  // to Mill Yard.
  const json = { ...profile, assigned_locations: profile.assigned_locations.slice(1) };
  // Has to last, because a later load of the profile would otherwise bring the old office back.
  await turn('switches', { json, path: '/dashboard/me/', person, times: 'always' });
  // The first return loads the profile. The next one to the calendar starts the app again.
  await page.getByRole('tab', { name: 'Account' }).click();
  await beAway(page, turn, 6);
  await beAway(page, turn, 6);
  await expect(page.getByText('Sign Out')).toBeVisible();
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await beAway(page, turn, 6);
  await expect(office('Mill Yard')).toBeVisible();
  await expect(office('Harbor Street 410')).toBeHidden();
});

test('in the older interface the calendar follows a move, too', async ({ page, turn }) => {
  const person = 'vera@fernhill.example';
  const answer = page.waitForResponse('**/catering/me');
  await signIn(page, person);
  const { results } = (await (await answer).json()) as {
    results: { all_assigned_locations: object[]; company: { locations: object[] } };
  };
  await expect(shownButton(page, 'Place Order, Saffron & Smoke Lunch').first()).toBeVisible();

  // This profile names the offices twice, for the person and for the company. Both lists lose
  // their first entry, so that they still agree.
  const all_assigned_locations = results.all_assigned_locations.slice(1);
  const company = { ...results.company, locations: results.company.locations.slice(1) };
  const json = { results: { ...results, all_assigned_locations, company } };
  await turn('switches', { json, path: '/catering/me', person, times: 'always' });
  await beAway(page, turn, 6);
  await beAway(page, turn, 6);
  await expect(shownButton(page, 'Place Order, Casa Tamarindo Lunch').first()).toBeVisible();
});

test("after a night the buffets' calendar leaves the month that was picked", async ({ page, turn }) => {
  await signIn(page, 'remy@copperfield.example');
  await shownButton(page, 'Upcoming Meals').click();
  await page.getByRole('menuitem', { name: 'February 2026' }).click();
  await expect(page.getByRole('heading', { name: 'Mon, 2/9' })).toBeVisible();
  await beAway(page, turn, 24 * 60);
  await expect(page.getByRole('heading', { name: 'Wed, 3/11' })).toBeVisible();
  // The button has the name again that it had before a month was picked.
  await expect(shownButton(page, 'Upcoming Meals')).toBeVisible();
});

test("in the afternoon, this morning's menu has become the delivered lunch", async ({ page, turn }) => {
  await signIn(page, MAYA);
  await orderCurry(page);
  await expect(quantity(page)).toBeEnabled();
  await button(page, /^View Full Menu/)
    .first()
    .click();
  await expect(countdown(page, 2)).toBeVisible();
  // Five hours go well past the countdown of two, while the menu stays open.
  await beAway(page, turn, 5 * 60);
  await expect(page.getByText('Delivered').first()).toBeVisible();
  await expect(countdown(page, 2)).toBeHidden();
});

test('in the older interface, the open meal and the calendar load again after hours away', async ({
  page,
  turn,
}) => {
  await signIn(page, 'vera@fernhill.example');
  await shownButton(page, 'Place Order, Saffron & Smoke Lunch').first().click();
  await expect(page.getByText('Entrees').filter({ visible: true })).toBeVisible();
  await beAway(page, turn, 5 * 60);
  await expect(page.getByText('Items Not Ordered')).toBeVisible();
  // The meal was open during the absence and the calendar behind it. Going back shows that the
  // calendar has changed as well.
  await shownButton(page, 'Back').click();
  await expect(shownButton(page, 'Rate Now, Saffron & Smoke Lunch').first()).toBeVisible();
});

test("an administrator's order is sent before the phone stops the app's timers", async ({ page }) => {
  await signIn(page, 'omar@fernhill.example');
  await expect(button(page, `Order ${CURRY}`)).toBeEnabled();
  // With the time stopped, a timer in the page can't send the order, so hiding the page has to do
  // it.
  await stopClock(page);
  await button(page, `Order ${CURRY}`).click();
  // Listens only after the tap but before the page is hidden, so that the request caused by the
  // hiding is caught.
  const sent = page.waitForRequest(
    (request) => request.method() === 'POST' && request.url().endsWith('/orders'),
  );
  await show(page, 'hidden');
  expect((await sent).postDataJSON()).toMatchObject({ quantity: 1 });
});

test("if the day's first review opens under a finger, the tap rates nothing", async ({ page, turn }) => {
  await signIn(page, MAYA);
  await orderCurry(page);
  await page.getByRole('tab', { name: /^Orders,3/ }).click();
  // The clock stands, so that the tap is early enough on a busy machine too.
  await stopClock(page);
  await beAway(page, turn, 24 * 60);
  const rating = shownButton(page, 'Happy face').first();
  // Taps at coordinates, because a locator's own tap would first wait until the button is ready.
  // The box can't be null, as the button has been seen by then.
  const tapAfter = async (milliseconds: number) => {
    await page.clock.runFor(milliseconds);
    const { height, width, x, y } = (await rating.boundingBox())!;
    await page.touchscreen.tap(x + width / 2, y + height / 2);
  };
  // Each look moves the page's time by 20 ms, so the button is found at most that long after it
  // appears.
  const appears = async () => {
    await page.clock.runFor(20);
    return rating.isVisible();
  };
  await expect.poll(appears, { intervals: [50] }).toBe(true);
  await untilLoaded(page);
  // This tap comes about 400 ms after the button appeared and must not count. The next one, at
  // about 1,000 ms, must.
  await tapAfter(400);
  await expect(rating).toHaveAttribute('aria-pressed', 'false');
  await tapAfter(600);
  await expect(rating).toHaveAttribute('aria-pressed', 'true');
});
