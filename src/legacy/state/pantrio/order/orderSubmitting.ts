import { isFullySubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import { add_app_error } from '../../app/appErrors';
import { selectLocation } from '../../app/header';
import { selectIsPantrioAdmin } from '../../app/user';
import type { LegacyState, LegacyThunk } from '../../store';
import {
  selectCalendarState,
  selectDidOrderChange,
  selectMealOrder,
  selectOrderModal,
} from '../pantrioSelectors';
import { getMealLockAndDeliveryFlags } from '../rules/mealTimeline';
import { calculateTotalNumberOfItemsInOrder } from '../rules/orderLines';
import { checkIfPaymentMethodExists, nameOrder, saveOrder } from './orderSaving';

/**
 * What the screen has to say after a submit. Null for nothing: the order was emptied, a refusal shows its own dialog,
 * or the meal is no longer open.
 */
export type SubmitOutcome = 'placed' | 'failed' | 'locked' | 'needsCard' | null;

function selectNeedsCard(state: LegacyState): boolean {
  const { orderTotalBreakdown, subsidyRule } = selectOrderModal(state);
  if (subsidyRule?.userBuyIn && !selectIsPantrioAdmin(state)) return true;
  return !isFullySubsidizedMeal(subsidyRule ?? {}) && (orderTotalBreakdown.total ?? 0) > 0;
}

const selectClosesAfterSave = (state: LegacyState) =>
  selectOrderModal(state).isGuestView && !selectLocation(state, 'pantrio')?.guest_ordering_enabled;

const selectNotice = (state: LegacyState) => selectCalendarState(state).orderSavedNotification;

/** Checks the deadline and the card, then saves the edited order. `onClosed` is for a guest who may not stay. */
export const submitOrder =
  (track: Parameters<typeof saveOrder>[0], onClosed: () => void): LegacyThunk<Promise<SubmitOutcome>> =>
  async (dispatch, getState) => {
    const { inProgressOrder, loadId, meal } = selectOrderModal(getState());
    if (!meal) return null;
    // The meal's own flags are as old as its load.
    if (!getMealLockAndDeliveryFlags({ meal }).isOpenForOrders) return 'locked';

    const isCancellation = calculateTotalNumberOfItemsInOrder(inProgressOrder) === 0;
    // Without changes, an order that was refused has turned out to be stored: sending it again only confirms it.
    if (selectDidOrderChange(getState()) && !isCancellation && selectNeedsCard(getState())) {
      const hasCard = await dispatch(checkIfPaymentMethodExists()).catch(() => null);
      const open = selectOrderModal(getState());
      const isReplaced = open.mealId !== meal.id || !selectDidOrderChange(getState());
      if (isReplaced ? open.loadId !== loadId : !hasCard)
        void dispatch(add_app_error(new Error('The order was not sent.'), nameOrder(meal.id)));
      // A link has opened another meal meanwhile, whose order nobody has submitted.
      if (isReplaced) return null;
      if (!hasCard) return hasCard === null ? 'failed' : 'needsCard';
    }

    const earlierNotice = selectNotice(getState());
    const closesAfterSave = selectClosesAfterSave(getState());
    await dispatch(saveOrder(track, closesAfterSave, onClosed));
    const notice = selectNotice(getState());
    if (notice === earlierNotice) return null;
    if (notice.error) return 'failed';
    // The rest of the order may have been cancelled elsewhere.
    const isEmptied = isCancellation || selectMealOrder(getState(), meal.id).length === 0;
    return notice.success && !isEmptied && !closesAfterSave ? 'placed' : null;
  };
