/*
 * Checks which screen the app opens with, depending on the address, the stored session, the
 * network and the backend's answers. Each test sets up one such condition and then loads the page
 * or signs in. Where a session must exist beforehand, the test signs in and waits for the calendar
 * or a linked page before it starts the app again. Long waits are skipped by moving the page's
 * clock.
 */
import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { signIn } from './signIn';
import { test } from './test';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

test('a link to registration opens it, with sign-in behind it', async ({ page }) => {
  await page.goto('/invite/');
  await expect(page.getByText('Request an invite')).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('link', { name: 'If existing user, login here.' }).click();
  await expect(page.getByText('Sign into Your Account')).toBeVisible();
});

test('a link waits for the sign-in and opens once, and the ratings wait for the next start', async ({
  page,
}) => {
  await page.goto('/v3-dashboard/orders?tab=past');
  await expect(page.getByLabel('Company Email')).toBeVisible();
  await signIn(page, 'maya@fernhill.example', { asksForRatings: true });
  await expect(tab(page, 'Orders')).toHaveAttribute('aria-selected', 'true');
  await expectAccessible(page);
  await page.reload();
  // The rating drawer opens only once a day, so this is the first time.
  const ratings = page.getByRole('dialog', { name: 'Meal Review' });
  await ratings.getByRole('button', { exact: true, name: 'Close' }).click();
  await expect(ratings).toBeHidden();
  // The sign-in has used up the link, so the reload starts on the calendar instead of opening the
  // orders again.
  await expect(tab(page, 'Calendar')).toHaveAttribute('aria-selected', 'true');
  await page.goto('/v3-dashboard/my-account');
  await expect(tab(page, 'Account')).toHaveAttribute('aria-selected', 'true');
  await expectAccessible(page);
});

test('without a network the session is kept, and the app goes on as soon as there is one', async ({
  page,
}) => {
  await signIn(page, 'nina@fernhill.example');
  await expect(tab(page, 'Calendar')).toBeVisible();
  // Only the backend's address is cut off. The page itself comes from another one and can still be
  // reloaded.
  await page.route('http://localhost:4001/**', (route) => route.abort());
  await page.reload();
  await expect(page.getByText('This is taking longer than usual.')).toBeVisible();
  // This is one minute. The clock jumps ahead, so the test doesn't have to wait that long.
  await page.clock.fastForward('01:00');
  await expect(page.getByRole('link', { name: 'Use another account' })).toBeVisible();
  await expectAccessible(page);
  await page.unroute('http://localhost:4001/**');
  // Nothing is clicked or reloaded after the network is back, so the app must have tried again by
  // itself.
  await expect(tab(page, 'Calendar')).toBeVisible();
});

test('a start requests the menus at once, while the login check is still waiting', async ({ page }) => {
  const order = page.getByRole('button', { name: /^Order / }).first();
  await signIn(page, 'maya@fernhill.example');
  await expect(order).toBeVisible();
  await page.reload();
  await expect(order).toBeVisible();
  // After ten seconds the start is over, and its requests are stored for the next one.
  await page.clock.runFor(10_000);
  // A handler that neither answers nor passes the request on leaves it hanging, so the login check
  // stays open for the rest of the test.
  await page.route('**/uses_mobile_dashboard_3', () => {});
  // The wait begins before the reload, or a very early request could be missed.
  const menus = page.waitForRequest(/meal_service_details/);
  // Returns as soon as the new document begins to arrive, without waiting for its load event.
  await page.reload({ waitUntil: 'commit' });
  // If the menus were requested only after the login check, this would never be fulfilled and the
  // test would time out.
  await menus;
});

test('if the backend refuses the session, the app shows the sign-in', async ({ page, turn }) => {
  await signIn(page, 'priya@fernhill.example');
  await expect(tab(page, 'Calendar')).toBeVisible();
  // Leave the page first. Otherwise a request that is still running would be refused as well, and restart the page
  // during the next step.
  await page.goto('about:blank');
  await turn('expire', { email: 'priya@fernhill.example' });
  await page.goto('/', { waitUntil: 'commit' });
  await expect(page.getByLabel('Company Email')).toBeVisible();
  // The refused session must also leave the storage, or the next start would find it again.
  expect(await page.evaluate(() => Object.keys(localStorage))).not.toContain('credentials.cookies');
});

test('a first visit opens the introduction', async ({ page }) => {
  await signIn(page, 'felix@fernhill.example');
  await expect(page.getByRole('dialog', { name: 'Introduction' })).toBeVisible();
  await expectAccessible(page);
});
