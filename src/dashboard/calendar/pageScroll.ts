import { createContext, useState } from 'react';
import type { View } from 'react-native';

interface PageScroll {
  /** See `useMatchRef`. */
  matches: Set<View>;
  /** Calls the listeners. For a change that can move views without scrolling the page or changing its height. */
  reportMove: () => void;
  /** The listener is called whenever views may have moved in the window. Returns the function that ends the subscription. */
  subscribe: (listener: () => void) => () => void;
}

/** Lets nested views follow the page's scrolling without being redrawn for it. */
export const PageScrollContext = createContext<PageScroll>({
  matches: new Set(),
  reportMove: () => undefined,
  subscribe: () => () => undefined,
});

function createPageScroll(): PageScroll {
  const listeners = new Set<() => void>();
  return {
    matches: new Set(),
    reportMove: () => listeners.forEach((listener) => listener()),
    subscribe: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

/** For the page itself: the context's value. */
export function usePageScroll() {
  const [scroll] = useState(createPageScroll);
  return scroll;
}
