import type { Page } from '@playwright/test';

/**
 * The stored dates that keep today's reminders closed: the dashboard's rating drawer, and the older interface's two.
 */
const CLOSING_DAYS = [
  'quickRateModalLastSeen',
  'profileReminderModal.lastClosedDate',
  'ratingReminderModal.lastClosedDate',
];

/** Signs in one of the local backend's people through the form. The rating reminders stay closed by default. */
export async function signIn(page: Page, email: string, { asksForRatings = false } = {}): Promise<void> {
  await page.goto('/');
  await page.getByLabel('Company Email').fill(email);
  if (!asksForRatings) {
    await page.evaluate((keys) => {
      // Swedish writes a day as YYYY-MM-DD.
      for (const key of keys) localStorage.setItem(key, JSON.stringify(new Date().toLocaleDateString('sv')));
    }, CLOSING_DAYS);
  }
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', { exact: true }).fill('lunch');
  await page.keyboard.press('Enter');
}
