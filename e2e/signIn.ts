import type { Page } from '@playwright/test';

/** Signs somebody of the stand-in's people in through the form. The daily rating drawer stays closed unless wanted. */
export async function signIn(page: Page, email: string, { asksForRatings = false } = {}): Promise<void> {
  await page.goto('/');
  await page.getByLabel('Company Email').fill(email);
  if (!asksForRatings) {
    // Swedish writes a day as YYYY-MM-DD.
    await page.evaluate(() =>
      localStorage.setItem('quickRateModalLastSeen', JSON.stringify(new Date().toLocaleDateString('sv'))),
    );
  }
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', { exact: true }).fill('lunch');
  await page.keyboard.press('Enter');
}
