import { type RefObject, useEffect, useState } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';

import { PICTURE_HEIGHT } from './ItemPicture';

/**
 * The height from the end of the description to the end of the counter, and of the banner that appears with the first
 * box.
 */
const COUNTER_REACH = 72 + 44;

/**
 * On a short screen, scrolls the page so far that the counter is visible, but not past the dish's name. Only the first
 * layout counts, because later nothing may move under a finger.
 */
export function useCounterInSight(scrollView: RefObject<ScrollView | null>) {
  const [pageHeight, setPageHeight] = useState(0);
  const [dishHeight, setDishHeight] = useState(0);
  useEffect(() => {
    const y = Math.min(dishHeight + COUNTER_REACH - pageHeight, PICTURE_HEIGHT);
    if (pageHeight > 0 && dishHeight > 0 && y > 0) scrollView.current?.scrollTo({ animated: false, y });
  }, [dishHeight, pageHeight, scrollView]);
  return {
    onDishLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      setDishHeight((first) => first || layout.height),
    onPageLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      setPageHeight((first) => first || layout.height),
  };
}
