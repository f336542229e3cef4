/*
 * Draws one day of the catering calendar: a header with the date, then a card for each meal. When
 * the day is laid out, it reports its top under its date and hands over the native view of its
 * focused meal, if it has one. The calendar's scrolling hook uses both as scroll targets.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDate, isToday } from '@/core/values/dates';
import { useClock } from '@/dashboard/common/useClock';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { CARD_GAP } from '../../widgets/spacing';
import type { CateringDay } from './cateringDays';
import { Meals } from './Meals';

/**
 * The scrolling hook counts this height into its offset for the focused meal, so the header must
 * really be this tall.
 */
export const DAY_HEADER_HEIGHT = 24;

interface CalendarDayProps {
  day: CateringDay;
  /** Marks the day if it holds the focused meal. */
  shouldScrollToMeal: boolean;
  onDayLayout: (date: string, top: number) => void;
  onFocusedMealLayout: (view: View | null) => void;
  onMealPress: (id: number) => void;
}

export function CalendarDay({
  day,
  shouldScrollToMeal,
  onDayLayout,
  onFocusedMealLayout,
  onMealPress,
}: CalendarDayProps) {
  const { date, timezone, meals } = day;
  // Each meal's wrapper sets `collapsable={false}`, because Android may drop a view that only does
  // layout, and this ref would then have nothing to measure.
  const focusedMeal = useRef<View>(null);
  const isTodayThere = useClock(() => isToday(date, timezone));
  const isMarked = shouldScrollToMeal && meals.some(({ focused }) => focused);
  return (
    <View
      onLayout={({ nativeEvent }) => {
        // `y` is measured from the top of the parent view, not of the screen.
        onDayLayout(date, nativeEvent.layout.y);
        if (focusedMeal.current) onFocusedMealLayout(focusedMeal.current);
      }}
      style={styles.day}
    >
      <View style={styles.header}>
        {isMarked && <View style={styles.dot} />}
        <Text accessibilityRole="header" style={[styles.date, isMarked && textStyles.bold]}>
          {formatDate(date, 'ddd, M/D')}
        </Text>
        {isTodayThere && <Text style={styles.today}>Today</Text>}
      </View>
      {meals.map((meal) => (
        <View collapsable={false} key={meal.id} ref={meal.focused ? focusedMeal : undefined}>
          <Meals meal={meal} onPress={() => onMealPress(meal.id)} />
        </View>
      ))}
    </View>
  );
}

/**
 * The "Today" label needs `overflow: 'hidden'`, because iOS doesn't clip a text's background to
 * its rounded corners otherwise.
 */
const styles = StyleSheet.create({
  day: { marginBottom: 8, rowGap: CARD_GAP },
  header: { alignItems: 'center', columnGap: 8, flexDirection: 'row', height: DAY_HEADER_HEIGHT },
  dot: { backgroundColor: colors.brand_base, borderRadius: 4, height: 8, width: 8 },
  date: { ...textStyles.lead, ...textStyles.label },
  today: {
    ...textStyles.captionStrong,
    backgroundColor: colors.bgUnshaded,
    borderRadius: 11,
    color: colors.error,
    lineHeight: 22,
    overflow: 'hidden',
    paddingHorizontal: 10,
  },
});
