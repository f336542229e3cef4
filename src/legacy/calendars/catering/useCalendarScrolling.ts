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
  // Kept with its list: the next load takes the view away.
  const [focused, setFocused] = useState<{ view: View | null; meals: typeof meals }>();
  const [resetShouldScrollToMeal] = useState(() => () => void dispatch(set_should_scroll_to_meal(true)));

  useScrollToElement({
    focusedMealViewRef: focused?.meals === meals ? focused.view : null,
    scrollRef,
    shouldScroll: true,
    resetShouldScrollToMeal,
    Yoffset: DAY_HEADER_HEIGHT + 2 * CARD_GAP,
  });

  return {
    scrollRef,
    onFocusedMealLayout: (view: View | null) => setFocused({ view, meals }),
    onDayLayout: (date: string, top: number) => void dayTops.current.set(date, top),
    scrollToDay: (date: string) =>
      scrollRef.current?.scrollTo({ animated: true, y: (dayTops.current.get(date) ?? 0) - CARD_GAP }),
  };
}
