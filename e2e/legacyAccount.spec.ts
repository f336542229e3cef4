/*
 * Covers the account page of the older interface: the card form on the way to an order, the
 * profile with its notification switches, and the change of password. Refused saves and held
 * requests bring about the awkward moments, such as an answer that comes after the user has left
 * the page. Notices and redirects that run on timers are skipped by moving the page's clock, so
 * the tests don't wait in real time.
 */
import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { stopClock } from './clock';
import { chooseInDrawer, shownButton } from './legacyDrawer';
import { holdNextRequest } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

/**
 * The address has to end here, so one with a query would not match.
 */
const OPT_OUT = /opt_out_preference$/;

const openAccount = (page: Page) => chooseInDrawer(page, /^My Account/);

test('an order without a card leads to the card form and back to its dishes', async ({ page }) => {
  const review = page.getByRole('dialog', { name: 'Review Order' });
  const placeOrder = review.getByRole('button', { name: 'Place Order' });
  await signIn(page, 'nell@fernhill.example');
  await shownButton(page, 'Place Order, Saffron & Smoke Lunch').first().click();
  await shownButton(page, /Coconut Chickpea Curry/).click();
  await shownButton(page, 'Add one').click();
  await shownButton(page, 'Done').click();
  await shownButton(page, 'Review Order').click();
  await placeOrder.click();
  await shownButton(page, 'Enter Information').click();

  // This first attempt is refused. The error has to lead back to the form with a hint at the
  // input, and a second attempt must still be possible.
  await page.getByLabel('Name on Card').fill('Nell');
  await page.getByLabel('Card number').fill('4000000000000036');
  await page.getByLabel('Expiry date').fill('0430');
  await page.getByLabel('Security code').fill('123');
  await page.getByLabel('Zip').fill('94110');
  await page.getByTestId('id-billing-save').click();
  await expect(page.getByTestId('id-card-error')).toBeVisible();
  // The dialog closes on a timer, and the jump of five seconds sets it off at once.
  await page.clock.fastForward(5000);
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByText('Please check this input and try again.')).toBeVisible();
  await expectAccessible(page);

  // Only the number and the zip are filled in again before the second save.
  await page.getByLabel('Card number').fill('4242424242424242');
  await page.getByLabel('Zip').fill('94111');
  await page.getByTestId('id-billing-save').click();
  await expect(page.getByText(/^You will be redirected in/)).toBeVisible();
  // The redirect waits for a countdown. Afterwards the review has to show the dish that was chosen
  // before the card form, so the order must outlast the detour.
  await page.clock.fastForward(5000);
  await expect(review.getByText(/Coconut Chickpea Curry/)).toBeVisible();
  await placeOrder.click();
  await expect(page.getByText('Your Tuesday, Mar 10 Lunch order has been placed.')).toBeVisible();
  await page.clock.fastForward(5000);

  await openAccount(page);
  await shownButton(page, 'Edit').click();
  await shownButton(page, 'Delete').click();
  await expect(page.getByText(/future unbilled Pantrio from today through Mar 10, 2026/)).toBeVisible();
  await expectAccessible(page);
});

