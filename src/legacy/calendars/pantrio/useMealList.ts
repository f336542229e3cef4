import { useIsFocused, useNavigation } from '@react-navigation/core';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { setWeekAndDaySelected } from '../../state/pantrio/calendar/mealListSlice';
import { selectCalendarMeals, selectCalendarState } from '../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { measureInList } from '../../useScrollToElement';
import { createCardTracker } from './card/cardTracker';
import type { MealList } from './card/mealListContext';
import { useCalendarAnalytics } from './useCalendarAnalytics';

/** Leaves the headers of the meal's day and type in sight. */
const ROOM_ABOVE_MEAL = 200;

/** Opens meals, and scrolls: to the focused meal once after a load, and to an opened meal on the way back from it. */
export function useMealList() {
  const dispatch = useLegacyDispatch();
  const navigation = useNavigation();
  const track = useCalendarAnalytics();
  const isFocused = useIsFocused();
  const meals = useLegacySelector(selectCalendarMeals);
  const shouldScrollToMeal = useLegacySelector((state) => selectCalendarState(state).shouldScrollToMeal);
  const [{ cards, scrollView }] = useState(() => {
    const list: { current: ScrollView | null } = { current: null };
    return { cards: createCardTracker(list), scrollView: list };
  });
  const openedMealId = useRef<number>(undefined);
  /** The day on which the list was last in sight. */
  const seenOn = useRef<string>(undefined);

  const scroll = useEffectEvent(() => {
    const today = getToday(DATE_FORMATS.YYYYMMDD);
    const opened = cards.getView(openedMealId.current);
    const focused = cards.getView(meals.find((meal) => meal.focused)?.id);
    const view = opened ?? (seenOn.current !== today && shouldScrollToMeal ? focused : undefined);
    seenOn.current = today;
    openedMealId.current = undefined;
    if (!view) return;
    // A phone learns the list's new height a frame later, and would stop at the old one.
    requestAnimationFrame(() =>
      measureInList(scrollView.current, view, (top) =>
        scrollView.current?.scrollTo({ animated: !opened, y: Math.max(0, top - ROOM_ABOVE_MEAL) }),
      ),
    );
  });
  useEffect(() => {
    // A load in the background leaves no gap between two lists, and the user where they have scrolled.
    if (meals.length === 0) seenOn.current = undefined;
    else if (isFocused) scroll();
  }, [isFocused, meals]);

  const mealList: MealList = {
    cards,
    openMeal: (meal) => {
      if (!navigation.isFocused()) return;
      track('menuFromCalendarPage');
      navigate('PantrioMealDetails', { mealId: meal.id });
      dispatch(setWeekAndDaySelected({ week: meal.startOfWeekDate, day: meal.mealDate }));
      openedMealId.current = meal.id;
    },
  };
  return { mealList, scrollView };
}
