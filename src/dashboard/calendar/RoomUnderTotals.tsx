import { type RefObject, useEffect, useRef } from 'react';
import {
  type GestureResponderEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  View,
} from 'react-native';
import { useAnimatedRef } from 'react-native-reanimated';

import { useV3Selector, type V3State } from '@/dashboard/state/v3State';

/** Where the page was tapped last, and how far it is scrolled. */
export interface PagePosition {
  page: RefObject<ScrollView | null>;
  screen: RefObject<View | null>;
  scrolled: RefObject<number>;
  /** Counted from the top of the page's content. */
  tapped: RefObject<number>;
}

export function usePagePosition() {
  const page = useAnimatedRef<ScrollView>();
  const screen = useRef<View>(null);
  const scrolled = useRef(0);
  const tapped = useRef(0);
  return {
    page,
    screen,
    scrolled,
    tapped,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      // A browser reports the end of a scroll late, and reads 0 from a page that another one has covered meanwhile.
      if (nativeEvent.layoutMeasurement.height > 0) scrolled.current = nativeEvent.contentOffset.y;
    },
    /** Only records the position: the touch still goes to its target. */
    onStartShouldSetResponderCapture: ({ nativeEvent }: GestureResponderEvent) => {
      tapped.current = nativeEvent.pageY + scrolled.current;
      return false;
    },
  };
}

const HALF_CONTROL = 20;
/** The toast above the bar. */
const TOAST = 65;
/** The margin under the day's last card. */
const DAY_MARGIN = 20;

interface RoomUnderTotalsProps extends PagePosition {
  /** 0 while there is no bar. */
  selectBarHeight: (state: V3State) => number;
}

/**
 * Lets the last card scroll out from under the bar with the totals. That bar appears with a day's first order and would
 * often cover the tapped control, so the page scrolls until the control is visible.
 */
export function RoomUnderTotals({ page, screen, scrolled, selectBarHeight, tapped }: RoomUnderTotalsProps) {
  const height = useV3Selector(selectBarHeight);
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
