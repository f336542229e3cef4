import { expect } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { shownButton } from './legacyDrawer';
import { signIn } from './signIn';
import { test } from './test';

const mealLink = (locationId: number, mealId: number) =>
  `/dashboard/pantrio/${locationId}/mealdetails?meal=${mealId}`;

test('the dietary preferences hide an allergen on the next meal, and again after a link', async ({
  page,
}) => {
  const preferences = page.getByRole('checkbox', { name: 'Use my dietary preferences' });
  const expectNoPeanuts = async () => {
    await expect(shownButton(page, /^Green Curry/)).toBeVisible();
    await expect(shownButton(page, /allergen: Peanut$/)).toBeVisible();
    await expect(preferences).toBeChecked();
    await expect(page.getByText('showing 3 of 4')).toBeVisible();
    await expect(shownButton(page, /^Pad Thai/)).toBeHidden();
  };
  await signIn(page, 'vera@fernhill.example');
  await shownButton(page, 'Menu').waitFor();
  await page.goto(mealLink(425, 8002101));
  await preferences.click();
  await expect(page.getByRole('dialog', { name: 'Applying filters' })).toBeVisible();
  await expectAccessible(page);
  await shownButton(page, 'OK').click();
  await shownButton(page, 'Next meal').click();
  await expectNoPeanuts();
  await expectAccessible(page);

  // With the peanut filter off, the preferences' checkbox must be off as well, although the device remembers it as on.
  await shownButton(page, /^Filter by/).click();
  await page.getByRole('checkbox', { name: 'Peanut (5)' }).click();
  await expectAccessible(page);
  await shownButton(page, 'Apply Filter').click();
  await expect(shownButton(page, /^Pad Thai/)).toBeVisible();
  await expect(preferences).not.toBeChecked();

  await page.goto(mealLink(425, 8002102));
  await expectNoPeanuts();
});

test('a delivered breakfast is rated, and more of it is ordered', async ({ page, turn }) => {
  const now = '2026-03-10T09:00:00-07:00';
  await turn('clock', { now });
  await page.clock.setSystemTime(now);
  await signIn(page, 'bruno@fernhill.example');
  await shownButton(page, 'Menu').waitFor();
  await page.goto(mealLink(418, 7991001));

  await shownButton(page, 'Dislike Lemon Ricotta Pancakes').click();
  const commentSheet = page.getByRole('dialog', { name: 'Want to tell us more?' });
  await commentSheet.getByRole('textbox').fill('Cold by nine');
  await commentSheet.getByRole('button', { name: 'Submit' }).click();
  // The sheet says thanks for two seconds, and then closes by itself.
  await expect(commentSheet).toBeHidden();
  await expect(page.getByText('Team Feedback')).toBeVisible();
  await expect(page.getByRole('img', { name: /^Savorix Score \d+/ })).toBeVisible();
  await expectAccessible(page);

  await shownButton(page, 'Order More').click();
  await shownButton(page, /^Overnight Oats/).click();
  await shownButton(page, 'Add one').click();
  await shownButton(page, 'Add Item').click();
  await shownButton(page, 'Done').click();
  await expect(shownButton(page, /^Overnight Oats.*1 in your order/)).toBeVisible();
  await shownButton(page, 'Rate Now').click();
  await shownButton(page, 'No').click();
  await shownButton(page, 'Review Order').click();
  await shownButton(page, 'Update Order').click();
  await expect(page.getByText(/order has been placed/)).toBeVisible();
  await expect(page.getByText(/^[A-Z]+ \d+$/).filter({ visible: true })).toHaveCount(2);
});
