import { useState } from 'react';
import { shallowEqual } from 'react-redux';

import { setWeekAndDaySelected } from '../../../state/pantrio/calendar/mealListSlice';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { selectCalendarState } from '../../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../../state/store';
import { usePantrioToday } from '../../officeToday';
import { getDaysExpanded, mapMealsByDay } from './expansion';

export interface WeekOfMeals {
  meals: PantrioMeal[];
  isCurrentWeek: boolean;
  /** Whether this week has the next meal and isn't the current week. */
  isNextWeek: boolean;
}

/** The days of an open week. Their states last until the week closes. */
export function useMealsState({ meals, isCurrentWeek, isNextWeek }: WeekOfMeals) {
  const dispatch = useLegacyDispatch();
  const today = usePantrioToday();
  const selectedDay = useLegacySelector((state) => selectCalendarState(state).weekAndDaySelected.day);
  const week = { meals, isCurrentWeek, isNextWeek, selectedDay, today };
  const [daysExpanded, setDaysExpanded] = useState(() => getDaysExpanded(week));
  const [lastWeek, setLastWeek] = useState(week);
  if (!shallowEqual(week, lastWeek)) {
    setLastWeek(week);
    setDaysExpanded(getDaysExpanded(week, daysExpanded));
  }
  return {
    daysExpanded,
    mealsByDay: mapMealsByDay(meals),
    handleDayExpandToggle: (day: string) => {
      dispatch(setWeekAndDaySelected());
      setDaysExpanded((days) => ({ ...days, [day]: !days[day] }));
    },
  };
}
