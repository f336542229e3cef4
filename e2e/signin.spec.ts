/*
 * Checks signing in and out, with a password and on a company's page, and that nothing of one user
 * is left for the next on the same phone. Users are told apart by their offices: Harbor Street
 * belongs to the first, Orchard Terrace to the second. The second office must be awaited before
 * the first is ruled out, because a page that is still empty would pass that check too.
 */
import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { chooseInDrawer } from './legacyDrawer';
import { signIn } from './signIn';
import { test } from './test';

const calendarTab = (page: Page) => page.getByRole('tab', { name: 'Calendar' });
/**
 * Text is compared including hidden elements, so leftovers that the user can't see would be found
 * as well.
 */
const main = (page: Page) => page.locator('body');

test('with a password: the session survives a reload, and the next user finds no data of the last', async ({
  page,
}) => {
  await signIn(page, 'nina@fernhill.example');
  await expect(main(page)).toContainText('Harbor Street 410');
  await expectAccessible(page);
  await page.reload();
  await expect(main(page)).toContainText('Harbor Street 410');

  await page.getByRole('tab', { name: 'Account' }).click();
  await page.getByText('Sign Out').click();
  await expect(page.getByLabel('Company Email')).toHaveValue('');
  await expectAccessible(page);
  await signIn(page, 'ben@copperfield.example');
  await expect(main(page)).toContainText('Orchard Terrace');
  await expectAccessible(page);
  await expect(main(page)).not.toContainText('Harbor Street');
});

/** Simulates a full phone: nothing can be stored, and only the session can be removed. */
function fillPhone(): void {
  const refuse = () => {
    throw new Error('full');
  };
  // Both localStorage and sessionStorage inherit from this prototype, so replacing its methods
  // fills both.
  Object.assign(Storage.prototype, {
    clear: refuse,
    removeItem(this: Storage, key: string) {
      // Deleting the property removes the stored entry without calling removeItem, which is
      // replaced here and would call itself forever.
      if (key === 'credentials.cookies') delete this[key];
      else refuse();
    },
    setItem: refuse,
  });
}

test('on a full phone, users can sign out and in, and the next one finds no data of the last', async ({
  page,
}) => {
  await signIn(page, 'nina@fernhill.example');
  await expect(main(page)).toContainText('Harbor Street 410');
  // An init script runs only in documents that are loaded later, so the next line fills the
  // storage of the open page too.
  await page.addInitScript(fillPhone);
  await page.evaluate(fillPhone);
  await page.getByRole('tab', { name: 'Account' }).click();
  await page.getByText('Sign Out').click();
  await expect(page.getByLabel('Company Email')).toHaveValue('');

  // With the ratings allowed, signIn doesn't write its dates to localStorage. Here that write
  // would throw and end the test.
  await signIn(page, 'walt@copperfield.example', { asksForRatings: true });
  await expect(main(page)).toContainText('Orchard Terrace');
  await expect(main(page)).not.toContainText('Harbor Street');
  await chooseInDrawer(page, 'Logout');
  await expect(page.getByLabel('Company Email')).toHaveValue('');
});

test("on the company's page: the chosen person is signed in, also after a reload", async ({ page }) => {
  await page.goto('/');
  await page.getByLabel('Company Email').fill('sam@northlight.example');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.frameLocator('iframe').getByText('Sam Whitlock').click();
  await expect(calendarTab(page)).toBeVisible();
  await page.reload();
  await expect(calendarTab(page)).toBeVisible();
});
