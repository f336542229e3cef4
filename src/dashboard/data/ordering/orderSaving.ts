import { createOnce, mayExist } from '@/core/http/lostAnswers';
import type { SessionCookies } from '@/core/session/storage';
import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { codeOf } from '@/dashboard/state/codedError';
import type { OrderQuantityAction } from '@/dashboard/state/constants/calendarConstants';
import type { MealService, UserOrder } from '@/dashboard/state/records';
import { selectCookies } from '@/dashboard/state/user/userSelectors';
import { fetchUserData } from '@/dashboard/state/user/userSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { getUserOrders } from '../meals/mealServicesApi';
import { isFulfilled, isPending, type OperationResult } from '../operationResults';
import {
  deleteUserOrder,
  isOrderConflict,
  ORDER_NOT_SAVED,
  patchUserOrder,
  postUserOrder,
} from './orderSavingApi';
import { setOrderConflictWarningModalVisibility } from './warningModalsSlice';

/** Saves an order line and applies the answer, for both the calendar and the meal details page. */

interface ServiceOfOrder {
  mealIds: number[];
}

export interface PlaceOrderRequest<Service extends ServiceOfOrder> {
  /** The whole line with its new quantity and names. Quantity 0 deletes it. */
  itemOrder: UserOrder;
  mealService: Service;
  orderQuantityAction: OrderQuantityAction;
}

/** The last saved change of an order's quantity. */
export interface OrderToastInfo<Service = MealService> {
  action: OrderQuantityAction;
  mealIds: number[];
  oldQuantity: number;
  quantity: number;
  /** Comes with the new order total. */
  mealService?: Service;
}

/** The part of the state about orders that both pages have. */
export interface OrderingState<Service = unknown> {
  isOrderTotalLoading: boolean;
  /** The total doesn't include the latest order yet, or couldn't be loaded since. */
  isOrderTotalOutdated: boolean;
  /** The menu item whose order is being saved. */
  isPlacingOrderLoading: number | null;
  /** The dish with an unsaved change. */
  orderingItem: { id: number; mealId: number } | null;
  /** Empty when there is nothing to announce. */
  orderToast: Partial<OrderToastInfo<Service>>;
  /** The lines as last confirmed by the backend. */
  originalUserOrders: UserOrder[];
  /** The save to which `isPlacingOrderLoading` belongs. */
  placingOrderId: string | null;
  /** The lines as shown to the user, including unsaved changes. */
  userOrders: UserOrder[];
}

export const noOrders: OrderingState<never> = {
  isOrderTotalLoading: false,
  isOrderTotalOutdated: false,
  isPlacingOrderLoading: null,
  orderingItem: null,
  orderToast: {},
  originalUserOrders: [],
  placingOrderId: null,
  userOrders: [],
};

/** The page has a change that is waiting or being saved. */
export const hasUnsavedOrder = ({ isPlacingOrderLoading, orderingItem }: OrderingState): boolean =>
  isPlacingOrderLoading !== null || orderingItem !== null;

/** The same for both pages that take orders. */
export const selectHasUnsavedOrder = ({ dashboard }: V3State): boolean =>
  hasUnsavedOrder(dashboard.calendar) || hasUnsavedOrder(dashboard.mealDetails);

interface DeletedOrder {
  isDeleting: true;
  /** The user has also ordered other dishes of the meal service. */
  hasOthers: boolean;
  /** The id of the line. */
  item: number | undefined;
  meal: number;
  oldQuantity: number;
  quantity: 0;
}

export type SavedOrder = DeletedOrder | (UserOrder & { isDeleting?: false; oldQuantity: number });

export const isSameDish = (
  first: Pick<UserOrder, 'item' | 'meal'>,
  second: Pick<UserOrder, 'item' | 'meal'>,
) => first.item === second.item && first.meal === second.meal;

interface OrderOfService {
  itemOrder: UserOrder;
  mealService: Pick<MealService, 'mealIds' | 'time' | 'timezone'>;
}

/**
 * Saves one order line. A change made before the first save was answered lacks the line's id, so `savedLines` provides
 * it: without the id, the dish would be ordered twice.
 */
