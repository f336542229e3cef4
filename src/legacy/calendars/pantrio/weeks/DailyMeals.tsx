import { StyleSheet, View } from 'react-native';

import { groupBy } from '@/core/values/collections';
import { byMealTime, byMealType, sortPure } from '@/core/values/comparators';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { LocationOrderLimitsBanner } from '../../../ordering/availability/LocationOrderLimitsBanner';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { selectCalendarState } from '../../../state/pantrio/pantrioSelectors';
import { useLegacySelector } from '../../../state/store';
import { useMealListContext } from '../card/mealListContext';
import { MealSlot } from '../card/MealSlot';
import { DayHeader } from './DayHeader';
import { SubsidyPie } from './SubsidyPie';

interface DailyMealsProps {
  date: string;
  week: string;
  meals: PantrioMeal[];
  isExpanded: boolean;
  onExpandToggle: (date: string) => void;
}

const WHOLE_DAY = '';

const getMealsByMealType = (meals: PantrioMeal[]) =>
  sortPure([...groupBy(meals, (meal) => meal.mealType)], ([first], [second]) => byMealType(first, second));

/** One day of an open week: its header and, while it is open, its meals by type. */
export function DailyMeals({ date, week, meals, isExpanded, onExpandToggle }: DailyMealsProps) {
  const subsidyUsed = useLegacySelector(
    (state) => selectCalendarState(state).subsidyAmountUsedDaily[week]?.[date],
  );
  const { days } = useMealListContext();
  const placeDay = (view: View) => {
    days.set(date, view);
    return () => void days.delete(date);
  };
  return (
    <View ref={placeDay} style={styles.day}>
      <DayHeader
        date={date}
        isAMealFocused={meals.some((meal) => meal.focused)}
        isExpanded={isExpanded}
        onExpandToggle={() => onExpandToggle(date)}
        subsidyUsed={subsidyUsed?.[WHOLE_DAY]}
      />
      {isExpanded &&
        getMealsByMealType(meals).map(([mealType, mealsOfType]) => (
          <MealTypeMeals
            key={mealType}
            meals={mealsOfType}
            mealType={mealType}
            mealTypeSubsidyUsed={subsidyUsed?.[mealType]}
          />
        ))}
    </View>
  );
}

interface MealTypeMealsProps {
  mealType: string;
  meals: PantrioMeal[];
  mealTypeSubsidyUsed: number | undefined;
}

function MealTypeMeals({ mealType, meals, mealTypeSubsidyUsed }: MealTypeMealsProps) {
  // Last-minute boxes are already at the location, so its capacity doesn't limit them.
  const doesCapacityMatter =
    meals.some((meal) => meal.isOpenForOrders) && !meals.some((meal) => meal.isOpenForLastMinOrders);
  return (
    <View style={styles.group}>
      <View style={styles.groupHeader}>
        <Text accessibilityRole="header" style={textStyles.heading}>
          {mealType}
        </Text>
        <SubsidyPie prefix="" subsidyUsed={mealTypeSubsidyUsed} />
      </View>
      {doesCapacityMatter && (
        <LocationOrderLimitsBanner mealServiceAvailability={meals[0]?.mealServiceAvailability} />
      )}
      {sortPure(meals, byMealTime).map((meal) => (
        <MealSlot key={meal.id} meal={meal} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  day: { borderTopColor: colors.gray_tone, borderTopWidth: 1 },
  group: { paddingBottom: 12, paddingHorizontal: 8, rowGap: 8 },
  groupHeader: {
    alignItems: 'center',
    columnGap: 8,
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: 28,
    paddingHorizontal: 4,
  },
});
