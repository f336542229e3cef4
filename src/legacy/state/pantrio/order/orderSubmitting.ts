import { isFullySubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import { add_app_error } from '../../app/appErrors';
import { selectLocation } from '../../app/header';
import { selectIsPantrioAdmin } from '../../app/user';
import type { LegacyState, LegacyThunk } from '../../store';
import { selectDidOrderChange, selectMealOrder, selectOrderModal } from '../pantrioSelectors';
import { getMealLockAndDeliveryFlags } from '../rules/mealTimeline';
import { calculateTotalNumberOfItemsInOrder } from '../rules/orderLines';
import { checkIfPaymentMethodExists, nameOrder, saveOrder } from './orderSaving';

/**
 * The message that the screen must show after a submit. Null if there is none: the order is now empty, another dialog
 * explains the refusal, or the meal is no longer open.
 */
export type SubmitOutcome = 'placed' | 'failed' | 'locked' | 'needsCard' | null;

function selectNeedsCard(state: LegacyState): boolean {
  const { orderTotalBreakdown, subsidyRule } = selectOrderModal(state);
  if (subsidyRule?.userBuyIn && !selectIsPantrioAdmin(state)) return true;
  return !isFullySubsidizedMeal(subsidyRule ?? {}) && (orderTotalBreakdown.total ?? 0) > 0;
}

const selectClosesAfterSave = (state: LegacyState) =>
  selectOrderModal(state).isGuestView && !selectLocation(state, 'pantrio')?.guest_ordering_enabled;

/**
 * Checks the deadline and the card, then saves the edited order. `onClosed` is called if a guest can't stay on the
 * page.
 */
export const submitOrder =
  (track: Parameters<typeof saveOrder>[0], onClosed: () => void): LegacyThunk<Promise<SubmitOutcome>> =>
  async (dispatch, getState) => {
    const { inProgressOrder, loadId, meal } = selectOrderModal(getState());
    if (!meal) return null;
    // Check the deadline by the clock, because the meal's own flags are as old as its load.
    if (!getMealLockAndDeliveryFlags({ meal }).isOpenForOrders) return 'locked';

    const isCancellation = calculateTotalNumberOfItemsInOrder(inProgressOrder) === 0;
    // If the order has no changes, it was saved before in spite of an error. So it needs no check for a card.
    if (selectDidOrderChange(getState()) && !isCancellation && selectNeedsCard(getState())) {
      const hasCard = await dispatch(checkIfPaymentMethodExists()).catch(() => null);
      const open = selectOrderModal(getState());
      const isReplaced = open.mealId !== meal.id || !selectDidOrderChange(getState());
      if (isReplaced ? open.loadId !== loadId : !hasCard)
        void dispatch(add_app_error(new Error('The order was not sent.'), nameOrder(meal.id)));
      // After a link, another meal is open, and the user hasn't submitted that one.
      if (isReplaced) return null;
      if (!hasCard) return hasCard === null ? 'failed' : 'needsCard';
    }

    const closesAfterSave = selectClosesAfterSave(getState());
    const outcome = await dispatch(saveOrder(track, closesAfterSave, onClosed));
    // The result can be empty, because another device may have cancelled the other dishes.
    const isEmptied = isCancellation || selectMealOrder(getState(), meal.id).length === 0;
    return outcome === 'placed' && (isEmptied || closesAfterSave) ? null : outcome;
  };
