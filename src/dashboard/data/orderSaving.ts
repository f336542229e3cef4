import type { SessionCookies } from '../../core/storage';
import { addAppError } from '../state/appErrorsSlice';
import type { OrderQuantityAction } from '../state/calendarConstants';
import type { UserOrder } from '../state/records';
import { selectCookies } from '../state/userSelectors';
import { fetchUserData } from '../state/userSlice';
import type { V3Dispatch, V3State } from '../state/v3State';
import { deleteUserOrder, isOrderConflict, patchUserOrder, postUserOrder } from './mealServicesApi';
import { setOrderConflictWarningModalVisibility } from './warningModalsSlice';

/** How an order line is saved and what the answer changes, on the calendar and on the meal details page alike. */

export interface PlaceOrderRequest<Service> {
  /** The whole line with its new quantity and names. Quantity 0 deletes it. */
  itemOrder: UserOrder;
  mealService: Service;
  orderQuantityAction: OrderQuantityAction;
}

interface DeletedOrder {
  isDeleting: true;
  /** The id of the line. */
  item: number | undefined;
  meal: number;
  oldQuantity: number;
  quantity: 0;
}

export type SavedOrder = DeletedOrder | (UserOrder & { isDeleting?: false; oldQuantity: number });

const isSameDish = (first: Pick<UserOrder, 'item' | 'meal'>, second: Pick<UserOrder, 'item' | 'meal'>) =>
  first.item === second.item && first.meal === second.meal;

/**
 * Sends the change of one line. `savedLine` is the dish's line as the server last confirmed it: a request that was built
 * before its dish had an id changes that line instead of ordering a second time.
 */
async function saveOrder({
  cookies,
  itemOrder,
  savedLine,
}: {
  cookies: SessionCookies | null;
  itemOrder: UserOrder;
  savedLine: UserOrder | null;
}): Promise<SavedOrder> {
  const orderId = itemOrder.id ?? savedLine?.id;
  const oldQuantity = savedLine?.quantity ?? 0;
  if (itemOrder.quantity === 0) {
    if (orderId !== undefined) await deleteUserOrder({ cookies, orderId });
    return { isDeleting: true, item: orderId, meal: itemOrder.meal, oldQuantity, quantity: 0 };
  }
  const saved =
    orderId === undefined
      ? await postUserOrder({ cookies, order: itemOrder })
      : await patchUserOrder({ cookies, orderId, payload: { ...itemOrder, id: orderId } });
  return { ...saved, oldQuantity };
}

/** A broken rule opens its own modal; every other failure is an error with its message. */
const reportRefusedOrder = (error: unknown) => (dispatch: V3Dispatch) => {
  if (isOrderConflict(error)) {
    const { code, meta } = error;
    dispatch(setOrderConflictWarningModalVisibility({ code, isVisible: true, meta }));
  } else {
    void dispatch(addAppError({ error, isBlocker: true }));
  }
};

/** How either page places an order. A new or a deleted line also changes the number of upcoming orders. */
export async function placeOrderCallback(
  itemOrder: UserOrder,
  savedLine: UserOrder | null,
  { dispatch, getState }: { dispatch: V3Dispatch; getState: () => V3State },
): Promise<SavedOrder> {
  try {
    const saved = await saveOrder({ cookies: selectCookies(getState()), itemOrder, savedLine });
    if (saved.isDeleting || !savedLine) void dispatch(fetchUserData());
    return saved;
  } catch (error) {
    dispatch(reportRefusedOrder(error));
    throw error;
  }
}

/** Writes the server's answer into one list of lines. The lines of other dishes stay as they are. */
export function applySavedOrder(lines: UserOrder[], saved: SavedOrder, isMealLoaded: boolean): UserOrder[] {
  if (saved.isDeleting) return lines.filter(({ id }) => id === undefined || id !== saved.item);
  const line = lines.find((other) => isSameDish(other, saved));
  const newLine = { ...saved, originalQuantity: line?.originalQuantity ?? saved.oldQuantity };
  if (!line) return isMealLoaded ? [...lines, newLine] : lines;
  return lines.map((other) => (other === line ? newLine : other));
}

/** After a refresh the last-minute stock already counts what is saved: only what is added now comes on top. */
export function countSavedQuantities(lines: UserOrder[], savedLines: UserOrder[]): UserOrder[] {
  return lines.map((line) => {
    const originalQuantity = savedLines.find((saved) => isSameDish(saved, line))?.quantity ?? 0;
    return line.originalQuantity === originalQuantity ? line : { ...line, originalQuantity };
  });
}

/** Takes back the unsaved change of one dish and leaves the others' alone. */
export function restoreSavedOrder(
  { originalUserOrders, userOrders }: Record<'originalUserOrders' | 'userOrders', UserOrder[]>,
  dish: Pick<UserOrder, 'item' | 'meal'>,
): UserOrder[] {
  const savedLine = originalUserOrders.find((line) => isSameDish(line, dish));
  if (!savedLine) return userOrders.filter((line) => !isSameDish(line, dish));
  return userOrders.some((line) => isSameDish(line, dish))
    ? userOrders.map((line) => (isSameDish(line, dish) ? savedLine : line))
    : [...userOrders, savedLine];
}
