import { Pressable, StyleSheet, View } from 'react-native';

import { formatDate, isToday } from '@/core/values/dates';
import { useClock } from '@/dashboard/common/useClock';
import { selectedState } from '@/ui/selectedState';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { NoServiceAvailable } from '../days/NoServiceAvailable';
import type { DotList, MealTypeDot, MonthGridDate } from './monthRules';

export const CIRCLE = 36.94;
export const HATCH = { lineColor: colors.secondary.s400, lineWidth: 1.14, margin: 4.5 };

interface DatesInCircleProps extends DotList, MonthGridDate {
  /** The whole column is hatched behind the cell. */
  isInBand: boolean;
  isLoading: boolean;
  isSelected: boolean;
  onSelect: (date: string) => void;
}

/** One day of the month. */
export function DatesInCircle({ onSelect, ...cell }: DatesInCircleProps) {
  const { date, day, dayOffSchedule, dots, isGreyedOut, isInBand, isLoading, isSelected, noService } = cell;
  const isCurrentDay = useClock(() => isToday(date));
  const isMarked = isSelected && !isLoading;
  const hasOwnHatch = noService && !isInBand;
  return (
    <Pressable
      accessibilityLabel={describe(cell, isCurrentDay)}
      accessibilityRole="button"
      {...selectedState(isMarked)}
      disabled={noService && dots.length === 0}
      onPress={() => onSelect(date)}
      style={styles.cell}
    >
      {hasOwnHatch && (
        <NoServiceAvailable
          {...HATCH}
          containerStyle={[styles.hatch, isSelected && styles.selectedHatch]}
          size={36}
        />
      )}
      <View
        style={[
          styles.circle,
          !noService && !isInBand && [styles.ring, isMarked && styles.selectedRing],
          dayOffSchedule && !noService && styles.offSchedule,
          isGreyedOut && !isMarked && styles.greyedOut,
        ]}
      >
        {isCurrentDay && <View style={styles.today} />}
        <Text style={isMarked ? styles.selectedNumber : styles.number}>{day}</Text>
        <View style={styles.dots}>
          {dots.map(({ hasOrder, key }) => (
            <MealOrdered hasOrder={hasOrder} key={key} />
          ))}
        </View>
      </View>
    </Pressable>
  );
}

/** The date, and what its marks mean. */
function describe(cell: Omit<DatesInCircleProps, 'onSelect'>, isCurrentDay: boolean): string {
  const { date, dayOffSchedule, dots, isLoading, noService } = cell;
  return [
    formatDate(date, 'dddd, MMMM D'),
    isCurrentDay && 'today',
    dayOffSchedule && 'not an office day',
    noService && !isLoading && 'no meal service',
    ...dots.map(({ hasOrder, key }) => (hasOrder ? `${key} ordered` : key)),
  ]
    .filter(Boolean)
    .join(', ');
}

const MealOrdered = ({ hasOrder }: Pick<MealTypeDot, 'hasOrder'>) => (
  <View style={[styles.dot, hasOrder && styles.orderedDot]} />
);

const styles = StyleSheet.create({
  cell: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  hatch: { borderColor: colors.secondary.s300, borderRadius: 18, borderWidth: 0.2, position: 'absolute' },
  selectedHatch: { borderColor: colors.secondary.s900, borderWidth: 1 },
  circle: {
    alignItems: 'center',
    borderColor: colors.transparent,
    borderRadius: CIRCLE / 2,
    borderWidth: 1.2,
    height: CIRCLE,
    justifyContent: 'center',
    width: CIRCLE,
  },
  ring: { borderColor: colors.secondary.s300 },
  selectedRing: { borderColor: colors.secondary.s900 },
  offSchedule: { backgroundColor: '#f5f5f5' },
  greyedOut: { opacity: 0.5 },
  today: {
    backgroundColor: colors.primary.p500,
    borderRadius: 2,
    height: 4,
    position: 'absolute',
    top: 3,
    width: 4,
  },
  number: { ...textStyles.label, lineHeight: 16 },
  selectedNumber: { ...textStyles.bold, lineHeight: 16 },
  dots: { bottom: 4, columnGap: 1.5, flexDirection: 'row', position: 'absolute' },
  dot: { backgroundColor: colors.secondary.s300, borderRadius: 2.25, height: 4.5, width: 4.5 },
  orderedDot: { backgroundColor: colors.success.s100 },
});
