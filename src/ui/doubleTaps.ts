import { useLayoutEffect } from 'react';

/**
 * The second half of a double tap must not press what the first half has brought under the finger. `useTouchGuard` asks
 * here about each touch. Overlays and screens say themselves that they have opened or closed.
 */

/** A nervous thumb taps again within this time, and hardly further away than a button is high. */
export const DOUBLE_TAP_MS = 600;
const REACH = 44;

interface Touch {
  pageX: number;
  pageY: number;
  timestamp: number;
}

let changes = 0;
let lastTouch: (Touch & { changes: number }) | undefined;
let lastScreen: string | undefined;

/** To be called by what puts other buttons under the finger, as a list does that closes up. */
export function noteChangeUnderFinger(): void {
  changes += 1;
}

/** Notes when `shown` becomes another value, and when the view goes away. A falsy value shows nothing. */
export function useChangeUnderFinger(shown: unknown): void {
  useLayoutEffect(() => {
    if (!shown) return undefined;
    noteChangeUnderFinger();
    return noteChangeUnderFinger;
  }, [shown]);
}

/** With other parameters it is still the same screen: an arrow to the next one can be tapped quickly. */
export function noteScreen(key: string | undefined): void {
  if (key !== lastScreen) noteChangeUnderFinger();
  lastScreen = key;
}

/** Whether the touch was meant for what the last one has opened, closed or moved away. */
export function isSecondHalf({ pageX, pageY, timestamp }: Touch): boolean {
  const isMeantForLast =
    lastTouch !== undefined &&
    lastTouch.changes !== changes &&
    timestamp - lastTouch.timestamp < DOUBLE_TAP_MS &&
    Math.hypot(pageX - lastTouch.pageX, pageY - lastTouch.pageY) < REACH;
  // A dropped touch isn't the last one: whoever goes on tapping gets through.
  if (!isMeantForLast) lastTouch = { changes, pageX, pageY, timestamp };
  return isMeantForLast;
}
