import type { SerializedError } from '@reduxjs/toolkit';

import type { MenuItem, ProductType, UserItemFeedback } from '../state/records';
import { selectCookies } from '../state/userSelectors';
import type { V3State } from '../state/v3State';
import {
  changeDishes,
  getCalendarDishes,
  getMealDetailsDishes,
  type CalendarDishes,
  type MealDetailsDishes,
} from './dishLists';
import type { ItemFeedback, ItemFeedbackPayload, MealFeedback } from './feedbackRecords';
import { deleteUserFavorite, postUserFavorite } from './mealServicesApi';
import type { WeeklyViewCalendarState } from './weeklyViewCalendarSlice';

/**
 * Thumbs and hearts show at once and are taken back when the server refuses them. An answer is written into the dishes
 * that the page holds when it arrives.
 */

/** What the calendar and the meal details page keep in the same way. */
export interface DishFeedbackState {
  /** Menu item id -> the running requests about its feedback, oldest first. Without any there is no entry. */
  itemsCurrentlyRated: Record<number, { mealId: number; requestId: string }[]>;
  /** What the server was last known to hold, by meal and menu item: a refused save goes back to it. */
  confirmedItemFeedback: Record<string, UserItemFeedback | null | undefined>;
  isFavoriteLoading: boolean;
  mealRatings: { data: MealFeedback[] };
}

/** What an operation reports when it starts and when it ends. */
export type OperationResult<Argument, Answer> =
  | { meta: { arg: Argument; requestId: string; requestStatus: 'pending' } }
  | { meta: { arg: Argument; requestId: string; requestStatus: 'fulfilled' }; payload: Answer }
  | {
      meta: { aborted?: boolean; arg: Argument; requestId: string; requestStatus: 'rejected' };
      error: SerializedError;
    };

export const isPending = ({ meta }: OperationResult<unknown, unknown>) => meta.requestStatus === 'pending';

export const isFulfilled = <Argument, Answer>(
  result: OperationResult<Argument, Answer>,
): result is Extract<OperationResult<Argument, Answer>, { payload: Answer }> =>
  result.meta.requestStatus === 'fulfilled';

export const isRejected = <Argument, Answer>(
  result: OperationResult<Argument, Answer>,
): result is Extract<OperationResult<Argument, Answer>, { error: SerializedError }> =>
  result.meta.requestStatus === 'rejected';

interface DishOfMeal {
  mealId: number;
  menuItem: number;
}

const isDish =
  ({ mealId, menuItem }: DishOfMeal) =>
  (dish: MenuItem) =>
    dish.id === menuItem && dish.mealId === mealId;

const keyOf = ({ mealId, menuItem }: DishOfMeal) => `${mealId}_${menuItem}`;

/** The newest of the dish's running requests decides what it shows; once they have ended, the server does. */
function showConfirmedFeedback(state: DishFeedbackState, dishes: MenuItem[][], dish: DishOfMeal): void {
  const isRunning = state.itemsCurrentlyRated[dish.menuItem]?.some(({ mealId }) => mealId === dish.mealId);
  const key = keyOf(dish);
  if (isRunning || !(key in state.confirmedItemFeedback)) return;
  changeDishes(dishes, isDish(dish), (shown) => {
    shown.userItemFeedback = state.confirmedItemFeedback[key];
  });
}

export function confirmItemFeedback(
  state: DishFeedbackState,
  dishes: MenuItem[][],
  dish: DishOfMeal,
  feedback: UserItemFeedback,
): void {
  state.confirmedItemFeedback[keyOf(dish)] = feedback;
  showConfirmedFeedback(state, dishes, dish);
}

export function startItemRequest(state: DishFeedbackState, dish: DishOfMeal, requestId: string): void {
  (state.itemsCurrentlyRated[dish.menuItem] ??= []).push({ mealId: dish.mealId, requestId });
}

