import type { MenuItem, Vendor } from '../state/records';
import { changeDishes } from './dishLists';
import {
  changeRatedItem,
  confirmItemFeedback,
  endItemRequest,
  isFulfilled,
  isPending,
  startItemRequest,
  type DishFeedbackState,
  type Favorite,
  type ItemFavoriteArgument,
  type OperationResult,
} from './feedbackReducers';
import type { ItemFeedback } from './feedbackRecords';

/** What the calendar and the meal details page do alike with hearts and with all dishes liked at once. */

export interface FavoriteVendor extends Vendor {
  isFavorite: boolean;
  vendorFavoriteId?: number | null;
}

/** A partner's heart is one and the same on every menu: one without the id would be made a second time. */
export function setVendorFavorite(
  dishes: MenuItem[][],
  vendors: FavoriteVendor[],
  vendorId: number,
  { id, isFavorite }: Favorite,
): void {
  changeDishes(
    dishes,
    ({ vendor }) => vendor.id === vendorId,
    (dish) => {
      dish.vendor.isFavorite = isFavorite;
      dish.vendorFavoriteId = id;
    },
  );
  for (const vendor of vendors) {
    if (vendor.id === vendorId) Object.assign(vendor, { isFavorite, vendorFavoriteId: id });
  }
}

/** After a heart has changed, what the server keeps of the dish is read again. */
export function onFavoriteState(
  state: DishFeedbackState,
  dishes: MenuItem[][],
  result: OperationResult<ItemFavoriteArgument, ItemFeedback | undefined>,
): void {
  const { arg, requestId } = result.meta;
  if (isPending(result)) {
    startItemRequest(state, arg, requestId);
    return;
  }
  if (!endItemRequest(state, arg, result.meta) || !isFulfilled(result)) return;
  const { itemFavoriteId = null } = arg;
  changeRatedItem(state, arg, (item) => Object.assign(item, result.payload, { itemFavoriteId }));
  if (result.payload) confirmItemFeedback(state, dishes, arg, result.payload);
}

export function showLikedItems(state: DishFeedbackState, dishes: MenuItem[][], liked: ItemFeedback[]): void {
  for (const { id, isPositive, menuItem, reasons, scheduledMeal, userFeedbackComment } of liked) {
    const dish = { mealId: scheduledMeal, menuItem };
    const feedback = { id, isPositive, reasons, userFeedbackComment };
    confirmItemFeedback(state, dishes, dish, feedback);
    changeRatedItem(state, dish, (item) => Object.assign(item, feedback));
  }
}
