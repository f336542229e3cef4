import { type RefObject, useEffect } from 'react';
import type { ScrollView, View } from 'react-native';

interface ScrollRequest {
  /** The focused meal's view, once it has been laid out. */
  focusedMealViewRef: View | null;
  scrollRef: RefObject<ScrollView | null>;
  /** The value doesn't matter, but each change scrolls again. */
  shouldScroll: boolean;
  /** Called before the next scroll and when the list goes away. A new function scrolls again too. */
  resetShouldScrollToMeal: () => void;
  /** Space above the meal. */
  Yoffset?: number;
}

/** Measures the view's position in the list's content, so that the scroll position doesn't matter. */
export function measureInList(
  list: ScrollView | null,
  view: View,
  report: (top: number, height: number) => void,
): void {
  // React Native's types lack this method.
  const content = (list as (ScrollView & { getInnerViewRef(): View }) | null)?.getInnerViewRef();
  if (content) view.measureLayout(content, (_x, top, _width, height) => report(top, height));
}

/** Scrolls a calendar's list to its focused meal. Without an animation, because the user may already be reading. */
export function useScrollToElement({
  focusedMealViewRef,
  scrollRef,
  shouldScroll,
  resetShouldScrollToMeal,
  Yoffset = 20,
}: ScrollRequest): void {
  useEffect(() => {
    const list = scrollRef.current;
    if (!list || !focusedMealViewRef) return undefined;
    measureInList(list, focusedMealViewRef, (y) => list.scrollTo({ animated: false, x: 0, y: y - Yoffset }));
    return () => resetShouldScrollToMeal();
  }, [focusedMealViewRef, resetShouldScrollToMeal, scrollRef, shouldScroll, Yoffset]);
}