/** False when a later request of the dish has succeeded already: then this one says nothing any more. */
export function endItemRequest(
  state: DishFeedbackState,
  { mealId, menuItem }: DishOfMeal,
  { requestId, requestStatus }: OperationResult<unknown, unknown>['meta'],
): boolean {
  const running = state.itemsCurrentlyRated[menuItem] ?? [];
  const position = running.findIndex((request) => request.requestId === requestId);
  if (position < 0) return false;
  const others = running.filter((request, index) => {
    const isOutdated = requestStatus === 'fulfilled' && index < position && request.mealId === mealId;
    return index !== position && !isOutdated;
  });
  if (others.length > 0) state.itemsCurrentlyRated[menuItem] = others;
  else delete state.itemsCurrentlyRated[menuItem];
  return true;
}

export interface ItemFeedbackArgument extends DishOfMeal {
  /** The feedback to change or to remove. */
  id?: number | null;
  productType?: ProductType;
  payload?: ItemFeedbackPayload;
}

type FeedbackKind = 'creation' | 'update' | 'removal';
type SavedFeedback = Pick<ItemFeedback, 'id' | 'isPositive' | 'reasons' | 'userFeedbackComment'>;

function getShownFeedback(kind: FeedbackKind, saved: SavedFeedback): UserItemFeedback {
  if (kind === 'removal') return { id: null, isPositive: null, reasons: [], userFeedbackComment: '' };
  const { id = null, isPositive = null, reasons = [] } = saved;
  if (kind === 'creation') return { id, isPositive, reasons };
  return { id, isPositive, reasons, userFeedbackComment: saved.userFeedbackComment ?? '' };
}

function updateItemFeedbackState(
  state: DishFeedbackState,
  dishes: MenuItem[][],
  result: OperationResult<ItemFeedbackArgument, SavedFeedback>,
  kind: FeedbackKind,
): void {
  const { arg, requestId } = result.meta;
  if (isPending(result)) {
    startItemRequest(state, arg, requestId);
    const optimistic = getShownFeedback(kind, { ...arg.payload, id: arg.id });
    changeDishes(dishes, isDish(arg), (dish) => {
      const key = keyOf(arg);
      if (!(key in state.confirmedItemFeedback)) state.confirmedItemFeedback[key] = dish.userItemFeedback;
      dish.userItemFeedback = optimistic;
    });
    return;
  }

  if (!endItemRequest(state, arg, result.meta)) return;
  if (!isFulfilled(result)) {
    showConfirmedFeedback(state, dishes, arg);
    return;
  }
  const feedback = getShownFeedback(kind, result.payload);
  confirmItemFeedback(state, dishes, arg, feedback);
  changeRatedItem(state, arg, (item) => Object.assign(item, feedback));
  // The server drops the heart of a dish that isn't liked any more.
  if (kind !== 'removal' && !feedback.isPositive) {
    setItemFavorite(dishes, arg.menuItem, { id: null, isFavorite: false });
    changeRatedItem(state, arg, (item) => {
      item.itemFavoriteId = null;
    });
  }
}

/** The dish in the ratings of its meal, when they are loaded. */
export function changeRatedItem(
  state: DishFeedbackState,
  { mealId, menuItem }: DishOfMeal,
  change: (item: ItemFeedback) => void,
): void {
  for (const { items, meal } of state.mealRatings.data) {
    if (meal === mealId) items.filter((item) => item.menuItem === menuItem).forEach(change);
  }
}

type ItemFeedbackResult = OperationResult<ItemFeedbackArgument, SavedFeedback>;

const onCalendar =
  (kind: FeedbackKind) => (state: DishFeedbackState & CalendarDishes, result: ItemFeedbackResult) =>
    updateItemFeedbackState(state, getCalendarDishes(state), result, kind);

const onMealDetails =
  (kind: FeedbackKind) => (state: DishFeedbackState & MealDetailsDishes, result: ItemFeedbackResult) =>
    updateItemFeedbackState(state, getMealDetailsDishes(state), result, kind);

export const onAddItemFeedback = onCalendar('creation');
export const onUpdateItemFeedback = onCalendar('update');
export const onRemoveItemFeedback = onCalendar('removal');
export const onAddItemFeedbackForMealDetails = onMealDetails('creation');
export const onUpdateItemFeedbackForMealDetails = onMealDetails('update');
export const onRemoveItemFeedbackForMealDetails = onMealDetails('removal');

export interface Favorite {
  id: number | null;
  isFavorite: boolean;
}

