import type { Locator, Page } from '@playwright/test';

/**
 * Taps a place twice, `pause` apart by the page's clock. That stands meanwhile, so that a busy machine makes the taps no
 * slower, and what the first one leads to is there: `reveals` is waited for.
 */
export async function doubleTap(page: Page, place: Locator, reveals: Locator, pause = 300): Promise<void> {
  const { height, width, x, y } = (await place.boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  await tap();
  await page.clock.runFor(pause);
  await reveals.waitFor();
  await tap();
  await page.clock.resume();
}
