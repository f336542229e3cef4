import { shallowEqual } from 'react-redux';

import {
  selectActiveProductType,
  selectMealDetails,
} from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import {
  selectLmoBannerViewForKey,
  selectLmoBannerVisibleForKey,
} from '@/dashboard/state/overlays/lmoBannerSlice';
import { getMealServiceKey } from '@/dashboard/state/rules/mealServiceKey';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { type DishPage, useDishPage } from './dishPage';

export const useIsMealDetailsPage = () => useDishPage().isMealDetails;

/** Selects from the state of the page that contains the view. */
export function usePageSelector<Selected>(
  select: (state: V3State, page: DishPage) => Selected,
  isEqual?: (one: Selected, other: Selected) => boolean,
): Selected {
  const page = useDishPage();
  return useV3Selector((state) => select(state, page), isEqual);
}

/** True once the meal is delivered or over, except while the user orders last-minute boxes. */
export function selectIsAfterDeliveryView(state: V3State): boolean {
  const { mealsServiceDetails: service } = selectMealDetails(state);
  if (!service?.isDelivered && !service?.isAfterMealAndOrderingClosed) return false;
  const key = getMealServiceKey(service);
  const isOrdering =
    selectActiveProductType(state) === PRODUCT_TYPES.PANTRIO &&
    selectLmoBannerVisibleForKey(state, key) &&
    selectLmoBannerViewForKey(key)(state) === 'ordering';
  return !isOrdering;
}

export const useIsAfterDeliveryView = () => useV3Selector(selectIsAfterDeliveryView);

export const useActiveProductType = () => useV3Selector(selectActiveProductType);

export const useSelectedPageMealServices = () => usePageSelector((state, page) => page.selectServices(state));

/** The whole page's state, which changes with every order. Cards should use `usePageSelector` instead. @public */
export const useOrderingAndMealServiceState = () =>
  usePageSelector((state, page) => {
    const { isPlacingOrderLoading, orderingItem, originalUserOrders, userOrders } =
      page.selectOrdering(state);
    return {
      isMealDetailsPage: page.isMealDetails,
      isPlacingOrderLoading,
      mealRatings: page.selectFeedback(state).mealRatings,
      mealsServices: page.selectServices(state),
      orderingItem,
      originalUserOrders,
      userOrders,
    };
  }, shallowEqual);
