import type { Page } from '@playwright/test';

/** A visible button. Screens below the current one stay in the page, so their buttons must be left out. */
export const shownButton = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

export const openDrawer = (page: Page) => shownButton(page, 'Menu').click();

/** Opens the older interface's drawer and presses these entries, one after another. */
export async function chooseInDrawer(page: Page, ...entries: (string | RegExp)[]): Promise<void> {
  await openDrawer(page);
  for (const entry of entries) await shownButton(page, entry).click();
}

/** Chooses an office in the open drawer. */
export async function pickOffice(page: Page, name: string): Promise<void> {
  await page.getByText('LOCATION:').locator('..').getByRole('button').click();
  await page.getByRole('menuitem', { name }).click();
}
