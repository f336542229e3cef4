import { useIsFocused, useNavigation } from '@react-navigation/core';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { setWeekAndDaySelected } from '../../state/pantrio/calendar/mealListSlice';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { selectCalendarMeals, selectCalendarState } from '../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { measureInList } from '../../useScrollToElement';
import { createCardTracker } from './card/cardTracker';
import type { MealList } from './card/mealListContext';
import { useCalendarAnalytics } from './useCalendarAnalytics';

/** Space above the meal, so that the headers of its day and meal type stay visible. */
const ROOM_ABOVE_MEAL = 200;

/**
 * Opens meals, and scrolls the list in two cases: after a load to the day of the focused meal, before the list becomes
 * visible, and after a visit to a meal back to that meal.
 */
export function useMealList() {
  const dispatch = useLegacyDispatch();
  const navigation = useNavigation();
  const track = useCalendarAnalytics();
  const isFocused = useIsFocused();
  const meals = useLegacySelector(selectCalendarMeals);
  const shouldScrollToMeal = useLegacySelector((state) => selectCalendarState(state).shouldScrollToMeal);
  const [{ cards, days, scrollView }] = useState(() => {
    const list: { current: ScrollView | null } = { current: null };
    return { cards: createCardTracker(list), days: new Map<string, View>(), scrollView: list };
  });
  const [isInPlace, setIsInPlace] = useState(false);
  if (isInPlace && meals.length === 0) setIsInPlace(false);
  const openedMealId = useRef<number>(undefined);
  /** Whether the user has seen the list since it was last empty. */
  const isSeen = useRef(false);

  const showMeal = ({ id, mealDate }: PantrioMeal) => {
    const [card, day] = [cards.getView(id), days.get(mealDate)];
    if (!card || !day) return;
    measureInList(scrollView.current, card, (top) =>
      measureInList(scrollView.current, day, (dayTop) => {
        // Don't scroll so far that the day before becomes visible.
        scrollView.current?.scrollTo({ animated: false, y: Math.max(dayTop, top - ROOM_ABOVE_MEAL) });
      }),
    );
  };
  const scroll = useEffectEvent(() => {
    const opened = meals.find((meal) => meal.id === openedMealId.current);
    const isStart = !isSeen.current && shouldScrollToMeal;
    const meal = opened ?? (isStart ? meals.find((other) => other.focused) : undefined);
    isSeen.current = true;
    openedMealId.current = undefined;
    // A phone knows the list's new height only a frame later. Before that, it would stop scrolling at the old end.
    requestAnimationFrame(() => {
      if (meal) showMeal(meal);
      // A browser measures after this frame.
      requestAnimationFrame(() => setIsInPlace(true));
    });
  });
  useEffect(() => {
    // A load empties the list, and the next one scrolls again. A load in the background doesn't, so the user's scroll
    // position stays.
    if (meals.length === 0) isSeen.current = false;
    else if (isFocused) scroll();
  }, [isFocused, meals]);

  const mealList: MealList = {
    cards,
    days,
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
