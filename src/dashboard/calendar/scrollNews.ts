import { createContext, useState } from 'react';

interface ScrollNews {
  /** Answers what ends the subscription. */
  subscribe: (listener: () => void) => () => void;
}

/** Tells views deep inside a page that it has moved. Nothing is drawn again for that, unless such a view wants it. */
export const ScrollNewsContext = createContext<ScrollNews>({ subscribe: () => () => undefined });

function createScrollNews() {
  const listeners = new Set<() => void>();
  const news: ScrollNews = {
    subscribe: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
  return { news, onScroll: () => listeners.forEach((listener) => listener()) };
}

/** For the page: its scroll handler, and what to put into the context. */
export function useScrollNews() {
  const [scrollNews] = useState(createScrollNews);
  return scrollNews;
}
