import type { Page } from '@playwright/test';

import { button } from './ordering';

/** Flips one of the two switches in "View Menus By" and applies it. */
export async function switchView(page: Page, name: 'My Locations' | 'Weekly View'): Promise<void> {
  await button(page, /^View menus by/).click();
  await page.getByRole('dialog').getByRole('button', { name }).click();
  await button(page, 'Apply').click();
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
}
