import type { Page } from '@playwright/test';

/** Signs somebody of the stand-in's people in through the form. */
export async function signIn(page: Page, email: string): Promise<void> {
  await page.goto('/');
  await page.getByLabel('Company Email').fill(email);
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', { exact: true }).fill('lunch');
  await page.keyboard.press('Enter');
}
