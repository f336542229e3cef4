import { createContext, useState } from 'react';

interface PageScroll {
  /** Returns the function that ends the subscription. */
  subscribe: (listener: () => void) => () => void;
}

/** Lets views deep inside a page follow its scrolling without being drawn again for it. */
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

/** For the page itself: its scroll handler, and the value of the context. */
export function usePageScroll() {
  const [scroll] = useState(createPageScroll);
  return scroll;
}
