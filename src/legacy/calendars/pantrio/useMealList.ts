import { useIsFocused, useNavigation } from '@react-navigation/core';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { noteChangeUnderFinger } from '@/ui/doubleTaps';
import { setWeekAndDaySelected } from '../../state/pantrio/calendar/mealListSlice';
import { selectCalendarMeals, selectCalendarState } from '../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { measureInList } from '../../useScrollToElement';
import { createCardTracker } from './card/cardTracker';
import type { MealList } from './card/mealListContext';
import { useCalendarAnalytics } from './useCalendarAnalytics';

/** Leaves the headers of the meal's day and type in sight. */
const ROOM_ABOVE_MEAL = 200;

/**
 * Opens meals, and scrolls: to the focused meal's day once after a load, before the list is seen, and to an opened meal
 * on the way back from it.
 */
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
  const focusedDay = useRef<View>(null);
  const [isInPlace, setIsInPlace] = useState(false);
  if (isInPlace && meals.length === 0) setIsInPlace(false);
  const openedMealId = useRef<number>(undefined);
  /** The day on which the list was last in sight. */
  const seenOn = useRef<string>(undefined);

  const scroll = useEffectEvent(() => {
    const today = getToday(DATE_FORMATS.YYYYMMDD);
    const opened = cards.getView(openedMealId.current);
    const focused = cards.getView(meals.find((meal) => meal.focused)?.id);
    const isStart = seenOn.current !== today && shouldScrollToMeal;
    seenOn.current = today;
    openedMealId.current = undefined;

    const measure = (view: View, report: (top: number) => void) =>
      measureInList(scrollView.current, view, report);
    const scrollTo = (y: number) => {
      scrollView.current?.scrollTo({ animated: false, y: Math.max(0, y) });
      // On a new day the list moves while it is in sight.
      noteChangeUnderFinger();
    };
    // A phone learns the list's new height a frame later, and would stop at the old one.
    requestAnimationFrame(() => {
      const day = focusedDay.current;
      if (opened) measure(opened, (top) => scrollTo(top - ROOM_ABOVE_MEAL));
      else if (isStart && focused && day) {
        // The day before stays out of sight.
        measure(focused, (top) =>
          measure(day, (dayTop) => scrollTo(Math.max(dayTop, top - ROOM_ABOVE_MEAL))),
        );
      }
      // A browser measures after this frame.
      requestAnimationFrame(() => setIsInPlace(true));
    });
  });
  useEffect(() => {
    // A load in the background leaves no gap between two lists, and the user where they have scrolled.
    if (meals.length === 0) seenOn.current = undefined;
    else if (isFocused) scroll();
  }, [isFocused, meals]);

  const mealList: MealList = {
    cards,
    focusedDay,
    openMeal: (meal) => {
      if (!navigation.isFocused()) return;
      track('menuFromCalendarPage');
      navigate('PantrioMealDetails', { mealId: meal.id });
      dispatch(setWeekAndDaySelected({ week: meal.startOfWeekDate, day: meal.mealDate }));
      openedMealId.current = meal.id;
    },
  };
  return { isInPlace: isInPlace || meals.length === 0, mealList, scrollView };
}
