import { type ReactNode, useState } from 'react';
import { FlatList, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import type { ByDate } from '@/dashboard/data/orders/ordersFormatters';
import { EmptyState } from '@/ui/pages/EmptyState';
import { LoadFailure } from '@/ui/pages/LoadFailure';
import { Accordion } from '@/ui/surfaces/Accordion';
import { PullToRefresh } from '@/ui/surfaces/PullToRefresh';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { getWeeksOfDays, type Interval } from './weeks';

interface WeekListProps<Entry> {
  days: ByDate<Entry>;
  emptyText: string;
  emptyStyle?: StyleProp<ViewStyle>;
  hasFailed: boolean;
  interval: Interval;
  isLoading: boolean;
  onRefresh: () => void;
  /** The result needs a key. */
  renderDay: (day: string, entries: Entry[]) => ReactNode;
}

/** Days of orders, in weeks that the user can fold. Every load unfolds them all. */
export function WeekList<Entry>({
  days,
  emptyStyle,
  emptyText,
  hasFailed,
  interval,
  isLoading,
  onRefresh,
  renderDay,
}: WeekListProps<Entry>) {
  // Kept here, because the list unmounts rows that are far from the screen.
  const [collapsed, setCollapsed] = useState<readonly string[]>([]);
  if (isLoading && collapsed.length > 0) setCollapsed([]);
  const toggle = (monday: string) =>
    setCollapsed((mondays) =>
      mondays.includes(monday) ? mondays.filter((other) => other !== monday) : [...mondays, monday],
    );
  const weeks = getWeeksOfDays(Object.keys(days), interval);
  return (
    <FlatList
      contentContainerStyle={weeks.length > 0 ? styles.list : [styles.empty, emptyStyle]}
      data={weeks}
      // A full week is about as high as the screen.
      initialNumToRender={2}
      keyExtractor={({ monday }) => monday}
      ListEmptyComponent={
        isLoading ? null : hasFailed ? (
          <LoadFailure onRefresh={onRefresh} />
        ) : (
          <EmptyState sentence={emptyText} />
        )
      }
      maxToRenderPerBatch={2}
      refreshControl={<PullToRefresh onRefresh={onRefresh} />}
      renderItem={({ item: week }) => (
        <Accordion
          expandedIconContainerStyle={styles.chevron}
          headerContent={
            <Text style={styles.week}>{`Week of ${formatDate(week.monday, DATE_FORMATS.MMMMDO)}`}</Text>
          }
          isExpanded={!collapsed.includes(week.monday)}
          onExpand={() => toggle(week.monday)}
          useExpandedFlex={false}
        >
          {week.days.map((day) => renderDay(day, days[day] ?? []))}
        </Accordion>
      )}
      showsVerticalScrollIndicator={false}
      testID="order-list"
      windowSize={5}
    />
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingBottom: 80, paddingTop: 6 },
  empty: { flexGrow: 1 },
  week: { ...textStyles.subtitle, lineHeight: 24, paddingHorizontal: 16, paddingVertical: 10 },
  chevron: { paddingHorizontal: 16 },
});
