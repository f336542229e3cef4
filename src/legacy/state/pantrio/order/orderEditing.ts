import { selectProductRecord, selectUser } from '../../app/user';
import type { LegacyThunk } from '../../store';
import { selectOrderModal } from '../pantrioSelectors';
import { createOrUpdateMealItemOrder } from '../rules/orderLines';
import { changeOrderModal } from './orderModalSlice';
import { loadOrderTotalBreakdown, scheduleOrderTotalBreakdown } from './orderTotals';

export const updateItemQuantityForInProgressOrder =
  ({ itemId, newQuantity }: { itemId: number; newQuantity: number }): LegacyThunk<void> =>
  (dispatch, getState) => {
    const { inProgressOrder, meal, order, removedNames } = selectOrderModal(getState());
    const userId = selectProductRecord(getState(), 'pantrio')?.id;
    if (!meal || !order || userId === undefined) return;
    const userName = selectUser(getState()).name ?? '';
    const edited = createOrUpdateMealItemOrder({
      inProgressOrder,
      itemId,
      meal,
      mealId: meal.id,
      newQuantity,
      originalOrder: order,
      removedNames,
      userId,
      userName,
    });
    // The meal may have been served behind the dish's page. Its ratings would hide the order.
    dispatch(changeOrderModal({ ...edited, isModalInRatingState: false }));
    dispatch(scheduleOrderTotalBreakdown());
  };

/** Discards the edits. */
export const reloadInProgressOrder = (): LegacyThunk<void> => (dispatch, getState) => {
  const { order } = selectOrderModal(getState());
  if (!order) return;
  dispatch(changeOrderModal({ inProgressOrder: order, removedNames: {} }));
  void dispatch(loadOrderTotalBreakdown());
};