async function saveOrder({
  cookies,
  itemOrder,
  mealService,
  savedLines,
}: OrderOfService & {
  cookies: SessionCookies | null;
  savedLines: UserOrder[];
}): Promise<SavedOrder> {
  const savedLine = savedLines.find((line) => isSameDish(line, itemOrder));
  const orderId = itemOrder.id ?? savedLine?.id;
  const oldQuantity = savedLine?.quantity ?? 0;
  if (itemOrder.quantity === 0) {
    if (orderId !== undefined) await deleteUserOrder({ cookies, orderId });
    const hasOthers = savedLines.some(
      (line) => line !== savedLine && mealService.mealIds.includes(line.meal),
    );
    return { hasOthers, isDeleting: true, item: orderId, meal: itemOrder.meal, oldQuantity, quantity: 0 };
  }
  const key = `order ${itemOrder.meal} ${itemOrder.item}`;
  const change = (id: number) => patchUserOrder({ cookies, orderId: id, payload: { ...itemOrder, id } });
  const find = async () => {
    const { time, timezone } = mealService;
    const date = formatDateWithTimezone({
      date: time,
      format: DATE_FORMATS.YYYYMMDD,
      timezoneValue: timezone,
    });
    return (await getUserOrders({ cookies, date })).find((line) => isSameDish(line, itemOrder));
  };
  const create = async () => {
    const { item, meal, names, quantity } = itemOrder;
    try {
      return await postUserOrder({ cookies, order: { item, meal, names, quantity } });
    } catch (error) {
      if (codeOf(error) !== undefined) throw error;
      // Without a clear refusal the order may have been stored. Look for it, because a user who reads that it failed
      // will order another dish.
      const stored = await find().catch(() => undefined);
      if (stored?.quantity === itemOrder.quantity) return stored;
      mayExist(key);
      throw error;
    }
  };
  const saved = await (orderId === undefined
    ? createOnce({ key, create, find, change: ({ id }) => change(id) })
    : change(orderId));
  return { ...saved, oldQuantity };
}

/** A violated ordering rule opens its own modal; every other failure is an error with its message. */
const reportRefusedOrder = (error: unknown) => (dispatch: V3Dispatch) => {
  if (isOrderConflict(error)) {
    const { code, meta } = error;
    dispatch(setOrderConflictWarningModalVisibility({ code, isVisible: true, meta }));
    return;
  }
  // Only messages with a code are written for users. Others contain addresses or technical texts.
  const reason = codeOf(error) === undefined ? new Error(ORDER_NOT_SAVED) : error;
  void dispatch(addAppError({ error: reason, isBlocker: true }));
};

/**
 * Places an order, for either page. A new or deleted line changes the number of upcoming orders, so the profile is
 * loaded again.
 */
export async function placeOrderCallback(
  { itemOrder, mealService }: OrderOfService,
  savedLines: UserOrder[],
  { dispatch, getState }: { dispatch: V3Dispatch; getState: () => V3State },
): Promise<SavedOrder> {
  try {
    const saved = await saveOrder({ cookies: selectCookies(getState()), itemOrder, mealService, savedLines });
    if (saved.isDeleting || saved.oldQuantity === 0) void dispatch(fetchUserData());
    return saved;
  } catch (error) {
    dispatch(reportRefusedOrder(error));
    throw error;
  }
}

/** Applies the backend's answer to one list of lines. The lines of other dishes stay the same. */
function applySavedOrder(
  lines: UserOrder[],
  saved: SavedOrder,
  savedLines: UserOrder[],
  isMealLoaded: boolean,
): UserOrder[] {
  if (saved.isDeleting) return lines.filter(({ id }) => id === undefined || id !== saved.item);
  const line = lines.find((other) => isSameDish(other, saved));
  const savedLine = savedLines.find((other) => isSameDish(other, saved));
  // The menu may have loaded since the tap, and its last-minute stock then counts this order already.
  const originalQuantity = savedLine?.originalQuantity ?? savedLine?.quantity ?? 0;
  const newLine = { ...saved, originalQuantity };
  if (!line) return isMealLoaded ? [...lines, newLine] : lines;
  return lines.map((other) => (other === line ? newLine : other));
}

