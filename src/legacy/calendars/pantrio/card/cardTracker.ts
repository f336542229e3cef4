import type { RefObject } from 'react';
import {
  Dimensions,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  type View,
} from 'react-native';

import { measureInList } from '../../../useScrollToElement';

/** How far above and below the screen cards are drawn in full. */
const MARGIN = 700;

/**
 * Of the cards that appear together, the first few are drawn before they are measured, so that they don't appear empty.
 */
const FIRST_CARDS = 6;

export type CardTracker = ReturnType<typeof createCardTracker>;

/**
 * Knows where the meals' cards are in the calendar's scroll view. They are nested in weeks, days and meal types, so a
 * virtualised list isn't possible. Instead each card has a fixed height and asks here whether it is near the screen.
 */
export function createCardTracker(list: RefObject<ScrollView | null>) {
  const cards = new Map<number, { isFirst: boolean; view: View; top?: number }>();
  const listeners = new Set<() => void>();
  let scrollTop = 0;
  let unmeasured = 0;
  let frame: number | undefined;

  const notify = () => listeners.forEach((listener) => listener());

  function measure() {
    frame = undefined;
    unmeasured = 0;
    let waiting = cards.size;
    for (const card of cards.values()) {
      measureInList(list.current, card.view, (top, height) => {
        // A browser reports no size for cards on a covered screen.
        if (height > 0) card.top = top;
        waiting -= 1;
        if (waiting === 0) notify();
      });
    }
  }

  function measureSoon() {
    frame ??= requestAnimationFrame(measure);
  }

  return {
    /** Returns the function to call when the card disappears. */
    place(mealId: number, view: View) {
      cards.set(mealId, { isFirst: unmeasured < FIRST_CARDS, view });
      unmeasured += 1;
      measureSoon();
      return () => {
        if (cards.get(mealId)?.view === view) cards.delete(mealId);
        // The callback of a card that disappears before it is measured is never called, so measure all again.
        measureSoon();
      };
    },
    getView: (mealId: number | undefined) => (mealId === undefined ? undefined : cards.get(mealId)?.view),
    isNear(mealId: number) {
      const card = cards.get(mealId);
      if (card?.top === undefined) return !!card?.isFirst;
      return card.top > scrollTop - MARGIN && card.top < scrollTop + Dimensions.get('window').height + MARGIN;
    },
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    onContentSizeChange: (_width: number, height: number) => {
      // When the list becomes shorter it scrolls up, and not every platform reports that.
      if (height > 0) scrollTop = Math.min(scrollTop, Math.max(0, height - Dimensions.get('window').height));
      measureSoon();
    },
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrollTop = nativeEvent.contentOffset.y;
      notify();
    },
  };
}
