import { useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';

import type { CateringMeal } from '../../state/catering/cateringRecords';
import { set_should_scroll_to_meal } from '../../state/catering/cateringSlice';
import { useLegacyDispatch } from '../../state/store';
import { useScrollToElement } from '../../useScrollToElement';
import { CARD_GAP } from '../../widgets/spacing';
import { DAY_HEADER_HEIGHT } from './CalendarDay';

/** Scrolls the list to its focused meal once after each load, and to a day on request. */
export function useCalendarScrolling(meals: readonly CateringMeal[] | null) {
  const dispatch = useLegacyDispatch();
  const scrollRef = useRef<ScrollView>(null);
  const dayTops = useRef(new Map<string, number>());
  const [focusedMeal, setFocusedMeal] = useState<View | null>(null);
  // A load empties the list, and the next one scrolls again. A load in the background doesn't, so the user's scroll
  // position stays.
  if (!meals && focusedMeal) setFocusedMeal(null);
  const [resetShouldScrollToMeal] = useState(() => () => void dispatch(set_should_scroll_to_meal(true)));

  useScrollToElement({
    focusedMealViewRef: focusedMeal,
    scrollRef,
    shouldScroll: true,
    resetShouldScrollToMeal,
    Yoffset: DAY_HEADER_HEIGHT + 2 * CARD_GAP,
  });

  return {
    scrollRef,
    onFocusedMealLayout: (view: View | null) => setFocusedMeal((shown) => shown ?? view),
    onDayLayout: (date: string, top: number) => void dayTops.current.set(date, top),
    scrollToDay: (date: string) =>
      scrollRef.current?.scrollTo({ animated: true, y: (dayTops.current.get(date) ?? 0) - CARD_GAP }),
  };
}
