/*
 * Lets a member of staff search for a user, act as her and leave again. The search is made to
 * answer out of order, so that the result for the older text comes last. After the switch and
 * after the exit, the test looks for traces of the other person, on the page and in the browser's
 * storage.
 */
import { expect } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { signIn } from './signIn';
import { test } from './test';

test('staff find a user in spite of a late answer, act as them, and leave nothing behind', async ({
  page,
  turn,
}) => {
  const button = (name: string) => page.getByRole('button', { exact: true, name });
  const accountTab = page.getByRole('tab', { name: 'Account' });
  const maya = page.getByRole('checkbox', { name: 'maya@fernhill.example' });

  await signIn(page, 'iris@orvane.example');
  await accountTab.click();
  await expectAccessible(page);
  await button('Impersonate').click();

  // Only the search for "fern" is slowed down, so its answer arrives after "maya" has been typed
  // and chosen. It must not replace the newer result.
  await turn('switches', { delay: 1500, path: 'icontains]=fern' });
  const lateAnswer = page.waitForResponse(/=fern$/);
  await page.getByLabel('Email').fill('fern');
  await page.getByLabel('Email').fill('maya');
  await maya.click();
  // The checks below mean something only once the late answer has arrived completely.
  await (await lateAnswer).finished();
  await expectAccessible(page);
  await expect(page.getByRole('checkbox')).toHaveCount(1);
  await expect(maya).toBeChecked();

  // The wait for the page load starts together with the click, because a load that is over before
  // the wait begins would be missed.
  await Promise.all([page.waitForEvent('load'), button('Impersonate').click()]);
  await accountTab.click();
  await expect(page.getByText('Maya Lindqvist')).toBeVisible();
  await expect(page.locator('body')).not.toContainText('Iris');
  await expect(button('Impersonate')).toHaveCount(0);

  await page.getByTestId('user-badge').click({ clickCount: 5 });
  await expect(button('Use V2 APP')).toBeVisible();
  await expectAccessible(page);
  await button('Close').click();

  await button('Exit Impersonation').click();
  await expect(page.getByLabel('Company Email')).toHaveValue('');
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toMatch(/maya|cookies/);
});
