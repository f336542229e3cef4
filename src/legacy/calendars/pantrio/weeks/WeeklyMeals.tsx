import { StyleSheet, View } from 'react-native';

import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { shadows, textStyles } from '@/ui/theme/theme';
import { DailyMeals } from './DailyMeals';
import { useMealsState, type WeekOfMeals } from './useMealsState';
import { WeekHeader } from './WeekHeader';

interface WeeklyMealsProps extends WeekOfMeals {
  /** The week's Monday, as "YYYY-MM-DD". */
  week: string;
  isExpanded: boolean;
  onExpandToggle: (week: string) => void;
}

/** One week of the calendar: its header and, while it is open, its days. */
export function WeeklyMeals({
  week,
  isExpanded,
  onExpandToggle,
  meals,
  isCurrentWeek,
  isNextWeek,
}: WeeklyMealsProps) {
  return (
    <View style={[styles.week, isExpanded && shadows.rest]}>
      <WeekHeader
        isCurrentWeek={isCurrentWeek}
        isExpanded={isExpanded}
        onExpandToggle={() => onExpandToggle(week)}
        week={week}
      />
      {isExpanded && (
        <Meals isCurrentWeek={isCurrentWeek} isNextWeek={isNextWeek} meals={meals} week={week} />
      )}
    </View>
  );
}

function Meals({ week, meals, isCurrentWeek, isNextWeek }: WeekOfMeals & { week: string }) {
  const { daysExpanded, handleDayExpandToggle, mealsByDay } = useMealsState({
    meals,
    isCurrentWeek,
    isNextWeek,
  });
  if (meals.length === 0) {
    return (
      <View style={styles.empty}>
        <Illustration height={96} name="schedule" />
        <Text style={textStyles.label}>No meals scheduled for this week</Text>
      </View>
    );
  }
  return Array.from(mealsByDay, ([date, mealsOfDay]) => (
    <DailyMeals
      date={date}
      isExpanded={Boolean(daysExpanded[date])}
      key={date}
      meals={mealsOfDay}
      onExpandToggle={handleDayExpandToggle}
      week={week}
    />
  ));
}

const styles = StyleSheet.create({
  week: { backgroundColor: colors.bgUnshaded, borderRadius: 16 },
  empty: { alignItems: 'center', paddingBottom: 24, paddingTop: 8, rowGap: 12 },
});
