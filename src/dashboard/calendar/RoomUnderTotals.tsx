import { type RefObject, useEffect, useRef } from 'react';
import {
  type GestureResponderEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  View,
} from 'react-native';

import { selectTotalsBarHeight } from '../menu/totals/TotalOwedBar';
import { useV3Selector } from '../state/v3State';

/** Where the page was tapped last, and how far it is scrolled. */
export interface PagePosition {
  page: RefObject<ScrollView | null>;
  screen: RefObject<View | null>;
  scrolled: RefObject<number>;
  /** Counted from the top of the page's content. */
  tapped: RefObject<number>;
}

export function usePagePosition() {
  const position: PagePosition = {
    page: useRef<ScrollView>(null),
    screen: useRef<View>(null),
    scrolled: useRef(0),
    tapped: useRef(0),
  };
  const { scrolled, tapped } = position;
  return {
    position,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrolled.current = nativeEvent.contentOffset.y;
    },
    /** Only looks on: the touch stays with whom it is for. */
    onStartShouldSetResponderCapture: ({ nativeEvent }: GestureResponderEvent) => {
      tapped.current = nativeEvent.pageY + scrolled.current;
      return false;
    },
  };
}

const HALF_CONTROL = 20;
/** Passes over the bar. */
const TOAST = 65;
/** Under the day's last card. */
const DAY_MARGIN = 20;

/**
 * Lets the last card be scrolled out from under the bar with the totals. When that rises with a day's first order, it
 * would often cover the very control that was tapped: the page moves on until it can be seen.
 */
export function RoomUnderTotals({ page, screen, scrolled, tapped }: PagePosition) {
  const height = useV3Selector(selectTotalsBarHeight);
  useEffect(() => {
    if (height === 0) return;
    screen.current?.measureInWindow((_x, y, _width, screenHeight) => {
      const end = y + screenHeight;
      const tap = tapped.current - scrolled.current;
      const covered = tap + HALF_CONTROL - (end - height - TOAST);
      if (covered > 0 && tap < end) {
        page.current?.scrollTo({ animated: true, y: scrolled.current + covered });
      }
    });
  }, [height, page, screen, scrolled, tapped]);
  return <View style={{ height: height && height + TOAST - DAY_MARGIN }} />;
}
