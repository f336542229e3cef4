import { LMO_BOX_LABEL } from '@/core/enums';
import { catchUp } from '@/core/http/catchUp';
import { beforeLeaving, sendLater } from '@/core/http/waitingRequests';
import type { DishPage, PageService } from '@/dashboard/common/dishPage';
import { loadOrderTotalBreakdown as loadCalendarTotal } from '@/dashboard/data/calendar/calendarOrdering';
import { type PlaceOrderRequest, restoreSavedOrder } from '@/dashboard/data/ordering/orderSaving';
import { ORDER_QUANTITY_ACTIONS } from '@/dashboard/state/constants/calendarConstants';
import { openModal } from '@/dashboard/state/overlays/orderPlacedModalSlice';
import type { MenuItem, UserOrder } from '@/dashboard/state/records';
import { getMealServiceFromMealId } from '@/dashboard/state/rules/mealServices';
import { updateMealItemOrderQuantity } from '@/dashboard/state/rules/orderLines';
import {
  getMealServiceRemainingSubsidy,
  getMealServicesWithOriginalSubsidy,
} from '@/dashboard/state/rules/subsidy';
import { selectIsAdminOfPantrioLocation, selectUser } from '@/dashboard/state/user/userSelectors';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { selectIsItemBeingOrdered, selectSavedOrder, selectUserOrder } from './orderingRules';

/** A changed quantity shows at once, is then saved, and is undone when the backend refuses it. */

const { DECREASED, INCREASED } = ORDER_QUANTITY_ACTIONS;

/** Administrators order for many people, so their taps are combined into one request. */
const ADMINISTRATORS_WAIT_MS = 1100;
/** Two frames, so that the new quantity is painted before the request is prepared. */
const PAINT_MS = 32;

// By page and dish: the function that cancels the dish's waiting save. Kept outside of the cards, because the next tap
// may be on another card of the dish.
const waitingSaves = new Map<string, () => void>();

const keyOf = (page: DishPage, { id, mealId }: MenuItem) => `${page.name}_${mealId}_${id}`;

interface Change {
  item: MenuItem;
  newQuantity: number;
  page: DishPage;
}

type OrderRequest = PlaceOrderRequest<PageService>;

/**
 * The calendar lies below the meal details page and keeps its cards, so it needs the new total as well. The page doesn't
 * wait for it.
 */
const loadTotals = (page: DishPage) => (dispatch: V3Dispatch) => {
  const loaded = dispatch(page.loadOrderTotalBreakdown());
  if (page.isMealDetails) void dispatch(loadCalendarTotal());
  return loaded;
};

/**
 * Saves one order line and loads the new order total. After a cancelled box, or if the total fails, the menus load again
 * for the subsidy and the stock that are left.
 */
export const saveItemOrder =
  (page: DishPage, request: OrderRequest) => async (dispatch: V3Dispatch, getState: () => V3State) => {
    const { item: id, meal: mealId, quantity } = request.itemOrder;
    const savedQuantity = selectSavedOrder(getState(), page, { id, mealId })?.quantity ?? 0;
    const placed = await dispatch(page.placeOrder(request));
    if (placed.meta.requestStatus === 'rejected') return { isPlaced: false, isTotalLoaded: false };

    const loaded = await dispatch(loadTotals(page));
    dispatch(page.onItemOrderComplete(placed.meta.requestId));
    const isTotalLoaded = loaded.meta.requestStatus === 'fulfilled';
    if (!isTotalLoaded) catchUp("the total of an order didn't load");
    else if (quantity < savedQuantity) catchUp('a box was given back');
    return { isPlaced: true, isTotalLoaded };
  };

/** Restores the saved order in the current lists: the day may have been changed or reloaded. */
const undoChange =
  ({ item, page }: Change) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    const state = getState();
    const ordering = page.selectOrdering(state);
    const mealsServices = page.selectServices(state);
    dispatch(page.updateSubsidyRemainingAmount(getMealServicesWithOriginalSubsidy({ item, mealsServices })));
    dispatch(
      page.updateOrderLocally({
        item: selectIsItemBeingOrdered(state, page, item) ? null : ordering.orderingItem,
        orders: restoreSavedOrder(ordering, { item: item.id, meal: item.mealId }),
      }),
    );
  };

const placeOrderFunction =
  (change: Change, request: OrderRequest) => async (dispatch: V3Dispatch, getState: () => V3State) => {
    const { isPlaced, isTotalLoaded } = await dispatch(saveItemOrder(change.page, request));
    if (!isPlaced) {
      dispatch(undoChange(change));
    } else if (
      isTotalLoaded &&
      request.orderQuantityAction === INCREASED &&
      !selectUser(getState()).userCompanyInfo.orderPlacePopupViewed
    ) {
      dispatch(openModal());
    }
  };

function getNewOrder({ item, newQuantity }: Change, nameOnBox: string): UserOrder {
  const names = Array<string>(newQuantity).fill(nameOnBox);
  return { item: item.id, meal: item.mealId, names, quantity: newQuantity };
}

/** Shows the new quantity and the remaining subsidy, and saves the change. */
export const createOrUpdateItemOrder =
  (change: Change) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    const { item, newQuantity, page } = change;
    const state = getState();
    const { userOrders } = page.selectOrdering(state);
    const shownOrder = selectUserOrder(state, page, item);
    const savedOrder = selectSavedOrder(state, page, item);
    const savedQuantity = savedOrder?.quantity ?? 0;

    const key = keyOf(page, item);
    waitingSaves.get(key)?.();
    waitingSaves.delete(key);
    if (newQuantity === savedQuantity) {
      dispatch(undoChange(change));
      return;
    }

    const services = page.selectServices(state);
    const mealService = getMealServiceFromMealId({ mealId: item.mealId, mealsServices: services });
    if (!mealService) return;
    const { subsidyType } = mealService.userSubsidyInformation;
    const action = newQuantity > (shownOrder?.quantity ?? 0) ? INCREASED : DECREASED;
    const nameOnBox = item.isOpenForLastMinOrders ? LMO_BOX_LABEL : (selectUser(state).name ?? '');
    const itemOrder = shownOrder
      ? updateMealItemOrderQuantity({ currentItemOrder: shownOrder, nameOnBox, newQuantity })
      : getNewOrder(change, nameOnBox);
    // What further taps add counts against the last-minute stock before it is saved.
    const newLine = { ...itemOrder, originalQuantity: savedOrder?.originalQuantity ?? savedQuantity };
    const orders = shownOrder
      ? userOrders.map((order) => (order === shownOrder ? newLine : order))
      : [...userOrders, newLine];

    dispatch(
      page.updateSubsidyRemainingAmount(
        getMealServiceRemainingSubsidy({ action, item, mealsServices: services, subsidyType }),
      ),
    );
    dispatch(
      page.updateOrderLocally({
        item: { id: item.id, mealId: item.mealId },
        orders: orders.filter(({ quantity }) => quantity > 0),
      }),
    );

    const orderQuantityAction = newQuantity > savedQuantity ? INCREASED : DECREASED;
    const save = () => {
      const saving = dispatch(placeOrderFunction(change, { itemOrder, mealService, orderQuantityAction }));
      // Another page loads only once the order has its total.
      return saving.finally(beforeLeaving(() => saving));
    };
    if (newQuantity === 0) {
      void save();
      return;
    }
    const wait = selectIsAdminOfPantrioLocation(state) ? ADMINISTRATORS_WAIT_MS : PAINT_MS;
    waitingSaves.set(
      key,
      sendLater(() => {
        waitingSaves.delete(key);
        return save();
      }, wait),
    );
  };
