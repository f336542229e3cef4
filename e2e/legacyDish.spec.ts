import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { shownButton } from './legacyDrawer';
import { signIn } from './signIn';
import { test } from './test';

test.use({ viewport: { height: 640, width: 320 } });

async function openKofta(page: Page): Promise<void> {
  await signIn(page, 'walt@copperfield.example');
  await shownButton(page, 'Menu').waitFor();
  await page.goto('/dashboard/pantrio/444/mealdetails?meal=7995101');
  await shownButton(page, /^Lamb Kofta/).click();
  await shownButton(page, 'Add one').waitFor();
  // Playwright would scroll the page to get around the shield against double taps.
  await page.clock.fastForward(1000);
}

test('a small phone shows the counter at once, and keeps it in sight when the footer grows', async ({
  page,
}) => {
  await openKofta(page);
  await expect(shownButton(page, 'Add one')).toBeInViewport({ ratio: 1 });
  await expect(page.getByRole('heading', { name: /^Lamb Kofta/ })).toBeInViewport({ ratio: 1 });
  await shownButton(page, 'Add one').click();
  await expect(page.getByText('You can order an additional').filter({ visible: true })).toBeVisible();
  await expect(shownButton(page, 'Remove one')).toBeInViewport({ ratio: 1 });
  await expectAccessible(page);
});

test('a double tap on "Done" does not place the order', async ({ page }) => {
  await openKofta(page);
  const total = page.waitForResponse((response) => !!response.request().postData()?.includes('item_id'));
  await shownButton(page, 'Add one').click();
  await total;
  // "Place Order" lies beneath the right half.
  const done = (await shownButton(page, 'Done').boundingBox())!;
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 2000));
  const tap = () => page.touchscreen.tap(done.x + done.width * 0.75, done.y + done.height / 2);
  await tap();
  await expect(shownButton(page, 'Place Order ($5.00)')).toBeEnabled();
  await tap();
  await page.clock.resume();

  await shownButton(page, 'Review Order').click();
  await expect(page.getByRole('dialog', { name: 'Review Order' })).toBeVisible();
  await expect(shownButton(page, 'Place Order ($5.00)').last()).toBeEnabled();
});
