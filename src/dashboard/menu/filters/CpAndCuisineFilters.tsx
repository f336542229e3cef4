import { useDeferredValue, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { range } from '@/core/values/collections';
import { selectSelectedLocationFilter } from '@/dashboard/data/calendar/calendarSelectors';
import type { QuickFilter } from '@/dashboard/state/rules/quickFilter';
import { useV3Selector } from '@/dashboard/state/v3State';
import { SHAPE_COLOR, Sheen } from '@/ui/surfaces/Shimmer';
import { getApplicationWindow } from '@/ui/theme/applicationWindow';
import { useChosenInSight } from '@/ui/useChosenInSight';
import type { QuickFilterOption } from './quickFilterOptions';
import { PILL_HEIGHT, PILL_MIN_WIDTH, PILL_SLOP, QuickFilterPill } from './QuickFilterPill';
import { useCpAndCuisineFiltersState } from './useCpAndCuisineFiltersState';

const GAP = 12;

/** A row of pills that narrows the page to one culinary partner or one cuisine. */
export function CpAndCuisineFilters() {
  const { isLoading, isShown, ...content } = useCpAndCuisineFiltersState();
  // The placeholder stays a moment longer, so that the dishes are drawn before the pills.
  const wasLoading = useDeferredValue(isLoading);
  // The key of the row: another office may have the chosen pill at another place.
  const office = useV3Selector(selectSelectedLocationFilter);
  if (!isShown) return null;
  return isLoading || wasLoading ? (
    <CpAndCuisineSkeletonLoader />
  ) : (
    <CPAndCuisineFilterContent {...content} key={office} />
  );
}

interface ContentProps {
  disableFilter: boolean;
  dispatchFilter: (filter: QuickFilter) => void;
  filterOptions: QuickFilterOption[];
  selectedQuickFilter: QuickFilter;
}

function CPAndCuisineFilterContent({
  disableFilter,
  dispatchFilter,
  filterOptions,
  selectedQuickFilter,
}: ContentProps) {
  // The calendar has this row twice, in the page and pinned above it. Each must show what was chosen in the other.
  const { chosen, row, scroller } = useChosenInSight(selectedQuickFilter);

  // A large office has dozens of pills. Those beyond the screen's edge wait until the row is used.
  const [wasScrolled, setWasScrolled] = useState(false);
  const enoughToScroll = Math.ceil(getApplicationWindow().width / (PILL_MIN_WIDTH + GAP));
  const isUsed = wasScrolled || selectedQuickFilter.type !== null;
  const drawnOptions = isUsed ? filterOptions : filterOptions.slice(0, enoughToScroll);
  const hasSample = filterOptions.some(({ isSample }) => isSample);
  return (
    <ScrollView
      horizontal
      onScroll={() => setWasScrolled(true)}
      scrollEventThrottle={100}
      ref={scroller}
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
    >
      <View
        aria-label="Partners and cuisines"
        collapsable={false}
        ref={row}
        accessibilityRole="toolbar"
        style={[styles.row, hasSample && styles.roomForBadges]}
      >
        {drawnOptions.map((option) => {
          const { type, value } = option;
          const isSelected =
            !disableFilter && type === selectedQuickFilter.type && value === selectedQuickFilter.value;
          return (
            <QuickFilterPill
              isDisabled={disableFilter}
              isSelected={isSelected}
              key={value}
              onSelect={dispatchFilter}
              option={option}
              ref={isSelected ? chosen : undefined}
            />
          );
        })}
      </View>
    </ScrollView>
  );
}

function CpAndCuisineSkeletonLoader() {
  return (
    <View style={[styles.row, styles.skeleton]} testID="quick-filters-loading">
      {range(5).map((position) => (
        <View key={position} style={styles.shape} />
      ))}
      <Sheen />
    </View>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0 },
  row: { columnGap: GAP, flexDirection: 'row', paddingHorizontal: 16, paddingVertical: PILL_SLOP },
  roomForBadges: { marginTop: 5 },
  skeleton: { columnGap: 10, overflow: 'hidden' },
  shape: { backgroundColor: SHAPE_COLOR, borderRadius: 20, height: PILL_HEIGHT, width: 80 },
});
