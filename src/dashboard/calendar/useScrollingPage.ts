import { type RefObject, useRef } from 'react';
import type { GestureResponderEvent, ScrollView, ScrollViewProps, View } from 'react-native';

import { usePageScroll } from './pageScroll';

/** Where the page was tapped last, and how far it is scrolled. */
export interface PagePosition {
  page: RefObject<ScrollView | null>;
  screen: RefObject<View | null>;
  scrolled: RefObject<number>;
  /** Counted from the top of the page's content. */
  tapped: RefObject<number>;
}

/** For a page of dishes: its scroll view (`page`) and the view around that (`screen`) report to the views inside. */
export function useScrollingPage() {
  const pageScroll = usePageScroll();
  const page = useRef<ScrollView>(null);
  const screen = useRef<View>(null);
  const scrolled = useRef(0);
  const tapped = useRef(0);
  const scrollProps: ScrollViewProps = {
    bounces: false,
    keyboardShouldPersistTaps: 'handled',
    // Folding a day or a menu moves the views below it, for which browsers report no layout.
    onContentSizeChange: pageScroll.reportMove,
    onScroll: ({ nativeEvent }) => {
      // A browser reports the end of a scroll late, and reads 0 from a page that another one has covered meanwhile.
      if (nativeEvent.layoutMeasurement.height > 0) scrolled.current = nativeEvent.contentOffset.y;
      pageScroll.reportMove();
    },
    scrollEventThrottle: 16,
    showsVerticalScrollIndicator: false,
  };
  /** Only records the position: the touch still goes to its target. */
  const noteTouch = ({ nativeEvent }: GestureResponderEvent) => {
    tapped.current = nativeEvent.pageY + scrolled.current;
    return false;
  };
  return { noteTouch, page, pageScroll, screen, scrolled, scrollProps, tapped };
}
