import { use, useLayoutEffect, useSyncExternalStore } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  useAnimatedRef,
  useAnimatedStyle,
  useScrollOffset,
  useSharedValue,
} from 'react-native-reanimated';

import { selectIsCalendarDatePast, selectIsCalendarWeekly } from '@/dashboard/common/calendarViewSelectors';
import { type PageScroll, PageScrollContext } from '@/dashboard/common/pageScroll';
import { useScrollToView } from '@/dashboard/common/scrollToView';
import { CpAndCuisineFilters } from '@/dashboard/menu/filters/CpAndCuisineFilters';
import { useCpAndCuisineFiltersState } from '@/dashboard/menu/filters/useCpAndCuisineFiltersState';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { headerEdge } from '@/ui/surfaces/ScreenHeader';
import { shadows } from '@/ui/theme/theme';
import { useScrollToMatch } from './quickFilterMatches';
import { DayHeaderContent } from './weekly/DayHeaderContent';
import { PinnedDayContext } from './weekly/pinnedDay';
import { selectWeekDays } from './weekly/weekDays';

const CP_FILTER_HEIGHT = 60;
/** The space above a meal's card, into which the name of its product reaches. */
const CARD_MARGIN = 24;

/** The space below the last row of the page's header, which the bar takes over. */
export const HEADER_PADDING = 8;

/** A past day has nothing left to choose from. */
const selectHasQuickFilters = (state: V3State) =>
  selectIsCalendarWeekly(state) || !selectIsCalendarDatePast(state);

/** The last row of the page's header. */
export function QuickFilterRow() {
  return useV3Selector(selectHasQuickFilters) ? <CpAndCuisineFilters /> : null;
}

interface StickyBarProps {
  /** The filter row's position is computed from this height: browsers report no new layout when a row only moves. */
  headerHeight: number;
}

/** Keeps the quick filters in sight once they have scrolled away, and with them the header of the week's current day. */
export function StickyBar({ headerHeight }: StickyBarProps) {
  const cpFilterY = headerHeight - CP_FILTER_HEIGHT;
  const { scrolled, subscribe } = use(PageScrollContext);
  const isSticky = useSyncExternalStore(subscribe, () => cpFilterY > 0 && scrolled.current >= cpFilterY);
  return isSticky ? <Bar cpFilterY={cpFilterY} /> : null;
}

/** The page's offset on the UI thread. Not in the page itself, whose start would then wait for the animation library. */
function useScrollY({ page, scrolled }: PageScroll) {
  const followed = useAnimatedRef<ScrollView>();
  const scrollY = useSharedValue(0);
  useLayoutEffect(() => {
    if (page.current) followed(page.current);
    scrollY.set(scrolled.current);
  }, [followed, page, scrolled, scrollY]);
  return useScrollOffset(followed, scrollY);
}

function Bar({ cpFilterY }: { cpFilterY: number }) {
  const pageScroll = use(PageScrollContext);
  const scrollY = useScrollY(pageScroll);
  const { onBarLayout, scrollToView } = useScrollToView(pageScroll, CARD_MARGIN);
  useScrollToMatch(scrollToView);
  const { isShown } = useCpAndCuisineFiltersState();
  const hasFilters = useV3Selector(selectHasQuickFilters) && isShown;
  const pinnedDay = use(PinnedDayContext);
  const day = useV3Selector((state) =>
    pinnedDay === null ? undefined : selectWeekDays(state).find((listed) => listed.day === pinnedDay),
  );
  // Runs on the UI thread, so that the bar makes way in time when the user quickly swipes back to the top.
  const motion = useAnimatedStyle(() => {
    const distance = scrollY.get() - cpFilterY;
    return {
      opacity: interpolate(distance, [-50, 0], [0, 1], Extrapolation.CLAMP),
      transform: [
        { translateY: interpolate(distance, [-100, 0], [-CP_FILTER_HEIGHT, 0], Extrapolation.CLAMP) },
      ],
    };
  });
  if (!hasFilters && !day) return null;
  return (
    <Animated.View onLayout={onBarLayout} style={[styles.bar, motion]} testID="sticky-bar">
      {hasFilters && (
        <View style={styles.filters}>
          <CpAndCuisineFilters />
        </View>
      )}
      {day && (
        <View style={styles.day}>
          <DayHeaderContent day={day.day} isDayOutOfSchedule={day.isDayOutOfSchedule} />
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: {
    ...headerEdge,
    ...shadows.touch,
    left: 0,
    paddingBottom: HEADER_PADDING,
    position: 'absolute',
    right: 0,
    top: 0,
    zIndex: 100,
  },
  filters: { minHeight: CP_FILTER_HEIGHT - HEADER_PADDING, justifyContent: 'flex-end' },
  day: { flexDirection: 'row', marginBottom: -HEADER_PADDING },
});
