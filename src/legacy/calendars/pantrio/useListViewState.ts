import { useState } from 'react';

import {
  selectCalendarFilters,
  selectCalendarMeals,
  selectCalendarState,
  selectFilteredMeals,
  selectWeekAndDaySelected,
} from '../../state/pantrio/pantrioSelectors';
import { areFiltersActive } from '../../state/pantrio/rules/mealLists';
import { useLegacySelector } from '../../state/store';
import { isUpcomingInterval } from '../intervals';
import { usePantrioToday } from '../officeToday';
import { useCalendarAnalytics } from './useCalendarAnalytics';
import {
  getFirstFutureWeek,
  getStartOfWeeksInRange,
  getWeekExpandMap,
  getWeekKey,
  mapMealsByWeek,
} from './weeks/expansion';

const pickOpen = (weeks: ReturnType<typeof getWeekExpandMap>) =>
  Object.fromEntries(Object.entries(weeks).filter(([, isOpen]) => isOpen));

export function useListViewState() {
  const track = useCalendarAnalytics();
  const today = usePantrioToday();
  const busy = useLegacySelector((state) => selectCalendarState(state).busy);
  const filters = useLegacySelector(selectCalendarFilters);
  const filteredMeals = useLegacySelector(selectFilteredMeals);
  const selectedInterval = useLegacySelector((state) => selectCalendarState(state).selectedInterval);
  const selectedWeek = useLegacySelector((state) => selectWeekAndDaySelected(state, today).week);

  const [weekExpandMap, setWeekExpandMap] = useState(() =>
    getWeekExpandMap(filteredMeals, selectedWeek, today),
  );
  const [last, setLast] = useState({ filteredMeals, filters, selectedWeek, today });
  const isNextDay = last.today !== today;
  if (isNextDay || last.filteredMeals !== filteredMeals || last.selectedWeek !== selectedWeek) {
    setLast({ filteredMeals, filters, selectedWeek, today });
    // A day's toggle forgets the selected week. That must not close the week under the user's finger.
    if (isNextDay || last.filteredMeals !== filteredMeals || selectedWeek) {
      const opened = getWeekExpandMap(filteredMeals, selectedWeek, today);
      // Loaded again in the background, the list stays as the user has folded it, until the next day.
      const isReloaded =
        !busy && last.filters === filters && last.selectedWeek === selectedWeek && !isNextDay;
      if (isReloaded) setWeekExpandMap({ ...opened, ...weekExpandMap });
      // The new day's menus may still be on their way: what is closed for want of them opens when they come.
      else setWeekExpandMap(last.filteredMeals === filteredMeals && isNextDay ? pickOpen(opened) : opened);
    }
  }

  const currentWeekKey = getWeekKey(today);
  const weekStarts = getStartOfWeeksInRange(selectedInterval.start, selectedInterval.end).filter(
    (week) => week >= currentWeekKey || !isUpcomingInterval(selectedInterval),
  );
  const areThereMealsForInterval = useLegacySelector((state) =>
    selectCalendarMeals(state).some((meal) => weekStarts.includes(meal.startOfWeekDate)),
  );
  const firstFutureWeek = getFirstFutureWeek(filteredMeals, today);
  return {
    areThereMealsForInterval,
    busy,
    currentWeekKey,
    mealsByWeek: mapMealsByWeek(filteredMeals),
    nextWeekKey: firstFutureWeek === currentWeekKey ? undefined : firstFutureWeek,
    shouldHideEmptyWeeks: filters.onlyWeeksWithMeals || areFiltersActive(filters),
    weekExpandMap,
    weekStarts,
    handleWeekExpandToggle: (week: string) => setWeekExpandMap((map) => ({ ...map, [week]: !map[week] })),
    handleCollapseAllWeeks: () => {
      track('calendarCollapsedAllClicked');
      // A week without an entry would open with the next load.
      setWeekExpandMap(Object.fromEntries(weekStarts.map((week) => [week, false])));
    },
  };
}
