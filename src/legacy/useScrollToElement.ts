import { type RefObject, useEffect } from 'react';
import type { ScrollView, View } from 'react-native';

interface ScrollRequest {
  /** The focused meal's view, once it has been laid out. */
  focusedMealViewRef: View | null;
  scrollRef: RefObject<ScrollView | null>;
  /** Any change scrolls again; the value itself isn't read. */
  shouldScroll: boolean;
  /** Called before the next scroll and when the list goes away. A new function scrolls again too. */
  resetShouldScrollToMeal: () => void;
  /** Space above the meal. */
  Yoffset?: number;
}

/** Measures against the list's content, so that it doesn't matter how far the list is scrolled. */
export function measureInList(
  list: ScrollView | null,
  view: View,
  report: (top: number, height: number) => void,
): void {
  // The toolkit's types lack this method.
  const content = (list as (ScrollView & { getInnerViewRef(): View }) | null)?.getInnerViewRef();
  if (content) view.measureLayout(content, (_x, top, _width, height) => report(top, height));
}

/** Puts a calendar's list at its focused meal, at once: whoever begins to read shouldn't be carried off. */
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
