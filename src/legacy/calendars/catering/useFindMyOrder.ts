import { useNavigation, useRoute } from '@react-navigation/core';
import { useEffect } from 'react';

import { navigate } from '@/core/navigation/navigation';
import type { LinkedNavigation, LinkedRoute } from '../../focus/useProductScreen';
import type { CateringMeal } from '../../state/catering/cateringRecords';
import { getOfficeToday } from '../officeToday';
import { findUnambiguousMeal, groupMealsByDay } from './cateringDays';

/** Shows the calendar for a moment before the meal opens. */
const FORWARD_DELAY = 1200;

/** After a find-my-order link, opens today's meal once. `meals` is null unless this screen shows them. */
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

  // Remove the parameter when the user leaves, or it would open a meal on a later visit.
  useEffect(() => {
    if (!findMyOrder) return undefined;
    return navigation.addListener('blur', () => navigation.setParams({ findMyOrder: undefined }));
  }, [findMyOrder, navigation]);
}
