import { type RefObject, useEffect, useState } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';

import { PICTURE_HEIGHT } from './ItemPicture';

/** From the description's end to the counter's, and room for the banner that the first box adds to the footer. */
const COUNTER_REACH = 72 + 44;

/**
 * On a short screen the page opens scrolled as far as the counter needs, though never past the dish's name. Only the
 * first heights count: later nothing may move under a finger.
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
