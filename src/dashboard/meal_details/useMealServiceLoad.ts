import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import type { MealDetailsRouteParams } from '@/core/navigation/navigation';
import { selectLoadsBySchedule } from '@/dashboard/common/mealDetailsRoute';
import {
  loadMealDetails,
  refreshMealDetailsMealServiceDetails,
} from '@/dashboard/data/meal_details/mealDetailsLoading';
import { selectMealDetails } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { leaveMealDetails } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { hasUnsavedOrder } from '@/dashboard/data/ordering/orderSaving';
import { finishRequests } from '@/dashboard/data/savingRequests';
import { fetchBillingPaymentMethod } from '@/dashboard/state/billing/billingSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useReload } from '@/ui/pages/useReload';

/** Loads the route's meal service and tells when the store holds it. Calls `onNotFound` if there is none. */
export function useMealServiceLoad(query: Partial<MealDetailsRouteParams>, onNotFound: () => void): boolean {
  const dispatch = useV3Dispatch();
  const { date, locationId, mealType, time } = query;
  const useUserSchedule = useV3Selector((state) => selectLoadsBySchedule(state, query));
  const redirectToCalendar = useEffectEvent(onNotFound);
  const key = [date, time, locationId, mealType, useUserSchedule].join();
  // Until this route's load has started, the store holds the service that was shown last.
  const [startedKey, setStartedKey] = useState<string>();

  useEffect(() => {
    if (!date || !locationId || !mealType || !time) return redirectToCalendar();
    let isCurrent = true;
    const load = async () => {
      await finishRequests();
      if (!isCurrent) return;
      const route = { date, locationId, mealType, time, useUserSchedule };
      void dispatch(loadMealDetails({ ...route, redirectToCalendar: () => redirectToCalendar() }));
      setStartedKey(key);
    };
    void dispatch(fetchBillingPaymentMethod());
    void load();
    return () => {
      isCurrent = false;
      dispatch(leaveMealDetails());
    };
  }, [date, dispatch, key, locationId, mealType, time, useUserSchedule]);

  const isLoaded = useV3Selector(
    (state) => key === startedKey && selectMealDetails(state).isLoading === false,
  );
  const isSaving = useV3Selector((state) => hasUnsavedOrder(selectMealDetails(state)));
  useReload(useIsFocused() && isLoaded && !isSaving, () => {
    if (!date || !locationId || !mealType || !time) return;
    const route = { date, locationId, mealType, time, useUserSchedule };
    void dispatch(
      refreshMealDetailsMealServiceDetails({ ...route, redirectToCalendar: onNotFound, withOrders: true }),
    );
  });
  return isLoaded;
}
