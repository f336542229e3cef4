import { useCallback } from 'react';

import { useDishPage } from '@/dashboard/common/dishPage';
import { setUserVendorFavorite } from '@/dashboard/data/calendar/calendarFeedback';
import { setUserVendorFavorite as setUserVendorFavoriteOnMealDetails } from '@/dashboard/data/meal_details/mealDetailsFeedback';
import { selectIsFavoriteLoading } from '@/dashboard/ratings/favoriteOperations';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Dispatch } from '@/dashboard/state/v3State';

/** The heart of the partner who cooks the dish. */
export function useMenuItemCpAndCuisineState(item: MenuItem) {
  const { isMealDetails } = useDishPage();
  const dispatch = useV3Dispatch();
  const markAsFavorite = useCallback(() => {
    dispatch((_, getState) => {
      if (selectIsFavoriteLoading(getState(), isMealDetails)) return;
      const { id: menuItem, mealId, productType, vendor, vendorFavoriteId } = item;
      const change = { mealId, menuItem, productType, vendorFavoriteId, vendorId: vendor.id };
      void dispatch(
        isMealDetails ? setUserVendorFavoriteOnMealDetails(change) : setUserVendorFavorite(change),
      );
    });
  }, [dispatch, isMealDetails, item]);
  return { markAsFavorite };
}
