import { use, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

import { PageScrollContext } from '@/dashboard/common/pageScroll';
import { selectCalendarFilter } from '@/dashboard/data/calendar/calendarSelectors';
import type { MenuItem } from '@/dashboard/state/records';
import { matchesQuickFilter } from '@/dashboard/state/rules/quickFilter';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';

const SCROLLING_MS = 600;

const selectQuickFilter = (state: V3State) => selectCalendarFilter(state).quickFilter;

/**
 * Returns the ref for a meal's card. While the card shows dishes of the chosen partner or cuisine, the page can scroll
 * to it.
 */
export function useMatchRef(shownItems: MenuItem[]) {
  const { matches } = use(PageScrollContext);
  const quickFilter = useV3Selector(selectQuickFilter);
  const card = useRef<View>(null);
  // Each quick filter runs this for all cards from top to bottom, so the first entry of `matches` is the topmost card.
  useLayoutEffect(() => {
    const hasMatch = quickFilter.type && shownItems.some((item) => matchesQuickFilter(item, quickFilter));
    const view = card.current;
    if (!view || !hasMatch) return undefined;
    matches.add(view);
    return () => void matches.delete(view);
  }, [matches, quickFilter, shownItems]);
  return card;
}

/** For the filters in the pinned bar: a choice scrolls the page to the first meal that matches. */
export function useScrollToMatch(scrollToView: (card: View | undefined) => void) {
  const { matches } = use(PageScrollContext);
  const quickFilter = useV3Selector(selectQuickFilter);
  const shown = useRef(quickFilter);
  const scroll = useEffectEvent(() => scrollToView([...matches][0]));
  useEffect(() => {
    if (shown.current === quickFilter) return undefined;
    shown.current = quickFilter;
    scroll();
    // Scroll again, because the locations on the way get their new heights only when they come near the screen.
    const correction = setTimeout(() => scroll(), SCROLLING_MS);
    return () => clearTimeout(correction);
  }, [quickFilter]);
}
