import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';

const { scrollLeftOnMealService, scrollRightOnMealService } = V3_TRACKING_EVENTS.calendar;

/** Reports the direction of each swipe once to analytics. Uses no state, so that scrolling doesn't redraw the list. */
export function useScrollTracking() {
  const track = useTrackAnalytics();
  const seen = useRef({ isDragged: false, isToTheRight: true, offset: 0 });
  const onSwipeEnd = () => {
    if (!seen.current.isDragged) return;
    seen.current.isDragged = false;
    const event = seen.current.isToTheRight ? scrollRightOnMealService : scrollLeftOnMealService;
    void track(event, { is_last_item_seen: false });
  };
  return {
    onEndReached: () => void track(scrollRightOnMealService, { is_last_item_seen: true }),
    onMomentumScrollEnd: onSwipeEnd,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const offset = nativeEvent.contentOffset.x;
      if (offset !== seen.current.offset) seen.current.isToTheRight = offset > seen.current.offset;
      seen.current.offset = offset;
    },
    onScrollBeginDrag: () => {
      seen.current.isDragged = true;
    },
    onScrollEndDrag: onSwipeEnd,
  };
}
