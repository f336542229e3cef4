/*
 * Checks the taste profile of one user and of her office, and above all that it stays current when
 * data changes elsewhere. Each test signs in as Maya and opens the tab, and two of them then leave
 * it, change something on the calendar or in the builder, and come back. Delays at the backend
 * make saves and answers arrive late on purpose, so that the tests cover the time in between.
 */
import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { signIn } from './signIn';
import { test } from './test';

const COMPARE = 'Select a location to compare';

/**
 * A string matches any part of a name here, so "Harbor Street" also finds a button that continues
 * with a house number.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const tab = (page: Page, name: string) => page.getByRole('tab', { exact: true, name });
/** Leaves out the calendar, which stays in the page and contains some of the same names. */
const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).and(page.locator(':not([aria-hidden=true] *)'));

async function openTab(page: Page) {
  await signIn(page, 'maya@fernhill.example');
  await tab(page, 'Taste Profile').click();
}

/**
 * The picker's button is named after its current choice, so callers pass what is selected now and
 * then the new option. Several buttons can match, and the first is taken.
 */
async function pick(page: Page, picker: string, option: string) {
  await button(page, picker).first().click();
  await page.getByRole('dialog').getByRole('button', { name: option }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
}

test('Maya looks through her profile and sets it beside Mill Yard', async ({ page }) => {
  await openTab(page);
  await button(page, 'Restrictions and portions').click();
  await expect(text(page, 'Entree - 12 oz')).toBeVisible();

  await expect(text(page, 'Miso Mushroom Ramen')).toBeVisible();
  await button(page, 'Recently Liked selected').click();
  await expect(text(page, 'Miso Mushroom Ramen')).toBeHidden();
  await button(page, 'Highest Rated selected').click();
  await expect(text(page, 'Marigold Kitchen')).toBeVisible();

  // Only bars that carry a second value for another office have such a name, so their number falls
  // to zero when the comparison ends.
  const greyBars = page.getByRole('img', { name: /: me \d+, selected location/ });
  await pick(page, COMPARE, 'Mill Yard');
  await expect(greyBars.first()).toBeVisible();
  await expect(text(page, /^\d\d Ratings$/).first()).toBeVisible();
  await expectAccessible(page);

  await pick(page, 'Mill Yard', 'None');
  await expect(button(page, COMPARE)).toBeVisible();
  await expect(greyBars).toHaveCount(0);
  await expect(text(page, 'ME')).toHaveCount(0);
});

test('a dish that she rates on the calendar appears in her profile when she comes back', async ({
  page,
  turn,
}) => {
  await openTab(page);
  await expect(text(page, 'Rated: 3/4/26')).toBeVisible();
  await tab(page, 'Calendar').click();
  await button(page, /^Monday 03\/09/).click();
  // The rating is held back for a second and a half, so the profile is opened again before it has
  // been saved.
  await turn('switches', { delay: 1500, method: 'POST', path: '/user_item_feedback' });
  await button(page, /^Like Coconut Chickpea Curry/).click();
  await tab(page, 'Taste Profile').click();
  // The date is that of the rating, the 10th, and not that of the meal on Monday the 9th.
  await expect(text(page, 'Rated: 3/10/26')).toBeVisible();
});

test('changes in the profile builder appear when she comes back, even if saving them is slow', async ({
  page,
  turn,
}) => {
  await openTab(page);
  await button(page, 'Restrictions and portions').click();
  await button(page, 'Update Preferences').click();
  await button(page, 'Next').click();
  await page.getByRole('checkbox', { exact: true, name: 'Peanut' }).click();
  await button(page, 'Next').click();
  await button(page, 'Entree: one more').click();
  // The delay is set right before the last Next, so it holds back the save with the new portion
  // while she leaves the builder.
  await turn('switches', { delay: 2000, method: 'PATCH', path: '/user_survey/' });
  await button(page, 'Next').click();
  await button(page, 'Go to calendar').click();
  await button(page, 'Yes - Exit').click();
  await tab(page, 'Taste Profile').click();
  await expect(text(page, 'Peanut')).toBeVisible();
  // The first test shows 12 oz for her entree, and one step more makes it 15.
  await expect(text(page, 'Entree - 15 oz')).toBeVisible();
});

test("a late answer for the previous office doesn't replace the chosen one's data", async ({
  page,
  turn,
}) => {
  await openTab(page);
  await tab(page, 'Location Taste Profile').click();
  const completion = text(page, /^[\d.]+%$/);
  // The value is kept for comparison at the end, when the same office is selected again.
  const harborCompletion = await completion.innerText();
  await pick(page, COMPARE, 'Canal Place');
  await expect(text(page, 'MY LOCATION').first()).toBeVisible();
  await expectAccessible(page);

  const asked: string[] = [];
  page.on(
    'request',
    (request) =>
      request.method() === 'GET' && request.url().includes('/location_info') && asked.push(request.url()),
  );
  await turn('switches', { delay: 3000, method: 'GET', path: '/location_info' });
  // The wait starts before the office is changed, so it catches the request for Mill Yard, the
  // first of the two.
  const late = page.waitForRequest('**/location_info').then((request) => request.response());
  await pick(page, 'Harbor Street', 'Mill Yard');
  // Changing the office ends the comparison with Canal Place, so the picker shows its prompt
  // again.
  await expect(button(page, COMPARE)).toBeVisible();
  await pick(page, 'Mill Yard', 'Harbor Street');
  // The checks below mean something only after the late answer has arrived in full. A request that
  // failed has no response, hence the question mark.
  await (await late)?.finished();

  await button(page, 'Avg. Daily Consumption').click();
  await expect(button(page, 'Harbor Street')).toBeVisible();
  await expect(completion).toHaveText(harborCompletion);
  // There must be one request for each of the two changes, so returning to Harbor Street has asked
  // the backend again.
  expect(asked).toHaveLength(2);
});
