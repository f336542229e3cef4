import { Pressable, StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDate, getToday } from '@/core/values/dates';
import { useClock } from '@/dashboard/common/useClock';
import { useWeekSelectionState } from '@/dashboard/common/useWeekSelectionState';
import type { WeeklyUserMealServicesInfo } from '@/dashboard/data/meals/mealServicesApi';
import { selectedState } from '@/ui/selectedState';
import { SHAPE_COLOR, Sheen } from '@/ui/surfaces/Shimmer';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import { getMonday } from '../days/weekRules';

type Counts = Pick<WeeklyUserMealServicesInfo, 'mealServiceCount' | 'orderCount'>;

const nothing: Counts = { mealServiceCount: 0, orderCount: 0 };

/** The three weeks in view, to select one. */
export function WeekSelector() {
  const { hasCounts, isLoading, onWeekSelect, weeklyUserMealServicesInfo, weeksInView, weekStartDay } =
    useWeekSelectionState();
  const thisMonday = useClock(() => getMonday(getToday(DATE_FORMATS.YYYYMMDD)));
  const getCounts = (day: string) =>
    weeklyUserMealServicesInfo.find(({ startDate }) => startDate === day) ?? nothing;
  return (
    <View style={styles.weeks}>
      {weeksInView.map(({ startDate }) => (
        <WeekCard
          day={startDate}
          isCurrentWeek={startDate === thisMonday}
          isLoading={isLoading}
          isSelected={startDate === weekStartDay}
          key={startDate}
          mealServiceInfo={hasCounts ? getCounts(startDate) : undefined}
          onWeekSelect={onWeekSelect}
        />
      ))}
    </View>
  );
}

interface WeekCardProps {
  /** The week's Monday. */
  day: string;
  isCurrentWeek: boolean;
  isLoading: boolean;
  isSelected: boolean;
  /** Absent while it isn't known. A week whose counts failed to load can still be selected. */
  mealServiceInfo?: Counts;
  onWeekSelect: (day: string) => void;
}

function WeekCard({
  day,
  isCurrentWeek,
  isLoading,
  isSelected,
  mealServiceInfo,
  onWeekSelect,
}: WeekCardProps) {
  const isEmpty = mealServiceInfo?.mealServiceCount === 0 && !mealServiceInfo.orderCount;
  const isDisabled = isLoading || isEmpty;
  return (
    <Pressable
      accessibilityHint={isCurrentWeek ? 'This week' : undefined}
      accessibilityRole="button"
      {...selectedState(isSelected)}
      disabled={isDisabled}
      onPress={() => onWeekSelect(day)}
      style={[styles.card, isSelected && styles.selected, isDisabled && styles.disabled]}
    >
      {isCurrentWeek && <View style={styles.dot} />}
      <Text style={[styles.week, isSelected && styles.selectedText]}>
        {`Week of \n${formatDate(day, DATE_FORMATS.MMMDo)}`}
      </Text>
      {mealServiceInfo && (
        <Text style={styles.metric}>
          <Text style={isSelected && styles.selectedText}>{mealServiceInfo.mealServiceCount}</Text> Meals
        </Text>
      )}
      {isLoading && (
        <>
          <View style={styles.metricShape} />
          <Sheen style={styles.sheen} />
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  weeks: { columnGap: 12, flexDirection: 'row', paddingHorizontal: 16, paddingVertical: 4 },
  card: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s300,
    borderRadius: 8,
    borderWidth: 2,
    flex: 1,
    height: 66,
    justifyContent: 'center',
    rowGap: 3,
  },
  selected: { borderColor: colors.secondary.s900, ...shadows.touch },
  disabled: { opacity: 0.5 },
  dot: {
    backgroundColor: colors.primary.p500,
    borderRadius: 2,
    height: 4,
    position: 'absolute',
    right: 6,
    top: 6,
    width: 4,
  },
  week: { color: colors.secondary.s700, lineHeight: 16, textAlign: 'center' },
  selectedText: { ...textStyles.strong, color: colors.secondary.s900 },
  metric: { ...textStyles.caption, color: colors.secondary.s600, lineHeight: 14 },
  metricShape: { backgroundColor: SHAPE_COLOR, borderRadius: 4, height: 14, width: 44 },
  sheen: { borderRadius: 6 },
});
