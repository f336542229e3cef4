/*
 * Changes the window between a wide and a narrow size while a dish is open and again on the
 * schedule, and checks that the order button and the last weekday stay completely visible.
 */
import { expect } from '@playwright/test';

import { button } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

const UNFOLDED = { height: 812, width: 500 };
const FOLDED = { height: 812, width: 360 };

test('a phone that is folded or unfolded keeps the dish and all weekdays within reach', async ({ page }) => {
  // Several buttons can share the name, and the last one is checked. The ratio of 1 refuses a
  // button that is partly cut off.
  const isWithinReach = (name: string) => expect(button(page, name).last()).toBeInViewport({ ratio: 1 });
  await page.setViewportSize(UNFOLDED);
  await signIn(page, 'maya@fernhill.example');
  await page.getByText('Smoked Lamb Rogan Josh').first().click();
  await expect(page.getByRole('dialog', { name: 'Dish details' })).toBeVisible();
  // Passes through both directions, folding and unfolding, without opening the dish again.
  for (const size of [UNFOLDED, FOLDED, UNFOLDED]) {
    await page.setViewportSize(size);
    await isWithinReach('Order Smoked Lamb Rogan Josh');
  }
  await page.keyboard.press('Escape');

  await page.getByRole('tab', { name: 'Account' }).click();
  await button(page, /^My Schedule$/).click();
  await isWithinReach('Su, Sunday');
  await page.setViewportSize(FOLDED);
  await isWithinReach('Su, Sunday');
});