/** `services` are those on the page now. If the order belongs to another day or service, the page shows no toast. */
export function onOrderSave(
  state: OrderingState,
  services: readonly ServiceOfOrder[],
  result: OperationResult<PlaceOrderRequest<ServiceOfOrder>, SavedOrder>,
): void {
  const { arg, requestId } = result.meta;
  const { itemOrder, mealService, orderQuantityAction: action } = arg;
  if (isPending(result)) {
    state.isPlacingOrderLoading = itemOrder.item;
    state.placingOrderId = requestId;
  } else if (!isFulfilled(result)) {
    endOrder(state, requestId);
  } else {
    const { oldQuantity, quantity } = result.payload;
    if (takeSavedOrder(state, services, result.payload) && oldQuantity !== quantity) {
      state.orderToast = { action, mealIds: mealService.mealIds, oldQuantity, quantity };
    }
  }
}

/** For a line that was saved on either page. Returns whether this page shows its meal. */
export function takeSavedOrder(
  state: OrderingState,
  services: readonly ServiceOfOrder[],
  saved: SavedOrder,
): boolean {
  const isMealLoaded = services.some(({ mealIds }) => mealIds.includes(saved.meal));
  state.isOrderTotalOutdated = true;
  const { originalUserOrders: savedLines } = state;
  state.userOrders = applySavedOrder(state.userOrders, saved, savedLines, isMealLoaded);
  state.originalUserOrders = applySavedOrder(savedLines, saved, savedLines, isMealLoaded);
  return isMealLoaded;
}

/** False when the page is saving another order by now, or none: the user may have left and returned. */
function endOrder(state: OrderingState, requestId: string): boolean {
  if (state.placingOrderId !== requestId) return false;
  state.isPlacingOrderLoading = null;
  state.placingOrderId = null;
  return true;
}

export function completeOrder(state: OrderingState, requestId: string): void {
  if (endOrder(state, requestId)) state.orderingItem = null;
}

/**
 * For after a refresh: the last-minute stock then includes all saved orders, so only later changes are counted on top.
 */
export function countSavedQuantities(state: OrderingState): void {
  const { originalUserOrders: savedLines } = state;
  const count = (line: UserOrder): UserOrder => {
    const originalQuantity = savedLines.find((saved) => isSameDish(saved, line))?.quantity ?? 0;
    return line.originalQuantity === originalQuantity ? line : { ...line, originalQuantity };
  };
  state.userOrders = state.userOrders.map(count);
  state.originalUserOrders = savedLines.map(count);
}

type DishOfLine = Pick<UserOrder, 'item' | 'meal'>;

/** Returns `lines`, but with this dish's line as it is in `source`. */
function takeDishFrom(source: UserOrder[], lines: UserOrder[], dish: DishOfLine): UserOrder[] {
  const taken = source.find((line) => isSameDish(line, dish));
  if (!taken) return lines.filter((line) => !isSameDish(line, dish));
  return lines.some((line) => isSameDish(line, dish))
    ? lines.map((line) => (isSameDish(line, dish) ? taken : line))
    : [...lines, taken];
}

/** Undoes the unsaved change of one dish, but not those of others. */
export const restoreSavedOrder = (
  { originalUserOrders, userOrders }: Pick<OrderingState, 'originalUserOrders' | 'userOrders'>,
  dish: DishOfLine,
): UserOrder[] => takeDishFrom(originalUserOrders, userOrders, dish);

/** Takes the lines that the backend has now. A change that still waits to be sent stays on the screen. */
export function takeReloadedOrders(state: OrderingState, lines: UserOrder[]): void {
  const { orderingItem, userOrders } = state;
  state.originalUserOrders = lines;
  state.userOrders = orderingItem
    ? takeDishFrom(userOrders, lines, { item: orderingItem.id, meal: orderingItem.mealId })
    : lines;
}
