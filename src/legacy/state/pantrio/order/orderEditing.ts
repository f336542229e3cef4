import { selectProductRecord, selectUser } from '../../app/user';
import type { LegacyThunk } from '../../store';
import { selectOrderModal } from '../pantrioSelectors';
import { createOrUpdateMealItemOrder } from '../rules/orderLines';
import { linesChanged } from './orderModalSlice';
import { loadOrderTotalBreakdown, scheduleOrderTotalBreakdown } from './orderTotals';

export const updateItemQuantityForInProgressOrder =
  ({ itemId, newQuantity }: { itemId: number; newQuantity: number }): LegacyThunk<void> =>
  (dispatch, getState) => {
    const { inProgressOrder, meal } = selectOrderModal(getState());
    const userId = selectProductRecord(getState(), 'pantrio')?.id;
    if (!meal || userId === undefined) return;
    const userName = selectUser(getState()).name ?? '';
    const change = { inProgressOrder, itemId, meal, mealId: meal.id, newQuantity, userId, userName };
    dispatch(linesChanged(createOrUpdateMealItemOrder(change)));
    dispatch(scheduleOrderTotalBreakdown());
  };

/** Discards the edits. */
export const reloadInProgressOrder = (): LegacyThunk<void> => (dispatch, getState) => {
  const { order } = selectOrderModal(getState());
  if (!order) return;
  dispatch(linesChanged(order));
  void dispatch(loadOrderTotalBreakdown());
};
