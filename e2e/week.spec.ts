import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { button, holdNextOrder, orderCurry } from './ordering';
import { signIn } from './signIn';
import { test } from './test';
import { switchView } from './viewBy';

const day = (page: Page, name: string) => button(page, `Meals of ${name}`);

async function scrollBy(page: Page, distance: number) {
  await page.mouse.move(180, 500);
  await page.mouse.wheel(0, distance);
}

test("Maya's week: folded, pinned, narrowed to a partner with a heart, and still there after a reload", async ({
  page,
}) => {
  await signIn(page, 'maya@fernhill.example');
  await switchView(page, 'My Locations');
  await button(page, /^Friday 03\/13/).click();
  await orderCurry(page);
  await expect(page.getByText('1 Item Ordered')).toBeVisible();

  await switchView(page, 'Weekly View');
  await expect(day(page, 'Saturday, 03/14')).toHaveAttribute('aria-expanded', 'true');
  await expect(page.getByText('Off Schedule')).toBeHidden();
  await expectAccessible(page);

  await switchView(page, 'My Locations');
  await expect(page.getByText('Off Schedule')).toBeAttached();
  await expect(day(page, 'Friday, 03/13')).toHaveAttribute('aria-expanded', 'false');

  // Folding Monday moves Tuesday up without a new layout event for Tuesday.
  await day(page, 'Monday, 03/09').click();
  await scrollBy(page, 500);
  const bar = page.getByTestId('sticky-bar');
  await expect(bar.getByText('Tue, 03/10')).toBeVisible();
  await expect(bar.getByRole('button', { name: 'All', exact: true })).toBeVisible();
  await expectAccessible(page);
  await scrollBy(page, -5000);
  await expect(bar).toBeHidden();

  await button(page, 'Collapse All').click();
  await day(page, 'Thursday, 03/12').locator('..').getByRole('button', { name: '1 Order' }).click();
  await expect(page.getByLabel('Lunch: 2 items at Mill Yard, 3rd floor')).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Close').click();

  await button(page, /^Week of Mar 16th/).click();
  await button(page, /^Basil & Barrel/)
    .first()
    .click();
  await expect(button(page, /^Meals of/)).toHaveCount(3);
  await expect(page.getByText('Limited Supply')).toBeAttached();
  await button(page, 'Add Basil & Barrel to favorites').first().click();
  await expect(button(page, 'Basil & Barrel favorite')).toBeVisible();
  await expect(button(page, 'Remove Basil & Barrel from favorites').nth(1)).toBeAttached();

  await page.reload();
  await expect(button(page, 'View menus by: My Schedule/Weekly')).toBeVisible();
  await button(page, 'Rate Now, Saffron & Smoke').first().click();
  await expect(button(page, 'Collapse All')).toBeHidden();
});

test('an order that is still being saved counts in the week that is opened meanwhile', async ({ page }) => {
  await signIn(page, 'maya@fernhill.example');
  await switchView(page, 'My Locations');
  await button(page, /^Friday 03\/13/).click();
  const { arrival } = await holdNextOrder(page);
  await orderCurry(page);
  const order = await arrival;
  await switchView(page, 'Weekly View');
  await expect(button(page, 'Week of Mar 9th 8 Meals')).toBeVisible();
  await order.continue();

  await button(page, 'Collapse All').click();
  const friday = day(page, 'Friday, 03/13');
  await expect(friday.locator('..').getByRole('button', { name: '1 Order' })).toBeVisible();
  await friday.click();
  await expect(button(page, 'Update Order, Saffron & Smoke')).toBeAttached();
});
