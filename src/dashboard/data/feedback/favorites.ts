import type { MenuItem, ProductType, Vendor } from '@/dashboard/state/records';
import { selectCookies } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';
import type { WeeklyViewCalendarState } from '../calendar/weeklyViewCalendarSlice';
import {
  changeDishes,
  getCalendarDishes,
  getMealDetailsDishes,
  type CalendarDishes,
  type MealDetailsDishes,
} from '../meals/dishLists';
import { deleteUserFavorite, postUserFavorite } from '../meals/mealServicesApi';
import { isFulfilled, isPending, isRejected, type OperationResult } from '../operationResults';

/**
 * Hearts change at once, and change back when the backend refuses. Every place that shows a heart needs the favourite's
 * id, or the next tap would create a second one.
 */

interface HeartArgument {
  itemFavoriteId?: number | null;
  mealId?: number | null;
  menuItem?: number | null;
  vendorFavoriteId?: number | null;
  vendorId?: number | null;
}

/** The request of every heart's operation: deletes an existing favourite, otherwise creates one. */
export function setUserFavoritePayloadCreator(
  { itemFavoriteId, mealId, menuItem, vendorFavoriteId, vendorId }: HeartArgument,
  { getState }: { getState: () => V3State },
): Promise<{ id: number }> {
  const cookies = selectCookies(getState());
  const existing = itemFavoriteId || vendorFavoriteId;
  return existing
    ? deleteUserFavorite({ cookies, id: existing })
    : postUserFavorite({ cookies, mealId, menuItem, vendorId });
}

type HeartResult<Argument> = OperationResult<Argument, { id: number }>;

interface Favorite {
  id: number | null;
  isFavorite: boolean;
}

/** What a heart shows after each step. The favourite's id is known once the backend has created it. */
export function getFavorite(result: HeartResult<unknown>, existingId: number | null | undefined): Favorite {
  const isWanted = isRejected(result) ? Boolean(existingId) : !existingId;
  if (!isWanted) return { id: null, isFavorite: false };
  return { id: isFulfilled(result) ? result.payload.id : (existingId ?? null), isFavorite: true };
}

export function setItemFavorite(dishes: MenuItem[][], menuItem: number, { id, isFavorite }: Favorite): void {
  changeDishes(
    dishes,
    (dish) => dish.id === menuItem,
    (dish) => {
      dish.itemFavoriteId = id;
      dish.isFavorite = isFavorite;
    },
  );
}

export interface ItemFavoriteArgument {
  itemFavoriteId?: number | null;
  mealId: number;
  menuItem: number;
  productType?: ProductType;
}

interface FavoriteState {
  isFavoriteLoading: boolean;
}

const updateItemFavorite = (
  state: FavoriteState,
  dishes: MenuItem[][],
  result: HeartResult<ItemFavoriteArgument>,
) => {
  const { itemFavoriteId, menuItem } = result.meta.arg;
  state.isFavoriteLoading = isPending(result);
  setItemFavorite(dishes, menuItem, getFavorite(result, itemFavoriteId));
};

export const onItemFavorite = (
  state: FavoriteState & CalendarDishes,
  result: HeartResult<ItemFavoriteArgument>,
) => updateItemFavorite(state, getCalendarDishes(state), result);

export const onItemFavoriteForMealDetails = (
  state: FavoriteState & MealDetailsDishes,
  result: HeartResult<ItemFavoriteArgument>,
) => updateItemFavorite(state, getMealDetailsDishes(state), result);

export interface FavoriteVendor extends Vendor {
  isFavorite: boolean;
  vendorFavoriteId?: number | null;
}

export interface VendorFavoriteArgument {
  /** Only the heart on a dish's card passes it. */
  mealId?: number;
  menuItem?: number;
  productType?: ProductType | null;
  vendorFavoriteId?: number | null;
  vendorId: number;
}

/** `vendors` are the page's records of its partners, in addition to those in its dishes. */
export function onVendorFavorite(
  state: FavoriteState,
  dishes: MenuItem[][],
  vendors: FavoriteVendor[],
  result: HeartResult<VendorFavoriteArgument>,
): void {
  const { vendorFavoriteId, vendorId } = result.meta.arg;
  const { id, isFavorite } = getFavorite(result, vendorFavoriteId);
  state.isFavoriteLoading = isPending(result);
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

/** A partner can cook on several days. All of its hearts wait for the answer and change together. */
export function handleSetUserVendorFavoriteWeeklyView(
  { loadingWeeklyVendorFavorites, weeklyMealServices }: WeeklyViewCalendarState,
  result: HeartResult<VendorFavoriteArgument>,
): void {
  const { vendorFavoriteId, vendorId } = result.meta.arg;
  const isOfVendor = (vendor: Vendor) => vendor.id === vendorId;
  const services = Object.values(weeklyMealServices.data).flat();
  const meals = services.flatMap((service) => service.meals).filter(({ vendor }) => isOfVendor(vendor));
  for (const { id } of meals) {
    if (isPending(result)) loadingWeeklyVendorFavorites[id] = true;
    else delete loadingWeeklyVendorFavorites[id];
  }
  if (!isFulfilled(result)) return;

  const { id, isFavorite } = getFavorite(result, vendorFavoriteId);
  for (const meal of meals) meal.vendorFavoriteId = id;
  for (const vendor of services.flatMap(({ mealVendors }) => mealVendors).filter(isOfVendor)) {
    Object.assign(vendor, { isFavorite, vendorFavoriteId: id });
  }
}
