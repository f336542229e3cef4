import { catchUp } from '@/core/http/catchUp';
import { isLostAnswer } from '@/core/http/lostAnswers';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { isOrderConflict } from '@/dashboard/data/ordering/orderSavingApi';
import { getPaymentMethod } from '@/dashboard/state/billing/billingApi';
import { add_app_error } from '../../app/appErrors';
import { selectCookies, selectUser } from '../../app/user';
import { loadMissingAccount } from '../../app/userOperations';
import type { LegacyThunk } from '../../store';
import { renewUpcomingMeals } from '../../summary/pantrioSummaryOperations';
import { loadData } from '../calendar/calendarOperations';
import { setOrders } from '../calendar/mealListSlice';
import { isMealGone, isSoldOut, saveMealOrder } from '../pantrioApi';
import type { PantrioMeal, PantrioOrderLine } from '../pantrioRecords';
import { selectCalendarState, selectOrderModal } from '../pantrioSelectors';
import {
  getNameOnNewBox,
  mergeStoredOrder,
  nameBoxes,
  removeOrderItemsWithNoQuantity,
} from '../rules/orderLines';
import { loadMealDetail, refreshOrderModal } from './orderLoading';
import {
  changeOrderModal,
  GONE_MEAL,
  resetOrderModal,
  setOrderConflictModalState,
  setOrderSavedNotification,
  showMenuItemSoldOutModal,
} from './orderModalSlice';

type SaveOutcome = 'placed' | 'failed' | null;

type Track = (eventName: string, properties: Record<string, unknown>) => unknown;

/** For work after a save. If it fails, the save must not seem to have failed. */
const followUp = (work: () => unknown) => void (async () => work())().catch(() => undefined);

/** Names the meal's order for `add_app_error`. */
export const nameOrder = (mealId: number) => `order ${mealId}`;

const updateMealLists =
  (mealId: number, savedLines: PantrioOrderLine[]): LegacyThunk<void> =>
  (dispatch, getState) => {
    const { ordersByMealId } = selectCalendarState(getState());
    followUp(() => dispatch(loadData()));
    // The load has emptied the orders.
    dispatch(setOrders({ ...ordersByMealId, [mealId]: savedLines }));
    followUp(() => dispatch(renewUpcomingMeals()));
  };

const showRefusal =
  (error: unknown, meal: PantrioMeal): LegacyThunk<SaveOutcome> =>
  (dispatch, getState) => {
    dispatch(changeOrderModal({ isSaving: false }));
    // After a lost answer, all screens load again by themselves.
    if (isLostAnswer(error)) return null;
    // Load the meal again: an order from another device may have used up the subsidy, or a dish may be gone from the
    // menu.
    const renewal = dispatch(loadMealDetail({ mealId: meal.id }));
    const { loadId } = selectOrderModal(getState());
    renewal.catch((failure) => {
      // If a newer load has started, its result counts.
      if (!isMealGone(failure, meal.id) || selectOrderModal(getState()).loadId !== loadId) return;
      dispatch(changeOrderModal(GONE_MEAL));
      // The calendar still shows the meal, so it must load again.
      catchUp('a meal is no longer there');
    });
    if (isOrderConflict(error)) {
      dispatch(setOrderConflictModalState({ code: error.code, isVisible: true, meta: error.meta }));
    } else if (isSoldOut(error)) {
      dispatch(showMenuItemSoldOutModal(true));
    } else {
      dispatch(setOrderSavedNotification({ error: true, meal, success: false }));
      return 'failed';
    }
    return null;
  };

const showSuccess =
  (meal: PantrioMeal, closeAfterSave: boolean): LegacyThunk<void> =>
  (dispatch, getState) => {
    dispatch(changeOrderModal({ isEventTracked: true }));
    if (closeAfterSave || !selectOrderModal(getState()).visible) dispatch(resetOrderModal());
    else followUp(() => dispatch(refreshOrderModal({ mealId: meal.id })));
    dispatch(setOrderSavedNotification({ error: false, meal, success: true }));
  };

/**
 * Saves the edited order, and keeps what another device has ordered in the meantime. Returns null if a refusal has its
 * own dialog, if the answer was lost, or if the meal is no longer open. A second call during a save does nothing, and
 * returns null, too.
 */
export const saveOrder =
  (track: Track, closeAfterSave = false, onClosed?: () => void): LegacyThunk<Promise<SaveOutcome>> =>
  async (dispatch, getState) => {
    const { inProgressOrder: edited, isSaving, meal, order, removedNames } = selectOrderModal(getState());
    if (isSaving) return null;
    // Before the meal has loaded, the order is empty. Sending that would cancel the saved order.
    if (!meal) return null;

    const nameAllBoxes = () =>
      nameBoxes(edited, order ?? [], getNameOnNewBox(meal, selectUser(getState()).name ?? ''));
    let inProgressOrder = nameAllBoxes();
    const mealId = meal.id;
    const isStillOpen = () => selectOrderModal(getState()).mealId === mealId;
    // Store the names that are sent. After a lost answer, they show whether the order was saved.
    dispatch(changeOrderModal({ inProgressOrder, isSaving: true }));
    let savedLines: PantrioOrderLine[];
    try {
      if (inProgressOrder.some(({ namesOnBoxes }) => namesOnBoxes.includes(''))) {
        await dispatch(loadMissingAccount());
        inProgressOrder = nameAllBoxes();
        if (isStillOpen()) dispatch(changeOrderModal({ inProgressOrder }));
      }
      const changes = { inProgressOrder, order, removedNames };
      savedLines = await saveMealOrder({
        cookies: selectCookies(getState()),
        edit: (stored) => removeOrderItemsWithNoQuantity(mergeStoredOrder(stored, changes)),
        mealId,
      });
    } catch (error) {
      void dispatch(add_app_error(error, nameOrder(mealId)));
      return isStillOpen() ? dispatch(showRefusal(error, meal)) : null;
    }

    const event = EVENTS_TO_LOG_TO_FIREBASE.menuDetailsViewWithPlacingOrder;
    followUp(() => track(event, { mealId, product: 'pantrio', userId: selectUser(getState()).id }));
    dispatch(updateMealLists(mealId, savedLines));
    if (!isStillOpen()) return null;
    dispatch(showSuccess(meal, closeAfterSave));
    if (closeAfterSave) onClosed?.();
    return 'placed';
  };

/**
 * Whether a card is stored. Rejects if that is unknown, so that the user isn't asked for a card that they already have.
 */
export const checkIfPaymentMethodExists = (): LegacyThunk<Promise<boolean>> => async (_dispatch, getState) =>
  !!(await getPaymentMethod({ cookies: selectCookies(getState()) }));
