import { useState } from 'react';

import {
  selectCalendarFilters,
  selectCalendarMeals,
  selectCalendarState,
  selectFilteredMeals,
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

/** What the user has expanded or collapsed. It is reset when the list loads or is filtered. */
interface Folding {
  list: string;
  /** The weeks that the user has changed since. */
  toggled: Partial<Record<string, boolean>>;
  /** The week of the meal that the user has just left. */
  week: string | null;
}

export function useListViewState() {
  const track = useCalendarAnalytics();
  const today = usePantrioToday();
  const busy = useLegacySelector((state) => selectCalendarState(state).busy);
  const filters = useLegacySelector(selectCalendarFilters);
  const filteredMeals = useLegacySelector(selectFilteredMeals);
  const selectedInterval = useLegacySelector((state) => selectCalendarState(state).selectedInterval);
  const selectedWeek = useLegacySelector((state) => selectCalendarState(state).weekAndDaySelected.week);

  const list = JSON.stringify([busy, filters]);
  const [folding, setFolding] = useState<Folding>({ list, toggled: {}, week: selectedWeek });
  // Opening or closing a day clears `selectedWeek`. That must not collapse the week that the user is looking at.
  if (folding.list !== list || (selectedWeek && folding.week !== selectedWeek))
    setFolding({ list, toggled: {}, week: selectedWeek });
  const weekExpandMap = { ...getWeekExpandMap(filteredMeals, folding.week, today), ...folding.toggled };
  const toggle = (weeks: Folding['toggled']) =>
    setFolding({ ...folding, toggled: { ...folding.toggled, ...weeks } });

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
    handleWeekExpandToggle: (week: string) => toggle({ [week]: !weekExpandMap[week] }),
    handleCollapseAllWeeks: () => {
      track('calendarCollapsedAllClicked');
      toggle(Object.fromEntries(weekStarts.map((week) => [week, false])));
    },
  };
}
