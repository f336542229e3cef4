import type { MenuItem, ProductType, UserItemFeedback } from '@/dashboard/state/records';
import {
  changeDishes,
  getCalendarDishes,
  getMealDetailsDishes,
  type CalendarDishes,
  type MealDetailsDishes,
} from '../meals/dishLists';
import { isFulfilled, isPending, type OperationResult } from '../operationResults';
import { setItemFavorite, type ItemFavoriteArgument } from './favorites';
import type { ItemFeedback, ItemFeedbackPayload, MealFeedback } from './feedbackRecords';
import type { DishOfMenu } from './ratingsApi';

/**
 * Thumbs show at once and are undone when the backend refuses them. An answer changes the dishes that are loaded when it
 * arrives, which may not be those of the tap.
 */

/** The part of the state that the calendar and the meal details page have in common. */
export interface DishFeedbackState {
  /** By menu item id: the running feedback requests, oldest first. There is no entry without a running request. */
  itemsCurrentlyRated: Record<number, { mealId: number; requestId: string }[]>;
  /** The backend's last known feedback, by meal and menu item. It is restored when a save is refused. */
  confirmedItemFeedback: Record<string, UserItemFeedback | null | undefined>;
  isFavoriteLoading: boolean;
  mealRatings: { data: MealFeedback[] };
}

export interface DishOfMeal {
  mealId: number;
  menuItem: number;
}

const isDish =
  ({ mealId, menuItem }: DishOfMeal) =>
  (dish: MenuItem) =>
    dish.id === menuItem && dish.mealId === mealId;

export const keyOf = ({ mealId, menuItem }: DishOfMeal) => `${mealId}_${menuItem}`;

/**
 * Shows the backend's feedback again, but only once no request of the dish is running. Until then the user's latest tap
 * is shown.
 */
function showConfirmedFeedback(state: DishFeedbackState, dishes: MenuItem[][], dish: DishOfMeal): void {
  const isRunning = state.itemsCurrentlyRated[dish.menuItem]?.some(({ mealId }) => mealId === dish.mealId);
  const key = keyOf(dish);
  if (isRunning || !(key in state.confirmedItemFeedback)) return;
  changeDishes(dishes, isDish(dish), (shown) => {
    shown.userItemFeedback = state.confirmedItemFeedback[key];
  });
}

function confirmItemFeedback(
  state: DishFeedbackState,
  dishes: MenuItem[][],
  dish: DishOfMeal,
  feedback: UserItemFeedback,
): void {
  state.confirmedItemFeedback[keyOf(dish)] = feedback;
  showConfirmedFeedback(state, dishes, dish);
}

function startItemRequest(state: DishFeedbackState, dish: DishOfMeal, requestId: string): void {
  (state.itemsCurrentlyRated[dish.menuItem] ??= []).push({ mealId: dish.mealId, requestId });
}

