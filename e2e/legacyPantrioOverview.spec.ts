import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { chooseInDrawer, shownButton } from './legacyDrawer';
import { signIn } from './signIn';
import { test } from './test';

async function openOverview(page: Page) {
  await expect(page.getByText('Pantrio Calendar')).toBeVisible();
  await chooseInDrawer(page, 'Overview');
}

test('a regular looks through her meals, and finds her thumb again after a reload', async ({
  page,
  turn,
}) => {
  await signIn(page, 'vera@fernhill.example');
  await openOverview(page);
  await expect(shownButton(page, /^Place Order/).first()).toBeVisible();
  await page.getByRole('tab', { name: 'Submitted Meals (1)' }).click();
  await expect(page.getByText('1 Item ordered')).toBeVisible();

  const lunchOf = (day: string) => page.getByText(`${day} - 12:00 PM`, { exact: true });
  await expect(lunchOf('Mon, March 9')).toBeVisible();
  await expect(shownButton(page, 'Next meal')).toBeDisabled();
  await shownButton(page, 'Previous meal').click();
  await expect(shownButton(page, 'Next meal')).toBeEnabled();
  await expectAccessible(page);

  const dislike = shownButton(page, /^Dislike /).first();
  await turn('switches', { path: '/user_item_feedback', method: 'POST', status: 500 });
  await dislike.click();
  await expect(page.getByRole('alert')).toHaveText('Something went wrong try again later');
  await expect(dislike).toHaveAttribute('aria-pressed', 'false');

  const scored = page.waitForResponse(/location_meal_savorix_score/);
  await dislike.click();
  await scored;
  await page.reload();
  await openOverview(page);
  await shownButton(page, 'Previous meal').click();
  await expect(dislike).toHaveAttribute('aria-pressed', 'true');
});

test("an administrator filters the day's boxes, and finds a person by a code", async ({ page }) => {
  await signIn(page, 'aldo@fernhill.example');
  await shownButton(page, /^Pickup Codes of Tue/)
    .first()
    .click();
  const sheet = page.getByRole('dialog', { name: 'User Pickup Codes' });
  const cards = sheet.getByTestId('pickup-code-card');
  const counts = sheet.getByText(/^\(\d+ users - \d+ items\)$/);
  const unfiltered = await counts.innerText();
  await expectAccessible(page);

  await sheet.getByRole('button', { name: 'Filters' }).click();
  await expect(sheet.getByRole('button', { name: 'Apply' })).toBeDisabled();
  await sheet.getByRole('checkbox', { name: 'Dinner' }).click();
  await sheet.getByRole('radio', { name: 'All Locations' }).click();
  await expectAccessible(page);
  await sheet.getByRole('button', { name: 'Apply' }).click();
  await expect(counts).not.toHaveText(unfiltered);

  // The second click comes when the filters are open, and must choose nothing there.
  await sheet.getByRole('button', { name: 'Filters' }).dblclick({ delay: 50 });
  await expect(sheet.getByRole('radio', { name: 'All Locations' })).toBeChecked();
  await sheet.getByRole('button', { name: 'Apply' }).click();

  const aldo = cards.filter({ hasText: 'aldo@fernhill.example' }).first();
  const code = await aldo.getByText(/^[A-Z]+ ?\d+$/).innerText();
  await sheet.getByRole('textbox').fill(code);
  await sheet.getByRole('button', { name: /aldo@fernhill/ }).click();
  await expect(sheet.getByRole('heading', { name: 'DINNER' })).toBeVisible();
  await expect(cards.filter({ hasText: code })).toBeVisible();
  await expectAccessible(page);

  await sheet.getByRole('button', { name: /^Back/ }).click();
  await expect(sheet.getByText('RESULTS')).toBeVisible();
  await sheet.getByRole('button', { name: 'Close' }).click();
  await expect(sheet).toBeHidden();
});
