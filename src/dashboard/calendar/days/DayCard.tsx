import { memo } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';

import { deep_equals } from '@/core/values/collections';
import { DATE_FORMATS, formatDate, isToday } from '@/core/values/dates';
import { useClock } from '@/dashboard/common/useClock';
import { selectedState } from '@/ui/selectedState';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, shadows, textStyles } from '@/ui/theme/theme';
import { NoServiceAvailable } from './NoServiceAvailable';
import { type DayCardState, type DayServiceSummary, getDayCardState } from './weekRules';

export const DAY_CARD_HEIGHT = 56;
export const DAY_CARD_GAP = 5;
/** The same margin as that of the page's header and cards. */
export const DAY_STRIP_MARGIN = 10;

/** Narrow screens don't have room for a whole week, so the strip scrolls there. */
export function useDayCardWidth(length: number): number {
  const { width } = useWindowDimensions();
  return isNormalScreen || length <= 6
    ? (width - 2 * DAY_STRIP_MARGIN + DAY_CARD_GAP) / length - DAY_CARD_GAP
    : width / 6 - 3;
}

interface DayCardProps {
  /** "YYYY-MM-DD" */
  date: string;
  isSelected: boolean;
  /** The number of days in the strip. */
  length: number;
  onClick: (date: string) => void;
  /** Absent while the day isn't known. */
  summary?: DayServiceSummary;
}

/** Redrawn only when the day's content changes, not for every answer that repeats it. */
export const DayCard = memo(function DayCard({ date, isSelected, length, onClick, summary }: DayCardProps) {
  const width = useDayCardWidth(length);
  const day = getDayCardState(summary);
  const { availableMealTypes, dayOffSchedule, hasNoService } = day;
  const isCurrentDay = useClock(() => isToday(date));
  return (
    <Pressable
      accessibilityRole="button"
      {...selectedState(isSelected)}
      disabled={hasNoService && availableMealTypes.length === 0}
      hitSlop={{ bottom: 4, top: 4 }}
      onPress={() => onClick(date)}
      style={[
        styles.card,
        { width },
        hasNoService && styles.unserved,
        dayOffSchedule && styles.offSchedule,
        isSelected && styles.selected,
      ]}
    >
      {hasNoService && (
        <NoServiceAvailable
          containerStyle={styles.hatch}
          lineColor={colors.secondary.s400}
          lineWidth={1.14}
          margin={3}
          size={width + 5}
        >
          <View style={styles.veil} />
        </NoServiceAvailable>
      )}
      <View style={styles.dotSlot}>{isCurrentDay && <View style={styles.dot} />}</View>
      <Text
        accessibilityLabel={formatDate(date, 'dddd')}
        style={[styles.weekday, hasNoService && styles.unservedWeekday]}
      >
        {formatDate(date, DATE_FORMATS.ddd).toUpperCase()}
      </Text>
      <Text style={[styles.date, isSelected && styles.selectedDate]}>
        {formatDate(date, DATE_FORMATS.MMDD)}
      </Text>
      <MealTypeOrderStatusView {...day} label={describeMarks(day, isCurrentDay)} />
    </Pressable>
  );
}, deep_equals);

/** What the dot, the background and the letters mean. Screen readers say it after the card's date. */
function describeMarks(day: DayCardState, isCurrentDay: boolean): string {
  const { availableMealTypes, dayOffSchedule, hasNoService, orderedMealTypes } = day;
  const meals = availableMealTypes.map((mealType) =>
    orderedMealTypes.some((order) => order.mealType === mealType) ? `${mealType} ordered` : mealType,
  );
  return [
    isCurrentDay && 'today',
    dayOffSchedule && 'not an office day',
    hasNoService && 'no meal service',
    ...meals,
  ]
    .filter(Boolean)
    .join(', ');
}

type MealTypes = Pick<DayCardState, 'availableMealTypes' | 'orderedMealTypes'> & { label: string };

function MealTypeOrderStatusView({ availableMealTypes, label, orderedMealTypes }: MealTypes) {
  // Phones remove a view that only lays out its children, and its label with it. `collapsable` prevents that.
  return (
    <View
      collapsable={false}
      aria-hidden={label === ''}
      aria-label={label}
      accessibilityRole="image"
      style={styles.mealTypes}
    >
      {availableMealTypes.map((mealType) => {
        const isOrdered = orderedMealTypes.some((order) => order.mealType === mealType);
        return (
          <View key={mealType} style={[styles.mealType, isOrdered && styles.orderedMealType]}>
            <Text style={[styles.letter, isOrdered && styles.orderedLetter]}>{mealType.charAt(0)}</Text>
          </View>
        );
      })}
    </View>
  );
}

const CORNER = 8;

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    backgroundColor: colors.secondary.s0,
    borderColor: colors.secondary.s300,
    borderRadius: CORNER,
    borderWidth: 2,
    height: DAY_CARD_HEIGHT,
  },
  unserved: { borderColor: colors.transparent },
  offSchedule: { backgroundColor: colors.secondary.s100 },
  selected: { borderColor: colors.secondary.s900, ...shadows.touch },
  hatch: { borderRadius: CORNER - 2, height: 'auto', inset: 0, position: 'absolute', width: 'auto' },
  veil: { backgroundColor: colors.secondary.s0, flex: 1, opacity: 0.5 },
  dotSlot: { height: 6, justifyContent: 'center' },
  dot: { backgroundColor: colors.primary.p500, borderRadius: 2, height: 4, width: 4 },
  weekday: { ...textStyles.strong, lineHeight: 15 },
  unservedWeekday: { color: colors.secondary.s500 },
  date: { color: colors.secondary.s600, lineHeight: 14 },
  selectedDate: { ...textStyles.label, color: colors.secondary.s900 },
  mealTypes: { columnGap: 3, flexDirection: 'row', marginTop: 3, maxWidth: '96%' },
  mealType: {
    alignItems: 'center',
    borderColor: colors.text.label.l100,
    borderRadius: 3,
    borderWidth: 1,
    // Four letters don't fit on a card when the strip shows a whole week.
    flexShrink: 1,
    height: 11,
    justifyContent: 'center',
    width: 11,
  },
  orderedMealType: { backgroundColor: colors.success.s100, borderColor: colors.success.s100 },
  letter: {
    ...textStyles.strong,
    color: colors.text.label.l100,
    fontSize: fontSizes.xxxsmall - 1,
    lineHeight: 10,
  },
  orderedLetter: { color: colors.secondary.s0 },
});
