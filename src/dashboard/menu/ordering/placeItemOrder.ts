import { LMO_BOX_LABEL } from '@/core/enums';
import { catchUp } from '@/core/http/catchUp';
import { sendLater } from '@/core/http/waitingRequests';
import type { DishPage, PageService } from '@/dashboard/common/dishPage';
import { loadOrderTotalBreakdown as loadCalendarTotal } from '@/dashboard/data/calendar/calendarOrdering';
import { type PlaceOrderRequest, restoreSavedOrder } from '@/dashboard/data/ordering/orderSaving';
import { ORDER_QUANTITY_ACTIONS } from '@/dashboard/state/constants/calendarConstants';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { openModal } from '@/dashboard/state/overlays/orderPlacedModalSlice';
import type { MenuItem, UserOrder } from '@/dashboard/state/records';
import { isItemAvailable } from '@/dashboard/state/rules/availability';
import { getMealServiceFromMealId } from '@/dashboard/state/rules/mealServices';
import { updateMealItemOrderQuantity } from '@/dashboard/state/rules/orderLines';
import {
  getMealServiceRemainingSubsidy,
  getMealServicesWithOriginalSubsidy,
  isSubsidizedMeal,
} from '@/dashboard/state/rules/subsidy';
import { selectIsAdminOfPantrioLocation, selectUser } from '@/dashboard/state/user/userSelectors';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { selectIsItemBeingOrdered, selectSavedOrder, selectUserOrder } from './orderingRules';

/** A changed quantity shows at once, is then saved, and is undone when the server refuses it. */

const { DECREASED, INCREASED } = ORDER_QUANTITY_ACTIONS;

/** Administrators order for many people, so their taps are combined into one request. */
const ADMINISTRATORS_WAIT_MS = 1100;
/** Two frames, so that the new quantity is painted before the request is prepared. */
const PAINT_MS = 32;

// What cancels the waiting save of each dish of a page, independent of which card was tapped and whether it is still
// mounted.
const waitingSaves = new Map<string, () => void>();

const keyOf = (page: DishPage, { id, mealId }: MenuItem) => `${page.name}_${mealId}_${id}`;

interface Change {
  item: MenuItem;
  newQuantity: number;
  page: DishPage;
}

type OrderRequest = PlaceOrderRequest<PageService>;

/**
 * The calendar keeps its cards under the meal details page, so their subsidies and prices follow an order made there. That
 * page doesn't wait for them.
 */
const loadTotals = (page: DishPage) => (dispatch: V3Dispatch) => {
  const loaded = dispatch(page.loadOrderTotalBreakdown({ isFailureShownByCaller: true }));
  if (page.isMealDetails) void dispatch(loadCalendarTotal({ isFailureShownByCaller: true }));
  return loaded;
};

/** A total may leave out a meal without orders, whose subsidy then comes only with the menus. */
const renewSubsidy =
  (page: DishPage, { meal: mealId, quantity }: UserOrder) =>
  (_dispatch: V3Dispatch, getState: () => V3State): void => {
    const service = getMealServiceFromMealId({ mealId, mealsServices: page.selectServices(getState()) });
    if (quantity > 0 || !service || !isSubsidizedMeal(service.userSubsidyInformation)) return;
    if (service.subsidyAvailable.remainingOrderableAmount == null) {
      catchUp('a cancelled order left the subsidy unknown');
    }
  };

/**
 * Without a new total the other dishes keep their old prices, and a cancelled free meal still uses its subsidy. The menus
 * load with it only when it fails again.
 */
const loadTotalAgain = (page: DishPage, order: UserOrder) => async (dispatch: V3Dispatch) => {
  const loaded = await dispatch(page.loadOrderTotalBreakdown());
  if (loaded.meta.requestStatus === 'rejected') catchUp("the total of an order didn't load");
  else dispatch(renewSubsidy(page, order));
};

/** Only the menus tell that it can be ordered again. A new name on a box gives none back. */
function selectGivesSoldOutBoxBack(
  state: V3State,
  page: DishPage,
  { itemOrder, mealService }: OrderRequest,
): boolean {
  const dish = mealService.items[PRODUCT_TYPES.PANTRIO]?.find(
    ({ id, mealId }) => id === itemOrder.item && mealId === itemOrder.meal,
  );
  if (!dish || isItemAvailable(dish)) return false;
  return itemOrder.quantity < (selectSavedOrder(state, page, dish)?.quantity ?? 0);
}

/** Saves one line and loads the new order total. */
export const saveItemOrder =
  (page: DishPage, request: OrderRequest) => async (dispatch: V3Dispatch, getState: () => V3State) => {
    const givesSoldOutBoxBack = selectGivesSoldOutBoxBack(getState(), page, request);
    const placed = await dispatch(page.placeOrder(request));
    if (placed.meta.requestStatus === 'rejected') return { isPlaced: false, isTotalLoaded: false };

    const loaded = await dispatch(loadTotals(page));
    dispatch(page.onItemOrderComplete(placed.meta.requestId));
    if (givesSoldOutBoxBack) catchUp('a box of a sold-out dish was given back');
    const isTotalLoaded = loaded.meta.requestStatus === 'fulfilled';
    if (isTotalLoaded) dispatch(renewSubsidy(page, request.itemOrder));
    else void dispatch(loadTotalAgain(page, request.itemOrder));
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
    const save = () => dispatch(placeOrderFunction(change, { itemOrder, mealService, orderQuantityAction }));
    if (newQuantity === 0) {
      void save();
      return;
    }
    const wait = selectIsAdminOfPantrioLocation(state) ? ADMINISTRATORS_WAIT_MS : PAINT_MS;
    waitingSaves.set(
      key,
      sendLater(() => {
        waitingSaves.delete(key);
        void save();
      }, wait),
    );
  };
