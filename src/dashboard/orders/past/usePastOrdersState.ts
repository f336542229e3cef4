import { useNavigation } from '@react-navigation/native';

import type { MonthYearOption } from '@/core/values/dates';
import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import {
  type PastOrdersState,
  selectPastOrders,
  setSelectedMonthYear,
} from '@/dashboard/data/orders/pastOrdersSlice';
import type { Face } from '@/dashboard/ratings/meal_experience/mealExperienceRules';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useIsMounted } from '@/ui/useIsMounted';
import { loadPastOrders } from '../listLoading';
import { useFetchPageData } from '../useFetchPageData';
import { openQuickRateModalOn, ratePastMeal } from './pastFaces';

/** Ignores changed faces, because each card selects its own. */
const isSameList = (one: PastOrdersState, other: PastOrdersState) =>
  one.mealsLoadId === other.mealsLoadId &&
  one.hasFailed === other.hasFailed &&
  one.isLoading === other.isLoading &&
  one.selectedMonthYear === other.selectedMonthYear;

export function usePastOrdersState() {
  const dispatch = useV3Dispatch();
  const navigation = useNavigation();
  const { hasFailed, isLoading, meals, selectedMonthYear } = useV3Selector(selectPastOrders, isSameList);
  useFetchPageData(loadPastOrders(), selectedMonthYear);

  const isMounted = useIsMounted();
  const rateMeal = async (meal: MealFeedback, face: Face) => {
    const isSaved = await dispatch(ratePastMeal(meal.meal, face));
    // Don't open the drawer if the user has left this screen during the save.
    if (isSaved && isMounted() && navigation.isFocused()) dispatch(openQuickRateModalOn(meal));
  };

  return {
    hasFailed,
    isLoading,
    meals,
    rateMeal,
    refreshData: () => void dispatch(loadPastOrders()),
    selectedMonthYear,
    selectMonth: (month: MonthYearOption) => dispatch(setSelectedMonthYear(month)),
  };
}
