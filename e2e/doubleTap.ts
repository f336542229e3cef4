import { expect, type Locator, type Page } from '@playwright/test';

import { stopClock } from './clock';

interface DoubleTapOptions {
  /** Where to tap in the element. Its middle by default. */
  position?: { x: number; y: number };
  /** Milliseconds between the taps. */
  pause?: number;
}

function isUncovered(element: Element): boolean {
  const { height, width, x, y } = element.getBoundingClientRect();
  return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
}

/**
 * Taps a place twice. The page's clock stands still meanwhile, so that both taps count as quick ones even on a busy
 * machine. The second tap waits until the first has revealed the other element.
 */
export async function doubleTap(
  page: Page,
  place: Locator,
  revealed: Locator,
  { pause = 300, position }: DoubleTapOptions = {},
): Promise<void> {
  // This also waits until the element stops moving.
  await place.scrollIntoViewIfNeeded();
  await expect(place).toBeEnabled();
  // A trial click would keep scrolling while a spinner covers the element.
  await expect.poll(() => place.evaluate(isUncovered)).toBe(true);
  await stopClock(page);
  const { height, width, x, y } = (await place.boundingBox())!;
  const inPlace = position ?? { x: width / 2, y: height / 2 };
  const tap = () => page.touchscreen.tap(x + inPlace.x, y + inPlace.y);
  await tap();
  await page.clock.runFor(pause);
  await expect(revealed).toBeEnabled();
  await tap();
  await page.clock.resume();
}
