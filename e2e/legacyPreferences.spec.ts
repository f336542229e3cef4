import { expect, type Page, type Route } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { pullToRefresh } from './dragging';
import { chooseInDrawer, openDrawer, pickOffice, shownButton } from './legacyDrawer';
import { signIn } from './signIn';
import { test } from './test';

const NO_COMPARISON = 'Select Comparison Location';
const HARBOR_INFO = /412\/location_info/;
const FAILURE = 'Something went wrong. Pull down to refresh';

const comparedBars = (page: Page) => page.getByRole('img', { name: /, selected location \d/ });

async function compare(page: Page, field: string, office: string) {
  await shownButton(page, field).click();
  await page.getByRole('menuitem', { name: office }).click();
}

async function changeOffice(page: Page, office: string) {
  await openDrawer(page);
  await pickOffice(page, office);
  await shownButton(page, 'Close').click();
}

test.beforeEach(({ page }) => signIn(page, 'vera@fernhill.example'));

test("another office ends the comparison, and the first office's late answer changes nothing", async ({
  page,
}) => {
  const completion = page.getByText('Employee Survey').locator('..');
  // The test holds this answer itself, because a slow machine could take longer than any fixed delay.
  const held = new Promise<Route>((resolve) => void page.route(HARBOR_INFO, resolve));
  await chooseInDrawer(page, 'Location Preferences');
  await shownButton(page, 'Fernhill Studio').click();
  await expect(completion).toContainText('N/A');
  await compare(page, NO_COMPARISON, 'Canal Place');
  await expect(comparedBars(page)).toHaveCount(20);

  await changeOffice(page, 'Canal Place');
  await expect(completion).toHaveText(/%/);
  const ofCanalPlace = (await completion.textContent())!;
  await expect(comparedBars(page)).toHaveCount(0);

  await Promise.all([page.waitForResponse(HARBOR_INFO), held.then((route) => route.continue())]);
  await compare(page, NO_COMPARISON, 'Harbor Street');
  await expect(page.getByRole('img', { name: /^Selected location, Peanut, 7/ })).toBeVisible();
  await expect(completion).toHaveText(ofCanalPlace);
  await expectAccessible(page);
});

test('a link opens the personal page from a cold start, and a pull mends a refused comparison', async ({
  page,
  turn,
}) => {
  await expect(shownButton(page, 'Menu')).toBeVisible();
  await page.goto('/catering/individual-preferences');
  await shownButton(page, 'Vera Castell').click();
  await expect(page.getByText('Peanut', { exact: true }).filter({ visible: true })).toBeVisible();

  await turn('switches', { path: '425/top_vendors', status: 500 });
  await compare(page, NO_COMPARISON, 'Canal Place');
  await expect(page.getByText(FAILURE).first()).toBeVisible();
  await pullToRefresh(page.getByRole('heading', { name: 'Vera Castell' }));
  await expect(page.getByText(FAILURE)).toHaveCount(0);
  await expect(comparedBars(page)).toHaveCount(20);
  await expectAccessible(page);

  await compare(page, 'Canal Place 18', 'None');
  await expect(comparedBars(page)).toHaveCount(0);
});
