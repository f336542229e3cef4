import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { signIn } from './signIn';
import { test } from './test';

const calendarTab = (page: Page) => page.getByRole('tab', { name: 'Calendar' });
const main = (page: Page) => page.locator('body');

test('with a password: the session outlives a reload, and the next person finds nothing of the last', async ({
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

test('on the page of the company: whoever is chosen there is signed in, also after a reload', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByLabel('Company Email').fill('sam@northlight.example');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.frameLocator('iframe').getByText('Sam Whitlock').click();
  await expect(calendarTab(page)).toBeVisible();
  await page.reload();
  await expect(calendarTab(page)).toBeVisible();
});
