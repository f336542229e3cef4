import { createOnce } from '@/core/http/lostAnswers';
import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import type { MenuItem, ProductType, Vendor } from '@/dashboard/state/records';
import { selectCookies, selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';
import type { WeeklyViewCalendarState } from '../calendar/weeklyViewCalendarSlice';
import {
  changeDishes,
  getCalendarDishes,
  getMealDetailsDishes,
  type CalendarDishes,
  type MealDetailsDishes,
} from '../meals/dishLists';
import { deleteUserFavorite, getWeeklyMealServices, postUserFavorite } from '../meals/mealServicesApi';
import { isFulfilled, isPending, isRejected, type OperationResult } from '../operationResults';
import { getRatingsForMeals } from './ratingsApi';

/**
 * The hearts of dishes and of culinary partners. A change shows at once and is undone when the server refuses it. The
 * same heart can appear in several places, and each needs the favourite's id: without it, a second favourite would be
 * created.
 */

interface HeartArgument {
  itemFavoriteId?: number | null;
  mealId?: number | null;
  menuItem?: number | null;
  vendorFavoriteId?: number | null;
  vendorId?: number | null;
}

/** The menus of a partner tell its heart, so one of the services on the screen is asked for again. */
async function findVendorFavorite(state: V3State, vendorId: number): Promise<number | null | undefined> {
  const { calendar, mealDetails, weeklyViewCalendar } = state.dashboard;
  const service = [
    ...calendar.mealsServices,
    ...(mealDetails.mealsServiceDetails ? [mealDetails.mealsServiceDetails] : []),
    ...Object.values(weeklyViewCalendar.weeklyMealServices.data).flat(),
  ].find(({ mealVendors }) => mealVendors.some(({ id }) => id === vendorId));
  if (!service) return null;
  const { locationId, time, timezone } = service;
  const date = formatDateWithTimezone({
    date: time,
    format: DATE_FORMATS.YYYYMMDD,
    timezoneValue: timezone,
  });
  const { mealsServices } = await getWeeklyMealServices({
    assignedLocations: selectUserCompanyInfoAssignedLocations(state),
    cookies: selectCookies(state),
    endDate: date,
    locationId,
    startDate: date,
  });
  return mealsServices.flatMap(({ meals }) => meals).find(({ vendor }) => vendor?.id === vendorId)
    ?.vendorFavoriteId;
}

async function findItemFavorite(state: V3State, { mealId, menuItem }: HeartArgument) {
  if (!mealId) return null;
  const [rating] = await getRatingsForMeals({ cookies: selectCookies(state), mealIds: [mealId] });
  return rating?.items.find((item) => item.menuItem === menuItem)?.itemFavoriteId;
}

/** The request of every heart's operation: deletes an existing favourite, otherwise creates one. */
export function setUserFavoritePayloadCreator(
  heart: HeartArgument,
  { getState }: { getState: () => V3State },
): Promise<{ id: number }> {
  const { itemFavoriteId, mealId, menuItem, vendorFavoriteId, vendorId } = heart;
  const state = getState();
  const cookies = selectCookies(state);
  const existing = itemFavoriteId || vendorFavoriteId;
  if (existing) return deleteUserFavorite({ cookies, id: existing });
  return createOnce({
    key: vendorId ? `partner's heart ${vendorId}` : `dish's heart ${menuItem}`,
    create: () => postUserFavorite({ cookies, mealId, menuItem, vendorId }),
    find: async () => {
      const id = await (vendorId ? findVendorFavorite(state, vendorId) : findItemFavorite(state, heart));
      return id ? { id } : null;
    },
    change: async (favorite) => favorite,
  });
}

type HeartResult<Argument> = OperationResult<Argument, { id: number }>;

interface Favorite {
  id: number | null;
  isFavorite: boolean;
}

/** What a heart shows after each step. The favourite's id is known once the server has created it. */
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
  /** Passed by the heart of a dish's card, not by that of a page. */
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
