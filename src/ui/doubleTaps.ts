import { useLayoutEffect } from 'react';

import { whenInSight } from '@/platform/absence';

/**
 * The second half of a double tap must not press what the first half has brought under the finger, nor may a tap press
 * what has just appeared by itself. `useTouchGuard` asks here about each touch. Overlays and screens say themselves that
 * they have opened or closed.
 */

/** A nervous thumb taps again within this time, and not as far away as the next row of buttons. */
export const DOUBLE_TAP_MS = 600;
const REACH = 36;

interface Touch {
  pageX: number;
  pageY: number;
  timestamp: number;
}

/** Since the last touch. */
let hasChanged = false;
let lastTouch: Touch | undefined;
let lastScreen: string | undefined;
let surprisedUntil = -Infinity;

/** To be called by what puts other buttons under the finger, as a list does that closes up. */
export function noteChangeUnderFinger(): void {
  hasChanged = true;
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

/**
 * To be called when something appears by itself on which a single tap saves a rating. All touches are dropped until the
 * user can have seen it, so no other change may call this: it would swallow wanted taps. `entrance` is how long it slides
 * in, in milliseconds.
 */
export function noteSurprise(entrance = 0): void {
  whenInSight(() => {
    surprisedUntil = performance.now() + entrance + DOUBLE_TAP_MS;
  });
}

/** Whether the touch was meant for what was there before: the last one or a surprise has changed that. */
export function isMisdirected({ pageX, pageY, timestamp }: Touch): boolean {
  // Not the touch's own time: an iPhone takes that from a clock that stands still while it sleeps.
  if (performance.now() < surprisedUntil) return true;
  const isMeantForLast =
    hasChanged &&
    lastTouch !== undefined &&
    timestamp - lastTouch.timestamp < DOUBLE_TAP_MS &&
    Math.hypot(pageX - lastTouch.pageX, pageY - lastTouch.pageY) < REACH;
  // A dropped touch isn't the last one: whoever goes on tapping gets through.
  if (!isMeantForLast) {
    lastTouch = { pageX, pageY, timestamp };
    hasChanged = false;
  }
  return isMeantForLast;
}
