import { useLayoutEffect } from 'react';

import { whenInSight } from '@/platform/absence';

/**
 * A tap must not press a button that has just appeared under the finger. This happens with the second tap of a double
 * tap, and when a sheet opens by itself. `useTouchGuard` asks this module about each touch. Overlays and screens report
 * here when they open or close.
 */

/**
 * A second tap within this time and distance counts as part of a double tap. The next row of buttons is farther away.
 */
export const DOUBLE_TAP_MS = 600;
const REACH = 36;

interface Touch {
  pageX: number;
  pageY: number;
  timestamp: number;
}

/** Whether other buttons have appeared under the finger since the last touch. */
let hasChanged = false;
let lastTouch: Touch | undefined;
let lastScreen: string | undefined;
let surprisedUntil = -Infinity;

/** For tests, which share this module and begin with a clock of their own. */
export function forgetTouches(): void {
  hasChanged = false;
  lastTouch = undefined;
  surprisedUntil = -Infinity;
}

/** Call this when other buttons move under the finger, for example when a list closes up. */
export function noteChangeUnderFinger(): void {
  hasChanged = true;
}

/**
 * Notes a change whenever `shown` gets another value, and when the view disappears. A falsy value means that nothing is
 * shown.
 */
export function useChangeUnderFinger(shown: unknown): void {
  useLayoutEffect(() => {
    if (!shown) return undefined;
    noteChangeUnderFinger();
    return noteChangeUnderFinger;
  }, [shown]);
}

/** The same screen with other parameters is no change, so an arrow to the next page can be tapped quickly. */
export function noteScreen(key: string | undefined): void {
  if (key !== lastScreen) noteChangeUnderFinger();
  lastScreen = key;
}

/**
 * Call this only when something appears by itself that saves a rating with a single tap. All touches are dropped until
 * the user has had time to see it. `entrance` is how long it slides in, in milliseconds.
 */
export function noteSurprise(entrance = 0): void {
  whenInSight(() => {
    surprisedUntil = performance.now() + entrance + DOUBLE_TAP_MS;
  });
}

/** Whether the touch was meant for what was there before the last change. */
export function isMisdirected({ pageX, pageY, timestamp }: Touch): boolean {
  // The touch's own time can't be used: on an iPhone, its clock stops while the phone sleeps.
  if (performance.now() < surprisedUntil) return true;
  const isMeantForLast =
    hasChanged &&
    lastTouch !== undefined &&
    timestamp - lastTouch.timestamp < DOUBLE_TAP_MS &&
    Math.hypot(pageX - lastTouch.pageX, pageY - lastTouch.pageY) < REACH;
  // A dropped touch isn't stored, so the user gets through by tapping again.
  if (!isMeantForLast) {
    lastTouch = { pageX, pageY, timestamp };
    hasChanged = false;
  }
  return isMeantForLast;
}
