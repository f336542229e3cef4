import { use, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

import { PageScrollContext } from '@/dashboard/common/pageScroll';
import { selectCalendarFilter } from '@/dashboard/data/calendar/calendarSelectors';
import type { MenuItem } from '@/dashboard/state/records';
import { matchesQuickFilter } from '@/dashboard/state/rules/quickFilter';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';

const SCROLLING_MS = 600;

const selectQuickFilter = (state: V3State) => selectCalendarFilter(state).quickFilter;

/** For a meal's card: the ref by which the page finds it while it shows dishes of the chosen partner or cuisine. */
export function useMatchRef(shownItems: MenuItem[]) {
  const { matches } = use(PageScrollContext);
  const quickFilter = useV3Selector(selectQuickFilter);
  const card = useRef<View>(null);
  // Each choice runs this for all cards, from the top of the page down.
  useLayoutEffect(() => {
    const hasMatch = quickFilter.type && shownItems.some((item) => matchesQuickFilter(item, quickFilter));
    const view = card.current;
    if (!view || !hasMatch) return undefined;
    matches.add(view);
    return () => void matches.delete(view);
  }, [matches, quickFilter, shownItems]);
  return card;
}

/** For the pinned filters, which are used far down the page: a choice there leads to the first meal that matches. */
export function useScrollToMatch(scrollToView: (card: View | undefined) => void) {
  const { matches } = use(PageScrollContext);
  const quickFilter = useV3Selector(selectQuickFilter);
  const shown = useRef(quickFilter);
  const scroll = useEffectEvent(() => scrollToView([...matches][0]));
  useEffect(() => {
    if (shown.current === quickFilter) return undefined;
    shown.current = quickFilter;
    scroll();
    // The locations on the way take their new heights only when they come near the screen.
    const correction = setTimeout(() => scroll(), SCROLLING_MS);
    return () => clearTimeout(correction);
  }, [quickFilter]);
}
