import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { untilLasting } from './clock';
import { chooseInDrawer, openDrawer, pickOffice, shownButton } from './legacyDrawer';
import { signIn } from './signIn';
import { test } from './test';

const PREFERENCES = ['My Preference Profile', 'Location Preferences'];
const BUILDER = 'Preference Profile Builder';

const drawerEntries = (page: Page) =>
  page.getByTestId('id-my-account').locator('..').getByRole('button').filter({ hasNotText: 'My Account' });

const title = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true });

for (const [email, entries] of Object.entries({
  'vera@fernhill.example': [
    'Pantrio',
    'Refectra',
    'Harbor Street 410',
    'Overview',
    'Calendar',
    'Payment History',
    ...PREFERENCES,
    BUILDER,
    'Invite a colleague',
  ],
  'gus@visitors.example': ['Pantrio', 'Harbor Street 410', 'Calendar', 'Payment History'],
  'remy@copperfield.example': ['Refectra', 'Willow Court 61', 'Overview', 'Calendar', ...PREFERENCES],
})) {
  test(`the drawer of ${email}`, async ({ page }) => {
    await signIn(page, email);
    await expect(page.getByText(/^(Meal|Pantrio) Calendar$/)).toBeVisible();
    await openDrawer(page);
    await expect(drawerEntries(page)).toHaveText([...entries, 'Logout']);
    await expectAccessible(page);
  });
}

/** React Navigation writes the browser's history in several steps after a page has appeared. */
async function untilHistoryIsWritten(page: Page): Promise<void> {
  let last = '';
  await untilLasting(page, async () => {
    const before = last;
    last = await page.evaluate(() => JSON.stringify([history.length, history.state]));
    return last === before;
  });
}

test('a double click opens the menu, and the browser goes back from a page that it opened', async ({
  page,
}) => {
  await signIn(page, 'vera@fernhill.example');
  await shownButton(page, 'Menu').dblclick();
  await shownButton(page, 'Overview').click();
  await expect(title(page, 'Pantrio Overview')).toBeVisible();
  await chooseInDrawer(page, 'Payment History');
  await expect(title(page, 'Payment History')).toBeVisible();
  for (const name of ['Pantrio Overview', 'Pantrio Calendar']) {
    await untilHistoryIsWritten(page);
    await page.goBack();
    await expect(title(page, name)).toBeVisible();
  }
});

test('staff come over from the dashboard, change company, and go back', async ({ page, turn }) => {
  await signIn(page, 'iris@orvane.example');
  await page.getByRole('tab', { name: 'Account' }).click();
  await title(page, 'IV').click({ clickCount: 5 });
  await shownButton(page, 'Use V2 APP').click();
  await expect(title(page, 'Pantrio Calendar')).toBeVisible();

  await shownButton(page, 'Orvane').click({ clickCount: 5 });
  await expect(page.getByRole('dialog')).toContainText('local', { ignoreCase: true });
  await page.keyboard.press('Escape');

  await turn('switches', { path: 'switch_selected_company_person', status: 500, times: 1 });
  await openDrawer(page);
  await pickOffice(page, 'Quarry Lane 22');
  await expect(page.getByRole('alert').filter({ visible: true })).toHaveText(
    'Something went wrong try again later',
  );
  const restart = page.waitForEvent('load');
  await pickOffice(page, 'Quarry Lane 22');
  await restart;
  await expect(title(page, 'Quarry Lane 22')).toBeVisible();

  await chooseInDrawer(page, 'Use V3 APP');
  await expect(page.getByRole('tab', { name: 'Account' })).toBeVisible();
});
