import { useDishPage } from '@/dashboard/common/dishPage';
import { selectIsFavoriteLoading } from '@/dashboard/ratings/favoriteOperations';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { triggerVibration } from '@/ui/haptics';

/** The heart of the partner who cooks the dish. */
export function useMenuItemCpAndCuisineState(item: MenuItem) {
  const page = useDishPage();
  const dispatch = useV3Dispatch();
  const markAsFavorite = () => {
    triggerVibration();
    dispatch((_, getState) => {
      if (selectIsFavoriteLoading(getState(), page)) return;
      const { id: menuItem, mealId, productType, vendor, vendorFavoriteId } = item;
      const change = { mealId, menuItem, productType, vendorFavoriteId, vendorId: vendor.id };
      void dispatch(page.setUserVendorFavorite(change));
    });
  };
  return { markAsFavorite };
}
