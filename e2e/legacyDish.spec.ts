import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { doubleTap } from './doubleTap';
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
  // After the first tap, "Place Order" is at the right half of "Done".
  const { height, width } = (await shownButton(page, 'Done').boundingBox())!;
  await doubleTap(page, shownButton(page, 'Done'), shownButton(page, 'Place Order ($5.00)'), {
    position: { x: width * 0.75, y: height / 2 },
  });

  await shownButton(page, 'Review Order').click();
  await expect(page.getByRole('dialog', { name: 'Review Order' })).toBeVisible();
  await expect(shownButton(page, 'Place Order ($5.00)').last()).toBeEnabled();
});
