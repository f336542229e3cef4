/*
 * Lets the user narrow the calendar's meals and fold its weeks. The current filters and meals come
 * from the legacy store, and each change is dispatched back to it, so the controls show a new
 * value only once the store has it. Folding is the exception: the parent owns it and passes a
 * handler.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { byString, sortPure } from '@/core/values/comparators';
import { Button } from '@/ui/buttons/Button';
import { selectedState } from '@/ui/selectedState';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { setPantrioFilter } from '../../state/pantrio/calendar/calendarOperations';
import { selectCalendarFilters, selectCalendarMeals } from '../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { legacyColors } from '../../widgets/legacyColors';
import { MultiSelect } from '../../widgets/MultiSelect';
import { useCalendarAnalytics } from './useCalendarAnalytics';

/** The filter bar above the weeks. */
export function Filter({ handleCollapseAllWeeks }: { handleCollapseAllWeeks: () => void }) {
  const dispatch = useLegacyDispatch();
  const track = useCalendarAnalytics();
  const meals = useLegacySelector(selectCalendarMeals);
  const { mealTypes, onlyMealsWithoutOrders, onlyWeeksWithMeals } = useLegacySelector(selectCalendarFilters);
  // The choices come from the calendar's meals, so a type without a meal there isn't offered. The
  // Set drops repeats: two lunches and a dinner give two choices.
  const offeredTypes = sortPure([...new Set(meals.map((meal) => meal.mealType))], byString);
  // A meal type is its own id and its own text, so the chosen ids can also serve as the summary.
  // Only the two pills report a press to analytics from here.
  return (
    <View style={styles.bar}>
      <View style={styles.row}>
        <FilterPill
          isOn={onlyMealsWithoutOrders}
          label="Hide meals with Orders"
          onPress={() => {
            track('calendarHideMealWithOrderClicked');
            // Negates the value of this render and passes only the field that changes. The same
            // holds for the other pill.
            dispatch(setPantrioFilter({ onlyMealsWithoutOrders: !onlyMealsWithoutOrders }));
          }}
        />
        <FilterPill
          isOn={onlyWeeksWithMeals}
          label="Hide weeks with no meals"
          onPress={() => {
            track('calendarHideWeeksWithNoMealClicked');
            dispatch(setPantrioFilter({ onlyWeeksWithMeals: !onlyWeeksWithMeals }));
          }}
        />
      </View>
      <View style={styles.row}>
        <MultiSelect
          onChange={(chosen) => dispatch(setPantrioFilter({ mealTypes: chosen }))}
          sections={[{ items: offeredTypes.map((type) => ({ id: type, text: type })) }]}
          selectedColor={legacyColors.activeOrange}
          selectedIds={mealTypes}
          style={styles.mealTypes}
          summary={mealTypes}
          title="Filter by Meal Type"
        />
        <Button
          buttonContainerStyle={styles.collapse}
          buttonText="Collapse all"
          buttonTextStyle={styles.collapseText}
          onClick={handleCollapseAllWeeks}
        />
      </View>
    </View>
  );
}

/**
 * Shows isOn both by colour and through selectedState; it holds no state of its own, so the caller
 * must do the toggling in onPress. The press delay is zero, so the touch feedback starts at once.
 */
function FilterPill({ isOn, label, onPress }: { isOn: boolean; label: string; onPress: () => void }) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      {...selectedState(isOn)}
      delayPressIn={0}
      onPress={onPress}
      style={[styles.pill, isOn && styles.pillOn]}
    >
      <Text style={[styles.pillText, isOn && styles.pillTextOn]}>{label}</Text>
    </TouchableOpacity>
  );
}

/**
 * The two pills share the row's width equally. The radius of 22 is half the minimum height of 44,
 * which gives round ends, and a pill that is on keeps its border in the fill colour, so its size
 * stays the same.
 */
const styles = StyleSheet.create({
  bar: { rowGap: 8 },
  row: { columnGap: 8, flexDirection: 'row' },
  pill: {
    backgroundColor: colors.bgUnshaded,
    borderColor: colors.light_slate,
    borderRadius: 22,
    borderWidth: 1,
    flex: 1,
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 8,
  },
  pillOn: { backgroundColor: colors.brand_base, borderColor: colors.brand_base },
  pillText: {
    ...textStyles.captionStrong,
    color: colors.brand_base_dark,
    lineHeight: 15,
    textAlign: 'center',
  },
  pillTextOn: { color: colors.bgUnshaded },
  mealTypes: { flex: 1 },
  collapse: { height: 44, justifyContent: 'center', paddingHorizontal: 4 },
  collapseText: { ...textStyles.strong, color: colors.brand_base_dark },
});
