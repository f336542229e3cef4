/*
 * Checks the calendar of the older interface: loading and refreshing, the filter and the folding
 * weeks, the choice of a month and an office, and links that lead straight to an order. Failures
 * and delays are set up before the step that sends the request. Much of it is about position,
 * since the list has to scroll to today at first and back to the opened meal later.
 */
import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { chooseInDrawer, openDrawer, pickOffice, shownButton } from './legacyDrawer';
import { signIn } from './signIn';
import { test } from './test';

/**
 * Leaves out matches that are in the document but not visible. For a pattern, `exact` has no
 * effect, so patterns bring their own anchors.
 */
const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true });

/**
 * The button is named after the interval that is shown now, so `from` has to be the current
 * choice.
 */
async function pickInterval(page: Page, from: string, to: string): Promise<void> {
  await shownButton(page, from).click();
  await page.getByRole('menuitem', { name: to }).click();
}

/**
 * Drags down by 200 pixels in five moves of 40, close to the left edge. The steps in between make
 * it a movement and not a jump.
 */
async function pullDown(page: Page): Promise<void> {
  await page.mouse.move(8, 120);
  await page.mouse.down();
  await page.mouse.move(8, 320, { steps: 5 });
  await page.mouse.up();
}

test('an employee recovers from a failed load, filters, opens a meal and comes back to its day', async ({
  page,
  turn,
}) => {
  // Has to come before sign-in, whose first load it refuses. It applies once, so the load after
  // pulling down succeeds.
  await turn('switches', { path: 'pantrio/meals', status: 500, times: 1 });
  await signIn(page, 'vera@fernhill.example');
  await expect(shown(page, 'Something went wrong. Pull down to refresh')).toBeVisible();
  await pullDown(page);
  await expect(shownButton(page, 'Place Order, Saffron & Smoke Lunch').first()).toBeInViewport();
  await expect(shownButton(page, 'Mon, 3/9')).not.toBeInViewport();
  // The list is invisible until it has scrolled to today.
  const today = shownButton(page, 'Tue, 3/10');
  await expect
    .poll(() => today.evaluate((button) => button.checkVisibility({ opacityProperty: true })))
    .toBe(true);
  await expectAccessible(page);

  await shownButton(page, /^Filter by Meal Type/).click();
  await page.getByRole('checkbox', { name: 'Dinner' }).click();
  await shownButton(page, 'Close').click();
  await expect(shownButton(page, /, .* Lunch$/)).toHaveCount(0);

  // "Collapse all" between the two presses closes the other weeks too. After the second press, the
  // last order button belongs to this week.
  await shownButton(page, 'Week of Mar 23rd').click();
  await shownButton(page, 'Collapse all').click();
  await shownButton(page, 'Week of Mar 23rd').click();
  await shownButton(page, /^Place Order/)
    .last()
    .click();
  await expect(shown(page, 'Meal Details')).toBeVisible();
  await shownButton(page, 'Back').click();
  // This check accepts a single match only, so no more than one order button may be shown after
  // the return. Expanding Tuesday then brings the second.
  await expect(shownButton(page, /^Place Order/)).toBeInViewport();

  // Pressing the day clears the meal that was opened last. This must not expand another week.
  await expect(shownButton(page, 'Tue, 3/24')).toHaveAttribute('aria-expanded', 'false');
  await shownButton(page, 'Tue, 3/24').click();
  await expect(shownButton(page, /^Place Order/)).toHaveCount(2);
  await expect(shownButton(page, 'Week of Mar 9th')).toHaveAttribute('aria-expanded', 'false');
});

test('the month picked last is shown, and the office picked in the drawer stays', async ({ page, turn }) => {
  await signIn(page, 'vera@fernhill.example');
  await shown(page, 'Week of Mar 9th').waitFor();
  // Slows down one load only. It is April's, and February is picked while that one is still on its
  // way.
  await turn('switches', { path: 'pantrio/meals', delay: 1500, times: 1 });
  // April 1, 2026 is a Wednesday, so the month's first week starts on Monday, March 30, and the
  // request asks from that day.
  const lateAnswer = page.waitForResponse(/pantrio\/meals\?start=2026-03-30/);
  await pickInterval(page, 'Upcoming Meals', 'April 2026');
  await pickInterval(page, 'April 2026', 'February 2026');
  await lateAnswer;
  // February's last week starts on Monday the 23rd. If April's late answer had won, the last
  // heading would name a week in April.
  await expect(shown(page, /^Week of/).last()).toHaveText('Week of Feb 23rd');

  await openDrawer(page);
  await pickOffice(page, 'Mill Yard');
  await shownButton(page, 'Calendar').click();
  await expect(shown(page, 'Last min').first()).toBeVisible();
  await expect(shown(page, /^Mill Yard/)).toBeVisible();
});

test("a find-my-order link opens today's order, and one to an unknown office does no harm", async ({
  page,
}) => {
  await signIn(page, 'aldo@fernhill.example');
  // The calendar must be there before the address changes, so that the link is opened by a user
  // who is signed in.
  await shown(page, 'Week of Mar 9th').waitFor();
  await page.goto('/dashboard/pantrio/412/findmyorder');
  await expect(shown(page, 'Meal Details')).toBeVisible();
  await shownButton(page, 'Back').click();
  await expect(shown(page, 'Week of Mar 9th')).toBeVisible();

  await page.goto('/dashboard/pantrio/999/findmyorder');
  await expect(shown(page, /selected the correct location/)).toBeVisible();
  await expectAccessible(page);
  // After the message about the unknown office, the drawer must still lead to a working calendar.
  await chooseInDrawer(page, 'Calendar');
  await expect(shown(page, 'Week of Mar 9th')).toBeVisible();
});
