import { createContext, useState } from 'react';

interface PageScroll {
  /** The listener is called whenever views may have moved in the window. Returns the function that ends the subscription. */
  subscribe: (listener: () => void) => () => void;
}

/** Lets nested views follow the page's scrolling without being redrawn for it. */
export const PageScrollContext = createContext<PageScroll>({ subscribe: () => () => undefined });

function createPageScroll() {
  const listeners = new Set<() => void>();
  const pageScroll: PageScroll = {
    subscribe: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
  return { pageScroll, onScroll: () => listeners.forEach((listener) => listener()) };
}

/** For the page itself: its scroll handler and the context's value. */
export function usePageScroll() {
  const [scroll] = useState(createPageScroll);
  return scroll;
}