test('name, anonymity and notifications survive a reload, and a refused switch is undone', async ({
  page,
  turn,
}) => {
  const anonymity = page.getByRole('checkbox', { name: /Anonymous User/ });
  const delivery = page.getByRole('switch', { name: 'Meal Delivery' });
  // The drawer opens before the profile has loaded.
  await turn('switches', { delay: 1500, path: '/me' });
  await signIn(page, 'vera@fernhill.example');
  await openAccount(page);

  // Set up just before the click, so that the refusal meets the save of this switch. The switch
  // then has to return to its checked state.
  await turn('switches', { path: 'opt_out_preference', status: 500 });
  await delivery.click();
  await expect(page.getByText('Something went wrong try again later')).toBeVisible();
  await expect(delivery).toBeChecked();
  await expectAccessible(page);

  const refused: number[] = [];
  // Notes the status of each answer for the switches. The two refusals can then be awaited even
  // though the page with the switches is closed by that time.
  page.on(
    'response',
    (response) => response.url().includes('opt_out_preference') && refused.push(response.status()),
  );
  await turn('switches', { path: 'opt_out_preference', status: 500, times: 2 });
  // Both holds have to be in place before the clicks. The requests then stay open while the user
  // goes back, and their answers come when the switches are no longer on the screen.
  const choices = [await holdNextRequest(page, OPT_OUT), await holdNextRequest(page, OPT_OUT)];
  await delivery.click();
  await page.getByRole('switch').last().click();
  await shownButton(page, 'Back').click();
  await expect(delivery).toBeHidden();
  // Only now do the requests go on, one after the other, and each meets its refusal.
  for (const { arrival } of choices) await (await arrival).continue();
  await expect.poll(() => refused).toEqual([500, 500]);
  await expect(page.getByText('Something went wrong try again later')).toBeVisible();
  // While the clock stands, a second notice would not end by itself.
  await stopClock(page);
  // Two saves have failed, but closing one notice has to be enough.
  await shownButton(page, 'Close').click();
  await expect(page.getByText('Something went wrong try again later')).toBeHidden();
  await page.clock.resume();
  await openAccount(page);
  await expect(delivery).toBeChecked();
  // Waits for the answer, so that this choice is saved before the page is loaded again below.
  await Promise.all([page.waitForResponse(/opt_out_preference/), delivery.click()]);

  await page.getByLabel('Full Name').fill('Vera Moss');
  await anonymity.check();
  await shownButton(page, 'Save').click();
  await expect(page.getByText('Your account information has been saved.')).toBeVisible();

  // Loads the whole app anew, so the values that follow can't come from the state of the old page.
  await page.goto('/');
  await openAccount(page);
  await expect(page.getByLabel('Full Name')).toHaveValue('Vera Moss');
  await expect(anonymity).toBeChecked();
  await expect(delivery).not.toBeChecked();
  // One switch was turned off for good, and four others must be on. A save that also changed
  // another switch would alter this count.
  await expect(page.getByRole('switch', { checked: true })).toHaveCount(4);

  await page.getByRole('link', { name: 'Change your password' }).click();
  await expect(page.getByLabel('Confirm New Password')).toBeVisible();
  await expectAccessible(page);
});

test("a double tap that closes the new password's dialog doesn't switch off a notification", async ({
  page,
}) => {
  await signIn(page, 'vera@fernhill.example');
  await openAccount(page);
  // The place of the switch is measured before the dialog covers it. Both taps go to this corner
  // of its box: the first closes the dialog, and the second falls on the page beneath.
  const { x, y } = (await page.getByRole('switch', { name: 'Meal Delivery' }).boundingBox())!;
  await page.getByRole('link', { name: 'Change your password' }).click();
  await page.getByLabel('New Password', { exact: true }).fill('lunchat12!');
  await page.getByLabel('Confirm New Password').fill('lunchat12!');
  await shownButton(page, 'Reset password').click();
  await expect(page.getByText('Your password has been changed.')).toBeVisible();

  // The clock stands, so that the two taps count as quick ones on a busy machine too.
  await stopClock(page);
  await page.touchscreen.tap(x, y);
  // The second tap waits until the page is back, or it would still hit the dialog.
  await expect(page.getByText('Update Account Profile')).toBeVisible();
  await page.touchscreen.tap(x, y);
  await page.clock.resume();
  // A later, separate click on another switch must work, so the page may not go on ignoring
  // touches. It also gives a wrong change of the first switch time to show before the last check.
  await page.getByRole('switch', { name: 'Order Reminders' }).click();
  await expect(page.getByRole('switch', { name: 'Order Reminders' })).not.toBeChecked();
  await expect(page.getByRole('switch', { name: 'Meal Delivery' })).toBeChecked();
});
