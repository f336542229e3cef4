import { expect, type Locator, type Page } from '@playwright/test';

import { stopClock } from './clock';

interface DoubleTapOptions {
  /** In the tapped element. Its middle unless given. */
  position?: { x: number; y: number };
  /** Milliseconds between the taps. */
  pause?: number;
}

function isUncovered(element: Element): boolean {
  const { height, width, x, y } = element.getBoundingClientRect();
  return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
}

/**
 * Taps a place twice. The page's clock stands meanwhile, so that the taps are quick ones on a busy machine too, and the
 * second one waits for what the first has to reveal.
 */
export async function doubleTap(
  page: Page,
  place: Locator,
  revealed: Locator,
  { pause = 300, position }: DoubleTapOptions = {},
): Promise<void> {
  // Also waits until it stands still.
  await place.scrollIntoViewIfNeeded();
  await expect(place).toBeEnabled();
  // A trial click would scroll on, to and fro, while a spinner lies on the place.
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
