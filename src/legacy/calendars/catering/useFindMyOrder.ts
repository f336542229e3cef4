import { useNavigation, useRoute } from '@react-navigation/core';
import { useEffect } from 'react';

import { navigate } from '@/core/navigation/navigation';
import type { LinkedNavigation, LinkedRoute } from '../../focus/useProductScreen';
import type { CateringMeal } from '../../state/catering/cateringRecords';
import { getOfficeToday } from '../officeToday';
import { findUnambiguousMeal, groupMealsByDay } from './cateringDays';

/** Long enough to see the calendar before it is covered. */
const FORWARD_DELAY = 1200;

/** Leads a find-my-order visit on to today's meal, once. `meals` is null unless the screen is showing them. */
export function useFindMyOrder(meals: readonly CateringMeal[] | null): void {
  const navigation = useNavigation<LinkedNavigation>();
  const findMyOrder = useRoute<LinkedRoute>().params?.findMyOrder;

  useEffect(() => {
    if (!findMyOrder || !meals) return undefined;
    const forward = setTimeout(() => {
      navigation.setParams({ findMyOrder: undefined });
      const meal = findUnambiguousMeal(groupMealsByDay(meals), getOfficeToday(meals[0]?.timezone.time_zone));
      if (meal) navigate('MealDetails', { id: meal.id });
    }, FORWARD_DELAY);
    return () => clearTimeout(forward);
  }, [findMyOrder, meals, navigation]);

  // Left over, the wish would open a meal on a much later visit.
  useEffect(() => {
    if (!findMyOrder) return undefined;
    return navigation.addListener('blur', () => navigation.setParams({ findMyOrder: undefined }));
  }, [findMyOrder, navigation]);
}
