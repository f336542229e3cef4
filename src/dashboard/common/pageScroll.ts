import { createContext, createRef, useState } from 'react';
import type { GestureResponderEvent, ScrollView, ScrollViewProps, View } from 'react-native';

function createPageScroll() {
  const listeners = new Set<() => void>();
  /** Calls the listeners. For a change that can move views without scrolling the page or changing its height. */
  const reportMove = () => listeners.forEach((listener) => listener());
  /** How far the page is scrolled. */
  const scrolled = { current: 0 };
  /** Where the page was tapped last, counted from the top of its content. */
  const tapped = { current: 0 };
  const scrollProps: ScrollViewProps = {
    bounces: false,
    keyboardShouldPersistTaps: 'handled',
    // Folding a day or a menu moves the views below it, for which browsers report no layout.
    onContentSizeChange: reportMove,
    onScroll: ({ nativeEvent }) => {
      // A browser reports the end of a scroll late, and reads 0 from a page that another one has covered meanwhile.
      if (nativeEvent.layoutMeasurement.height > 0) scrolled.current = nativeEvent.contentOffset.y;
      reportMove();
    },
    scrollEventThrottle: 16,
    showsVerticalScrollIndicator: false,
  };
  return {
    /** See `useMatchRef`. */
    matches: new Set<View>(),
    /** Only records the position: the touch still goes to its target. */
    noteTouch: ({ nativeEvent }: GestureResponderEvent) => {
      tapped.current = nativeEvent.pageY + scrolled.current;
      return false;
    },
    page: createRef<ScrollView>(),
    reportMove,
    screen: createRef<View>(),
    scrolled,
    scrollProps,
    /**
     * The listener is called whenever views may have moved in the window. Returns the function that ends the
     * subscription.
     */
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    tapped,
  };
}

export type PageScroll = ReturnType<typeof createPageScroll>;

/** Lets nested views follow the page's scrolling without being redrawn for it. */
export const PageScrollContext = createContext(createPageScroll());

/** For a page of dishes: its scroll view (`page`) and the view around that (`screen`) report to the views inside. */
export function usePageScroll() {
  const [scroll] = useState(createPageScroll);
  return scroll;
}