/** What a heart shows after each step. The favourite's id is known once the server has made it. */
export function getFavorite(
  result: OperationResult<unknown, { id: number }>,
  existingId: number | null | undefined,
): Favorite {
  const isWanted = isRejected(result) ? Boolean(existingId) : !existingId;
  if (!isWanted) return { id: null, isFavorite: false };
  return { id: isFulfilled(result) ? result.payload.id : (existingId ?? null), isFavorite: true };
}

/** A heart belongs to the dish, on whichever menu it stands: one without the id would be made a second time. */
function setItemFavorite(dishes: MenuItem[][], menuItem: number, { id, isFavorite }: Favorite): void {
  changeDishes(
    dishes,
    (dish) => dish.id === menuItem,
    (dish) => {
      dish.itemFavoriteId = id;
      dish.isFavorite = isFavorite;
    },
  );
}

export interface ItemFavoriteArgument extends DishOfMeal {
  itemFavoriteId?: number | null;
  productType?: ProductType;
}

type ItemFavoriteResult = OperationResult<ItemFavoriteArgument, { id: number }>;

function updateItemFavorite(
  state: DishFeedbackState,
  dishes: MenuItem[][],
  result: ItemFavoriteResult,
): void {
  const { itemFavoriteId, menuItem } = result.meta.arg;
  state.isFavoriteLoading = isPending(result);
  setItemFavorite(dishes, menuItem, getFavorite(result, itemFavoriteId));
}

export const onItemFavorite = (state: DishFeedbackState & CalendarDishes, result: ItemFavoriteResult) =>
  updateItemFavorite(state, getCalendarDishes(state), result);

export const onItemFavoriteForMealDetails = (
  state: DishFeedbackState & MealDetailsDishes,
  result: ItemFavoriteResult,
) => updateItemFavorite(state, getMealDetailsDishes(state), result);

/** The weekly view files what it has loaded under this key. Without a location it is the view of the schedule. */
export const getWeeklyViewCalendarDataKey = (
  startDate: string,
  endDate: string,
  locationId?: number | string | null,
) => `${startDate}_${endDate}_${locationId ?? 'schedule_view'}`;

export interface WeeklyVendorFavoriteArgument {
  /** The meal whose heart was tapped. */
  id: number;
  vendorId: number;
  vendorFavoriteId?: number | null;
}

/** A partner cooks on several days: the heart changes on all of them. */
export function handleSetUserVendorFavoriteWeeklyView(
  state: WeeklyViewCalendarState,
  result: OperationResult<WeeklyVendorFavoriteArgument, { id: number }>,
): void {
  const { id, vendorFavoriteId, vendorId } = result.meta.arg;
  if (isPending(result)) {
    state.loadingWeeklyVendorFavorites[id] = true;
    return;
  }
  delete state.loadingWeeklyVendorFavorites[id];

  // The heart itself waits for the answer, so a refusal changes nothing, unless the favourite is gone already.
  const isGone = isRejected(result) && result.error.stack === '404';
  if (isRejected(result) && !isGone) return;
  const favorite = isGone ? { id: null, isFavorite: false } : getFavorite(result, vendorFavoriteId);
  for (const { mealVendors, meals } of Object.values(state.weeklyMealServices.data).flat()) {
    for (const meal of meals) if (meal.vendor.id === vendorId) meal.vendorFavoriteId = favorite.id;
    for (const vendor of mealVendors) {
      if (vendor.id === vendorId) {
        vendor.vendorFavoriteId = favorite.id;
        vendor.isFavorite = favorite.isFavorite;
      }
    }
  }
}

export interface FavoriteArgument {
  itemFavoriteId?: number | null;
  mealId?: number | null;
  menuItem?: number | null;
  vendorFavoriteId?: number | null;
  vendorId?: number | null;
}

/** The body of every heart's operation: an existing favourite is deleted, otherwise one is made. */
export function setUserFavoritePayloadCreator(
  { itemFavoriteId, mealId, menuItem, vendorFavoriteId, vendorId }: FavoriteArgument,
  { getState }: { getState: () => V3State },
): Promise<{ id: number }> {
  const cookies = selectCookies(getState());
  const id = itemFavoriteId || vendorFavoriteId;
  return id ? deleteUserFavorite({ cookies, id }) : postUserFavorite({ cookies, mealId, menuItem, vendorId });
}
