import { Children, type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useMousePaging } from '@/ui/browser/mousePaging';
import { getApplicationWindow } from '@/ui/theme/applicationWindow';
import { PageDots } from './PageDots';
import { CARD_GAP, MARGIN } from './spacing';

interface CarouselProps {
  /** The number of dots. */
  size: number;
  setCarouselActiveIndex?: (index: number) => void;
  /** "right" means that a later page was opened. */
  logSwipeEvent?: (direction: 'left' | 'right') => void;
  /** One child for each page. A card with `flexGrow: 1` gets the height of the highest card. */
  children: ReactNode;
}

/** A large office has hundreds of upcoming meals, so only pages near the current one are drawn. */
const PAGES_AHEAD = 4;

/** Pages that the user can swipe, with dots below. It covers the page's margins, so that cards slide off the screen. */
export function Carousel({ size, setCarouselActiveIndex, logSwipeEvent, children }: CarouselProps) {
  const pager = useRef<ScrollView>(null);
  useMousePaging(pager);
  const [width, setWidth] = useState(() => getApplicationWindow().width);
  const [nearest, setNearest] = useState(0);
  const [furthest, setFurthest] = useState(0);
  if (nearest > furthest) setFurthest(nearest);
  const reported = useRef(0);

  // Browsers have no event for the end of a swipe: it has ended when a page fills the view.
  const follow = (offset: number) => {
    const index = Math.max(0, Math.min(Math.round(offset / width), size - 1));
    setNearest(index);
    if (index === reported.current || Math.abs(offset - index * width) > 2) return;
    const direction = index > reported.current ? 'right' : 'left';
    reported.current = index;
    setCarouselActiveIndex?.(index);
    logSwipeEvent?.(direction);
  };
  return (
    <View>
      <ScrollView
        horizontal
        // A page that another screen covers may report no width.
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || width)}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
        pagingEnabled
        ref={pager}
        scrollEventThrottle={16}
        showsHorizontalScrollIndicator={false}
        style={styles.pager}
        tabIndex={0}
        testID="carousel"
      >
        {Children.map(
          children,
          (page, index) =>
            page && <View style={[styles.page, { width }]}>{index <= furthest + PAGES_AHEAD && page}</View>,
        )}
      </ScrollView>
      {size > 1 && <PageDots current={Math.min(nearest, size - 1)} size={size} style={styles.dots} />}
    </View>
  );
}

const styles = StyleSheet.create({
  // The pages' padding leaves room for the cards' shadows, which the scroll view would cut.
  pager: { flexGrow: 0, marginHorizontal: -MARGIN, marginVertical: -CARD_GAP },
  page: { flexGrow: 1, paddingHorizontal: MARGIN, paddingVertical: CARD_GAP },
  dots: { marginTop: CARD_GAP },
});
