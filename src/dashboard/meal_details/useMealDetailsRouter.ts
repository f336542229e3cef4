import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect } from 'react';

import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import { type DashboardRoutes, type MealDetailsRouteParams, PAGE_NAME } from '@/core/navigation/navigation';
import type { NeighbouringService } from '@/dashboard/data/meal_details/mealDetailsFormatters';

/** The route's side of the page. A link may leave out any parameter. */
export function useMealDetailsRouter() {
  const navigation = useNavigation<NativeStackNavigationProp<DashboardRoutes, 'Meal Details'>>();
  const { params } = useRoute<RouteProp<DashboardRoutes, 'Meal Details'>>();
  const query: Partial<MealDetailsRouteParams> = params ?? {};
  useEffect(() => void resetDeeplinkObj(), [params]);
  return {
    changeMealService: ({ date, locationId, mealType, time }: NeighbouringService) =>
      navigation.setParams({ date, locationId, mealType, time }),
    query,
    /** Closes the page. If a link has opened it without a screen below, replaces it with the calendar. */
    redirectToCalendar: () => {
      if (!navigation.isFocused()) return;
      if (navigation.canGoBack()) navigation.goBack();
      else navigation.dispatch(StackActions.replace('Tabs', { screen: PAGE_NAME.calendar }));
    },
  };
}
