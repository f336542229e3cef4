import { useNavigation } from '@react-navigation/native';

import { PAGE_NAME } from '@/core/navigation/navigation';
import { BACK_TO_PAGE_OPTIONS } from '@/dashboard/common/backLinks';
import { getMealDetailsParams } from '@/dashboard/common/mealDetailsRoute';

interface OrderedMeal {
  locationId: number;
  mealTime: string;
  mealType: string;
  timezone: string;
}

/** Opens the details of an order's meal service, with the way back to the Orders tab. */
export function useGotoMealDetailsPage() {
  const navigation = useNavigation();
  return ({ locationId, mealTime, mealType, timezone }: OrderedMeal) =>
    navigation.navigate(PAGE_NAME.mealDetails, {
      ...getMealDetailsParams({ locationId, mealType, time: mealTime, timezone }),
      previousScreenName: BACK_TO_PAGE_OPTIONS.orders,
    });
}
