/*
 * Works through the dashboard's filters, the partner pills and the date picker, and judges the
 * result by what a user can see: whether one known dish is shown, which buttons are pressed, and
 * whether the filter button says that some filters apply. The short helpers only build locators,
 * which look the element up anew at each use, so they can be called before and after a change.
 * Each test signs in for itself. The dates count on March 10 being today on the page.
 */
import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { button, CURRY } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

const MAYA = 'maya@fernhill.example';
const AVAILABLE_ONLY = 'Available items only';
const MY_TASTE = 'My taste profile matches only';

/**
 * A plain string also matches a part of a longer name, in any case, so short names such as "Close"
 * or "Today" need the exact match.
 */
const exactly = (page: Page, name: string) => page.getByRole('button', { exact: true, name });
/**
 * The pressed state is part of the search. `toBeHidden` on this locator therefore also passes when
 * the button is there but not pressed, and this is how the tests check that a choice is gone.
 */
const chosen = (page: Page, name: RegExp | string) => page.getByRole('button', { name, pressed: true });
const quickFilter = (page: Page, name: string) =>
  page.getByRole('toolbar', { name: 'Partners and cuisines' }).first().getByRole('button', { name });
const curry = (page: Page) => button(page, `Order ${CURRY}`);
/**
 * The filter button has this name only while filters apply, so a hidden one means that none do.
 */
const dot = (page: Page) => button(page, 'Filters, some applied');
/**
 * The pattern fits the button's name with and without applied filters.
 */
const openFilters = (page: Page) => button(page, /^Filters/).click();

test("Maya narrows the dishes by a partner's pill and by an allergen", async ({ page }) => {
  await signIn(page, MAYA);
  await expect(curry(page)).toBeVisible();
  await quickFilter(page, 'Little Lantern').click();
  await expect(curry(page)).toBeHidden();
  await expect(button(page, /^Order /).first()).toBeVisible();
  await quickFilter(page, 'All').click();
  await expect(curry(page)).toBeVisible();

  await openFilters(page);
  await expect(button(page, 'Apply')).toBeDisabled();
  // The first choice is cancelled. When the drawer opens again, the allergen must not be pressed,
  // and only the second round applies it.
  await exactly(page, 'Mustard').click();
  await expectAccessible(page);
  await exactly(page, 'Cancel').click();
  await expect(dot(page)).toBeHidden();

  await openFilters(page);
  await expect(chosen(page, 'Mustard')).toBeHidden();
  await exactly(page, 'Mustard').click();
  await button(page, 'Apply').click();
  await expect(dot(page)).toBeVisible();
  await expect(curry(page)).toBeHidden();

  await openFilters(page);
  // Resetting is confirmed with "Apply" as well, and only after both is the dish expected back.
  await button(page, 'Reset').click();
  await button(page, 'Apply').click();
  await expect(curry(page)).toBeVisible();
  await expect(dot(page)).toBeHidden();
});

test('a refused filter is undone, and saved filters survive a reload', async ({ page, turn }) => {
  await signIn(page, MAYA);
  await openFilters(page);
  // The refusal has to be set up before the click, because the click itself sends the PATCH.
  await turn('switches', { method: 'PATCH', path: '/dashboard/me', status: 500 });
  await button(page, AVAILABLE_ONLY).click();
  await expect(page.getByRole('alert').filter({ hasText: 'Something went wrong' })).toBeVisible();
  await expect(chosen(page, AVAILABLE_ONLY)).toBeHidden();

  for (const name of [AVAILABLE_ONLY, MY_TASTE]) {
    // The wait starts before the click, or a quick answer could be missed. Awaiting it keeps the
    // two saves apart and makes sure that the reload doesn't cut off the last one.
    const saved = page.waitForResponse((response) => response.request().method() === 'PATCH');
    await button(page, name).click();
    await saved;
  }
  await page.reload();
  // This click waits for the name that stands for applied filters, so it already needs the saved
  // filters to be back after the reload.
  await dot(page).click();
  await expect(chosen(page, AVAILABLE_ONLY)).toBeVisible();
  await expect(chosen(page, MY_TASTE)).toBeVisible();
});

test('Priya is asked for her taste profile, and the filters make way for the profile builder', async ({
  page,
}) => {
  await signIn(page, 'priya@fernhill.example');
  await exactly(page, 'Close').click();
  await openFilters(page);
  await button(page, MY_TASTE).click();
  await expect(
    page.getByText('Please complete your taste profile in order to use this filter'),
  ).toBeVisible();
  await button(page, /update your Profile/i).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a partner that is chosen far down the page is shown at its first meal', async ({ page }) => {
  await page.setViewportSize({ height: 640, width: 375 });
  await signIn(page, MAYA);
  await expect(curry(page)).toBeVisible();
  // The wheel turns at the mouse's position, so the mouse has to be over the page first.
  await page.mouse.move(180, 500);
  await page.mouse.wheel(0, 5000);
  await expect(curry(page)).not.toBeInViewport();
  // The pill is taken from the sticky bar, since the page has been scrolled far down. Choosing the
  // partner has to scroll back up to its dish.
  await page.getByTestId('sticky-bar').getByRole('button', { name: 'Saffron & Smoke' }).click();
  await expect(curry(page)).toBeInViewport();
});

test("Maya picks a date in another month, this week's Saturday, and today", async ({ page }) => {
  // This window is too narrow for a whole week.
  await page.setViewportSize({ height: 640, width: 320 });
  await signIn(page, MAYA);
  await button(page, 'Pick a date').click();
  await expect(chosen(page, 'Tuesday, March 10, today')).toBeVisible();
  await expect(button(page, /Sunday, March 15.*no meal service/)).toBeDisabled();
  await expectAccessible(page);
  await button(page, 'Next month').click();
  await button(page, 'Thursday, April 2,').click();
  // April 2 is a Thursday, and its week begins on Monday, March 30. The heading therefore names a
  // day in March for a date picked in April.
  await expect(page.getByText('Week of 03/30')).toBeVisible();
  await expect(chosen(page, /04\/02/)).toBeVisible();

  await button(page, 'Pick a date').click();
  // The picker opens at the month of the chosen date, which is April now, so March is one step
  // back.
  await button(page, 'Previous month').click();
  await button(page, 'Saturday, March 14,').click();
  // The whole button must be visible. As the week doesn't fit into 320 pixels, the row has to
  // scroll to reach its Saturday.
  await expect(chosen(page, /03\/14/)).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('You are not scheduled to be in office on this day')).toBeVisible();

  await button(page, 'Pick a date').click();
  await exactly(page, 'Today').click();
  await expect(chosen(page, /03\/10/)).toBeVisible();
});
