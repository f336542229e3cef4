import type { DishPage } from '@/dashboard/common/dishPage';
import type { MenuItem } from '@/dashboard/state/records';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';

type Dish = Pick<MenuItem, 'id' | 'itemFavoriteId' | 'mealId' | 'productType'>;

/** Each page saves one heart at a time. */
export const selectIsFavoriteLoading = (state: V3State, page: DishPage): boolean =>
  page.selectFeedback(state).isFavoriteLoading;

/**
 * Changes the heart of a dish. Whether another one is being saved is checked here, because selecting it in the views
 * would redraw all of them.
 */
export const toggleItemFavorite =
  ({ id: menuItem, itemFavoriteId, mealId, productType }: Dish, page: DishPage) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    if (selectIsFavoriteLoading(getState(), page)) return;
    const dish = { mealId, menuItem, productType };
    const result = await dispatch(page.setUserFavorite({ ...dish, itemFavoriteId }));
    if (!page.setUserFavorite.fulfilled.match(result)) return;

    const changed = { ...dish, itemFavoriteId: itemFavoriteId ? null : result.payload.id };
    await dispatch(page.setUserFavoriteState(changed));
  };
