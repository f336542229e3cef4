import { setUserFavorite, setUserFavoriteStateOnCalendar } from '@/dashboard/data/calendar/calendarFeedback';
import { selectCalendar } from '@/dashboard/data/calendar/calendarSelectors';
import {
  setUserFavorite as setUserFavoriteOnMealDetails,
  setUserFavoriteStateOnMealDetails,
} from '@/dashboard/data/meal_details/mealDetailsFeedback';
import { selectMealDetails } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';

type Dish = Pick<MenuItem, 'id' | 'itemFavoriteId' | 'mealId' | 'productType'>;

/** Each page saves one heart at a time. */
export const selectIsFavoriteLoading = (state: V3State, isMealDetails: boolean): boolean =>
  (isMealDetails ? selectMealDetails(state) : selectCalendar(state)).isFavoriteLoading;

const getFavoriteOperations = (isMealDetails: boolean) => ({
  setUserFavorite: isMealDetails ? setUserFavoriteOnMealDetails : setUserFavorite,
  setUserFavoriteState: isMealDetails ? setUserFavoriteStateOnMealDetails : setUserFavoriteStateOnCalendar,
});

/** The page's operations on hearts, for views that add steps of their own. Cards use `toggleItemFavorite`. */
export function useDynamicThunkActionsForUserFavorite(isMealDetails: boolean) {
  const isFavoriteLoading = useV3Selector((state) => selectIsFavoriteLoading(state, isMealDetails));
  return { ...getFavoriteOperations(isMealDetails), isFavoriteLoading };
}

/**
 * Changes the heart of a dish. Whether another one is being saved is checked here, because selecting it in the views
 * would redraw all of them.
 */
export const toggleItemFavorite =
  ({ id: menuItem, itemFavoriteId, mealId, productType }: Dish, isMealDetails: boolean) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    if (selectIsFavoriteLoading(getState(), isMealDetails)) return;
    const dish = { mealId, menuItem, productType };
    const { setUserFavorite: set, setUserFavoriteState } = getFavoriteOperations(isMealDetails);
    const result = await dispatch(set({ ...dish, itemFavoriteId }));
    if (!set.fulfilled.match(result)) return;

    const changed = { ...dish, itemFavoriteId: itemFavoriteId ? null : result.payload.id };
    await dispatch(setUserFavoriteState(changed));
  };
