import { ScrollView, StyleSheet, View } from 'react-native';

import { triggerVibration } from '@/ui/haptics';
import { SHAPE_COLOR, Sheen } from '@/ui/surfaces/Shimmer';
import { colors } from '@/ui/theme/theme';
import { useChosenInSight } from '@/ui/useChosenInSight';
import { DAY_CARD_GAP, DAY_CARD_HEIGHT, DAY_STRIP_MARGIN, DayCard, useDayCardWidth } from './DayCard';
import type { WeekDaySelectionState } from './useWeekdaySelectionState';

interface WeeksAndDaysSelectorProps {
  /** True for a moment after a change of week. */
  isLoadingWeek: boolean;
  weekDaySelectionState: WeekDaySelectionState;
}

/** The days of the displayed week, to select one. */
export function WeeksAndDaysSelector({ isLoadingWeek, weekDaySelectionState }: WeeksAndDaysSelectorProps) {
  return weekDaySelectionState.isLoading || isLoadingWeek ? (
    <CalendarWeekBarLoader />
  ) : (
    <Days {...weekDaySelectionState} />
  );
}

function Days({
  daysInCurrentWeek,
  locationUserMealServicesForSelectedWeek,
  onDateChange,
  selectedDate,
}: WeekDaySelectionState) {
  const { chosen, row, scroller } = useChosenInSight(selectedDate);
  const choose = (date: string) => {
    triggerVibration();
    onDateChange(date);
  };
  return (
    <ScrollView
      bounces={false}
      contentContainerStyle={styles.content}
      horizontal
      ref={scroller}
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
    >
      <View collapsable={false} ref={row} style={styles.days}>
        {daysInCurrentWeek.map((date) => (
          <View collapsable={false} key={date} ref={date === selectedDate ? chosen : undefined}>
            <DayCard
              date={date}
              isSelected={date === selectedDate}
              length={daysInCurrentWeek.length}
              onClick={choose}
              summary={locationUserMealServicesForSelectedWeek[date]}
            />
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

function CalendarWeekBarLoader() {
  const width = useDayCardWidth(PLACEHOLDERS.length);
  return (
    <View
      accessibilityLabel="Loading the week"
      accessibilityRole="progressbar"
      accessible
      style={[styles.strip, styles.days]}
    >
      {PLACEHOLDERS.map((day) => (
        <View key={day} style={[styles.placeholder, { width }]}>
          <View style={[styles.shape, styles.weekday]} />
          <View style={[styles.shape, styles.date]} />
          <View style={styles.mealTypes}>
            <View style={[styles.shape, styles.mealType]} />
            <View style={[styles.shape, styles.mealType]} />
          </View>
        </View>
      ))}
      <Sheen />
    </View>
  );
}

const PLACEHOLDERS = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday'];

const styles = StyleSheet.create({
  shape: { backgroundColor: SHAPE_COLOR },
  // Leaves room for the chosen day's shadow.
  strip: { flexGrow: 0, height: DAY_CARD_HEIGHT + 16, marginVertical: -4 },
  content: { flexGrow: 1 },
  days: {
    columnGap: DAY_CARD_GAP,
    flexDirection: 'row',
    flexGrow: 1,
    justifyContent: 'center',
    paddingHorizontal: DAY_STRIP_MARGIN,
    paddingVertical: 8,
  },
  placeholder: {
    alignItems: 'center',
    borderColor: colors.secondary.s200,
    borderRadius: 8,
    borderWidth: 2,
    height: DAY_CARD_HEIGHT,
    paddingTop: 8,
    rowGap: 4,
  },
  weekday: { borderRadius: 3, height: 10, width: 30 },
  date: { borderRadius: 3, height: 10, width: 40 },
  mealTypes: { columnGap: 3, flexDirection: 'row' },
  mealType: { borderRadius: 3, height: 10, width: 10 },
});
