/*
 * Turns the state from useListViewState into the calendar's content: a loading sign, or the filter
 * bar, the weeks and a text if no week is left.
 */
import { StyleSheet } from 'react-native';

import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { fontFamilies } from '@/ui/theme/theme';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { Filter } from './Filter';
import { useListViewState } from './useListViewState';
import { WeeklyMeals } from './weeks/WeeklyMeals';

/**
 * One shared array, so a week without meals gets the same reference at each render.
 */
const NO_MEALS: PantrioMeal[] = [];

export function CalendarBody() {
  const list = useListViewState();
  if (list.busy) return <Loading />;
  // A week without meals stays unless empty weeks are hidden: of three weeks with meals only in
  // the second, one or three remain.
  const weeks = list.weekStarts.filter((week) => list.mealsByWeek.has(week) || !list.shouldHideEmptyWeeks);
  // The filter bar depends on the interval's meals, not on the weeks left, so a user whose filters
  // hide everything can still change them.
  return (
    <>
      {list.areThereMealsForInterval && <Filter handleCollapseAllWeeks={list.handleCollapseAllWeeks} />}
      {weeks.map((week) => (
        <WeeklyMeals
          isCurrentWeek={week === list.currentWeekKey}
          isExpanded={Boolean(list.weekExpandMap[week])}
          isNextWeek={week === list.nextWeekKey}
          key={week}
          meals={list.mealsByWeek.get(week) ?? NO_MEALS}
          onExpandToggle={list.handleWeekExpandToggle}
          week={week}
        />
      ))}
      {weeks.length === 0 && (
        <Text style={styles.empty}>
          {list.areThereMealsForInterval
            ? 'No meals matching selected filters.'
            : 'No meals in the selected date range.'}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  empty: {
    color: colors.medium_slate,
    fontFamily: fontFamilies.MetricSemiboldItalic,
    fontSize: fontSizes.default,
    marginTop: 48,
    textAlign: 'center',
  },
});