/** False when a later save of the dish has already succeeded, so that this result is outdated. */
function endItemRequest(
  state: DishFeedbackState,
  { mealId, menuItem }: DishOfMeal,
  { isSaved, requestId }: { isSaved: boolean; requestId: string },
): boolean {
  const running = state.itemsCurrentlyRated[menuItem] ?? [];
  const position = running.findIndex((request) => request.requestId === requestId);
  if (position < 0) return false;
  const others = running.filter((request, index) => {
    const isOutdated = isSaved && index < position && request.mealId === mealId;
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

/** Missing fields keep their values, as in the backend: a new comment doesn't change the thumb. */
function getChangedFeedback(
  { id, payload = {} }: ItemFeedbackArgument,
  shown: UserItemFeedback | null | undefined,
): SavedFeedback {
  const {
    isPositive = shown?.isPositive,
    reasons = shown?.reasons,
    userFeedbackComment = shown?.userFeedbackComment,
  } = payload;
  return { id, isPositive, reasons, userFeedbackComment };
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
    const key = keyOf(arg);
    changeDishes(dishes, isDish(arg), (dish) => {
      const shown = dish.userItemFeedback;
      if (!(key in state.confirmedItemFeedback)) state.confirmedItemFeedback[key] = shown;
      dish.userItemFeedback = getShownFeedback(kind, getChangedFeedback(arg, shown));
    });
    return;
  }

  if (!endItemRequest(state, arg, { isSaved: isFulfilled(result), requestId })) return;
  if (!isFulfilled(result)) {
    showConfirmedFeedback(state, dishes, arg);
    return;
  }
  const feedback = getShownFeedback(kind, result.payload);
  confirmItemFeedback(state, dishes, arg, feedback);
  changeRatedItem(state, arg, (item) => Object.assign(item, feedback));
  // The backend removes the heart of a dish that is no longer liked.
  if (kind !== 'removal' && !feedback.isPositive) {
    setItemFavorite(dishes, arg.menuItem, { id: null, isFavorite: false });
    setRatedItemFavorite(state, arg.menuItem, null);
  }
}

/** A heart belongs to the dish, so it changes in all menus that have the dish. */
function setRatedItemFavorite(state: DishFeedbackState, menuItem: number, id: number | null): void {
  for (const { meal } of state.mealRatings.data) {
    changeRatedItem(state, { mealId: meal, menuItem }, (item) => {
      item.itemFavoriteId = id;
    });
  }
}

/** The dish in the ratings of its meal, when they are loaded. */
export function changeRatedItem(
  state: Pick<DishFeedbackState, 'mealRatings'>,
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

/** After a heart has changed, the dish's feedback is loaded again. */
export function onFavoriteState(
  state: DishFeedbackState,
  dishes: MenuItem[][],
  result: OperationResult<ItemFavoriteArgument, ItemFeedback | undefined>,
): void {
  const { arg, requestId } = result.meta;
  if (isPending(result)) {
    startItemRequest(state, arg, requestId);
    // The heart is already saved, even if this request fails. Without its id, the next tap would create a second heart.
    setRatedItemFavorite(state, arg.menuItem, arg.itemFavoriteId ?? null);
    return;
  }
  // `isSaved` is false because this request only reads: a thumb that is still being saved stays valid.
  if (!endItemRequest(state, arg, { isSaved: false, requestId })) return;
  if (isFulfilled(result) && result.payload) {
    changeRatedItem(state, arg, (item) => Object.assign(item, result.payload));
    state.confirmedItemFeedback[keyOf(arg)] = result.payload;
  }
  showConfirmedFeedback(state, dishes, arg);
}

/** Feedback that the backend has stored for several dishes; each record belongs to the dish of one menu. */
export function showSavedFeedback(
  state: DishFeedbackState,
  dishes: MenuItem[][],
  saved: ItemFeedback[],
): void {
  for (const { id, isPositive, menuItem, reasons, scheduledMeal, userFeedbackComment } of saved) {
    const dish = { mealId: scheduledMeal, menuItem };
    const feedback = { id, isPositive, reasons, userFeedbackComment };
    confirmItemFeedback(state, dishes, dish, feedback);
    changeRatedItem(state, dish, (item) => Object.assign(item, feedback));
  }
}

type LikingResult = OperationResult<{ mealIds: number[]; payload: DishOfMenu[] }, ItemFeedback[]>;

/** The likes show when they are saved. Until then their dishes take no other thumb. */
export function showItemsLiked(state: DishFeedbackState, dishes: MenuItem[][], result: LikingResult): void {
  const { arg, requestId } = result.meta;
  for (const { meal: mealId, menuItem } of arg.payload) {
    const dish = { mealId, menuItem };
    if (isPending(result)) startItemRequest(state, dish, requestId);
    else if (endItemRequest(state, dish, { isSaved: isFulfilled(result), requestId }))
      showConfirmedFeedback(state, dishes, dish);
  }
  if (isFulfilled(result)) showSavedFeedback(state, dishes, result.payload);
}

interface LikingState extends DishFeedbackState {
  isLikingItems: boolean;
  preRatedMealIds: Record<number, boolean>;
}

export function onItemsLiked(state: LikingState, dishes: MenuItem[][], result: LikingResult): void {
  state.isLikingItems = isPending(result);
  showItemsLiked(state, dishes, result);
  if (isFulfilled(result))
    state.preRatedMealIds = Object.fromEntries(result.meta.arg.mealIds.map((id) => [id, true]));
}
