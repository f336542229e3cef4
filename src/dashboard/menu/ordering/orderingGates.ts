import { catchUp } from '@/core/http/catchUp';
import { navigationRef, PAGE_NAME } from '@/core/navigation/navigation';
import type { DishPage } from '@/dashboard/common/dishPage';
import { setPTHybridWarningModalVisibility } from '@/dashboard/data/ordering/warningModalsSlice';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import {
  fetchBillingPaymentMethod,
  isCardStored,
  setBillingModalVisibility,
} from '@/dashboard/state/billing/billingSlice';
import type { MenuItem } from '@/dashboard/state/records';
import { isAllergenFreeBox, shouldShowRoomTemperatureWarning } from '@/dashboard/state/rules/menuItems';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { selectServiceOfMeal } from '../subsidyRules';
import {
  selectIsCardMissing,
  selectIsHybridWarningDue,
  selectIsItemBeingOrdered,
  selectIsOtherItemBeingOrdered,
  selectIsPageBusy,
  selectQuantity,
  selectValidation,
} from './orderingRules';
import { createOrUpdateItemOrder } from './placeItemOrder';

/**
 * Checks between a press and the order. They read the current store instead of rendered values, because two quick taps
 * both see an enabled button.
 */

/** What the user should know before ordering the first unit of a dish. */
export interface OrderNotices {
  isItemAllergenFree: boolean;
  isLastMinuteOrdering: boolean;
  showRoomTemperatureWarning: boolean;
}

export type ConfirmOrder = (notices: OrderNotices) => Promise<boolean>;

interface Press {
  confirm: ConfirmOrder;
  item: MenuItem;
  newQuantity: number;
  page: DishPage;
}

const isBusy = (state: V3State, page: DishPage, item: MenuItem) =>
  selectIsPageBusy(state, page) || selectIsOtherItemBeingOrdered(state, page, item);

export const selectCanIncrease = (state: V3State, page: DishPage, item: MenuItem): boolean =>
  !isBusy(state, page, item) && !selectValidation(state, page, item).isIncrementDisabled;

export const selectCanDecrease = (state: V3State, page: DishPage, item: MenuItem): boolean =>
  !isBusy(state, page, item) && !selectValidation(state, page, item).isDecrementDisabled;

/** The dish as in the newest menus, because a deadline may pass while the user enters a card or reads a question. */
const selectDish = (state: V3State, { item, page }: Press): MenuItem =>
  selectServiceOfMeal(state, page, item.mealId)?.items[item.productType]?.find(
    ({ id, mealId }) => id === item.id && mealId === item.mealId,
  ) ?? item;

/** Also checks the phone's clock, because the menus load again only some seconds after the deadline. */
const isLastMinuteOrder = ({ isOpenForLastMinOrders, lastMinuteStart = Infinity }: MenuItem): boolean =>
  isOpenForLastMinOrders || lastMinuteStart <= Date.now();

/** Names the dish, which may be out of sight by now. */
export const reportNotOrdered = ({ name }: MenuItem, error: unknown) =>
  addAppError({ error, notice: `${name} wasn't ordered.` });

/** Also true if another screen lies above it, such as the user guide. */
const isFullMenuOpen = () =>
  navigationRef.getRootState()?.routes.some(({ name }) => name === PAGE_NAME.mealDetails) === true;

/** Asks the last question and then orders, if the dish can still be ordered. */
const confirmAndOrder =
  (press: Press) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    const { confirm, newQuantity, page } = press;
    const item = selectDish(getState(), press);
    const notices: OrderNotices = {
      isItemAllergenFree: isAllergenFreeBox(item),
      isLastMinuteOrdering: isLastMinuteOrder(item),
      showRoomTemperatureWarning: shouldShowRoomTemperatureWarning(item),
    };
    const isQuestionDue = newQuantity <= 1 && Object.values(notices).includes(true);
    if (isQuestionDue && !(await confirm(notices))) return;
    const isOpenForLastMinOrders = isLastMinuteOrder(selectDish(getState(), press));
    if (isOpenForLastMinOrders && !notices.isLastMinuteOrdering) {
      await dispatch(confirmAndOrder(press));
      return;
    }
    // Checks the dish as it was loaded, without the new `isOpenForLastMinOrders`: menus from before the deadline may
    // lack the last-minute stock.
    if (selectCanIncrease(getState(), page, item)) {
      dispatch(createOrUpdateItemOrder({ item: { ...item, isOpenForLastMinOrders }, newQuantity, page }));
      // The user has gone to the Orders tab while the card was looked up. Its list lacks this order, so it must load
      // again.
      if (navigationRef.getCurrentRoute()?.name === PAGE_NAME.orders)
        catchUp('something was ordered beside the list of orders');
    } else if (!selectIsItemBeingOrdered(getState(), page, item)) {
      void dispatch(reportNotOrdered(item, new Error('The confirmed dish can no longer be ordered')));
    }
  };

// Shared by all dishes: a second press would replace the prompt of the first one.
let isAskingForCard = false;

interface IncreasePress extends Omit<Press, 'newQuantity'> {
  onAskingForCard: (isAsking: boolean) => void;
}

export const increaseOrder =
  ({ confirm, item, onAskingForCard, page }: IncreasePress) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    if (isAskingForCard) return;
    const press = { confirm, item, newQuantity: selectQuantity(getState(), page, item) + 1, page };
    const isHybridWarningDue = selectIsHybridWarningDue(getState(), page, item);
    const order = () => void dispatch(confirmAndOrder(press));
    const warnAndOrder = () => {
      if (isHybridWarningDue) {
        const { mealType } = item;
        dispatch(setPTHybridWarningModalVisibility({ isVisible: true, mealType, onSuccess: order }));
      } else {
        order();
      }
    };
    let isCardFound = false;
    if (selectIsCardMissing(getState(), page, item)) {
      // The card may have been stored on another device since, or loading it may have failed.
      isAskingForCard = true;
      onAskingForCard(true);
      const lookUp = await dispatch(fetchBillingPaymentMethod());
      isAskingForCard = false;
      onAskingForCard(false);
      // If the user has opened the full menu meanwhile, order nothing: the full menu wouldn't show it, and the user
      // would order the dish again.
      const isLeft = !page.isMealDetails && isFullMenuOpen();
      // Only the answer that there is no card may lead to the prompt.
      const hasFailed = fetchBillingPaymentMethod.rejected.match(lookUp);
      if (hasFailed || isLeft || !selectCanIncrease(getState(), page, item)) {
        const error = hasFailed ? lookUp.error : new Error('The dish was left while the card was looked up');
        void dispatch(reportNotOrdered(item, error));
        return;
      }
      // Read from the answer, because the store ignores it if another screen has begun a newer load.
      isCardFound = isCardStored(lookUp.payload);
    }
    if (!isCardFound && selectIsCardMissing(getState(), page, item)) {
      dispatch(setBillingModalVisibility({ isVisible: true, onBillingSuccess: warnAndOrder }));
    } else {
      warnAndOrder();
    }
  };

export const decreaseOrder =
  ({ item, page }: Pick<Press, 'item' | 'page'>) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    if (!selectCanDecrease(getState(), page, item)) return;
    const newQuantity = selectQuantity(getState(), page, item) - 1;
    dispatch(createOrUpdateItemOrder({ item, newQuantity, page }));
  };
