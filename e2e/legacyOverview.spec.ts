import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { dragMouse, pullToRefresh } from './dragging';
import { chooseInDrawer, openDrawer, pickOffice, shownButton } from './legacyDrawer';
import { signIn } from './signIn';
import { test } from './test';

const FAILURE = 'Something went wrong. Pull down to refresh';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const carouselOf = (page: Page, text: string) => page.getByTestId('carousel').filter({ hasText: text });
const openOverview = (page: Page) => chooseInDrawer(page, 'Refectra', 'Overview');

test.beforeEach(({ page }) => signIn(page, 'vera@fernhill.example'));

test('the regular swipes through every section with the mouse, and opens the trends', async ({ page }) => {
  await openOverview(page);
  // Each card that loads moves the ones below it, so wait for all of them.
  await expect(shownButton(page, /^Like /).first()).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await dragMouse(carouselOf(page, 'Tuesday, March 10 - 12:00 PM'), { x: -120 });
  await expect(page.getByText('Wednesday, March 11 - 12:00 PM').first()).toBeInViewport({ ratio: 1 });

  await shownButton(page, 'Savorix Score Trend Chart').click();
  await shownButton(page, /^Mar 9\. Location/)
    .first()
    .click();
  await expect(page.getByText(/^Location: \d+$/)).toBeVisible();

  for (const [first, ...others] of [
    ['My Location', 'Overall Satisfaction', 'Daily Engagement'],
    ['Top Influencers', 'Top Meals (Savorix Score)', 'Top Items'],
    ['Rated Meals', 'Liked Menu Items', 'Disliked Menu Items'],
  ] as const) {
    for (const title of others) {
      await dragMouse(carouselOf(page, first), { x: -120 });
      await expect(heading(page, title)).toBeInViewport({ ratio: 1 });
    }
  }
  await expect(page.getByRole('img', { name: 'Page 3 of 3' })).toHaveCount(3);
  await expectAccessible(page);
});

test('a thumb for an older meal is refused once, then saved, and found after a reload', async ({
  page,
  turn,
}) => {
  await openOverview(page);
  await shownButton(page, 'Next meal').click();
  const thumb = shownButton(page, /^Dislike /).nth(1);

  await expect(thumb).toHaveAttribute('aria-pressed', 'false');
  await turn('switches', { path: 'user_item_feedback', method: 'POST', status: 500 });
  await thumb.click();
  await expect(page.getByRole('alert')).toHaveText('Something went wrong try again later');
  await expect(thumb).toHaveAttribute('aria-pressed', 'false');

  const saved = page.waitForResponse(/location_meal_savorix_score/);
  await thumb.click();
  await saved;
  await expect(page.getByRole('alert')).toHaveCount(0);

  await page.reload();
  await openOverview(page);
  await shownButton(page, 'Next meal').click();
  await expect(thumb).toHaveAttribute('aria-pressed', 'true');
});

test("another office's failed load says so, and a pull with the mouse mends it", async ({ page, turn }) => {
  await openOverview(page);
  await expect(page.getByText('Pasta Counter').filter({ visible: true }).first()).toBeVisible();

  await turn('switches', { path: 'scheduled_meals?company_address', garble: true });
  await openDrawer(page);
  await pickOffice(page, 'Canal Place');
  await shownButton(page, 'Close').click();
  await expect(page.getByText(FAILURE)).toHaveCount(2);

  await pullToRefresh(heading(page, 'Upcoming Meals'));
  await expect(shownButton(page, 'View more details')).toBeVisible();
  await expect(page.getByText(FAILURE)).toHaveCount(0);
});
