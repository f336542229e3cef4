import { createContext, useRef } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

import type { PageScroll } from './pageScroll';

type ScrollToView = (view: View | null | undefined) => void;

/** Scrolls the page until the view stands under the pinned bar. A view that isn't mounted is ignored. */
export const ScrollToViewContext = createContext<ScrollToView>(() => undefined);

/** For the page itself: the context's value, and the bar's layout handler. */
export function useScrollToView({ page, screen, scrolled }: PageScroll, gap = 0) {
  const barHeight = useRef(0);
  const scrollToView: ScrollToView = (view) =>
    screen.current?.measureInWindow((_screenX, screenTop) =>
      view?.measureInWindow((_x, top) =>
        page.current?.scrollTo({
          animated: true,
          y: scrolled.current + top - screenTop - barHeight.current - gap,
        }),
      ),
    );
  const onBarLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    barHeight.current = nativeEvent.layout.height;
  };
  return { onBarLayout, scrollToView };
}
