import { nanoid } from '@reduxjs/toolkit';

import { add_app_error } from '../../app/appErrors';
import { selectCookies } from '../../app/user';
import type { LegacyThunk } from '../../store';
import { getOrderTotalBreakdown } from '../pantrioApi';
import { selectOrderModal } from '../pantrioSelectors';
import { convertOrderToOrderTotalItems } from '../rules/orderLines';
import { totalsLoaded, totalsRequested } from './orderModalSlice';

/** Several changes within this time cause only one request. */
const PAUSE_AFTER_CHANGE = 250;
const PAUSE_AFTER_FAILURE = 3000;
const LONGEST_PAUSE = 60_000;

/**
 * Repeats the request until there is an answer, because the order can't be placed without it. The pauses become longer.
 * The repetition ends when the store has another `totalsLoadId` or none, so no timer needs to be cleared.
 */
const requestTotals =
  (totalsLoadId: string, pause = PAUSE_AFTER_FAILURE): LegacyThunk =>
  async (dispatch, getState) => {
    const isWanted = () => selectOrderModal(getState()).totalsLoadId === totalsLoadId;
    const { inProgressOrder, mealId } = selectOrderModal(getState());
    if (!isWanted() || mealId === null) return;
    try {
      const items = convertOrderToOrderTotalItems(inProgressOrder);
      const totals = await getOrderTotalBreakdown({ cookies: selectCookies(getState()), items, mealId });
      // Without this figure, the app wouldn't check whether the user needs a card.
      if (typeof totals?.total !== 'number') throw new Error('The answer holds no order total.');
      if (isWanted()) dispatch(totalsLoaded(totals));
    } catch (error) {
      if (!isWanted()) return;
      if (pause === PAUSE_AFTER_FAILURE) void dispatch(add_app_error(error));
      const nextPause = Math.min(2 * pause, LONGEST_PAUSE);
      setTimeout(() => void dispatch(requestTotals(totalsLoadId, nextPause)), pause);
    }
  };

/** Loads the totals of the edited lines. Resolves after the first try, and never rejects. */
export const loadOrderTotalBreakdown = (): LegacyThunk => (dispatch) => {
  const totalsLoadId = nanoid();
  dispatch(totalsRequested({ totalsLoadId }));
  return dispatch(requestTotals(totalsLoadId));
};

/** Marks the totals as loading at once, although the request waits: the old ones no longer match the order. */
export const scheduleOrderTotalBreakdown = (): LegacyThunk<void> => (dispatch) => {
  const totalsLoadId = nanoid();
  dispatch(totalsRequested({ totalsLoadId }));
  setTimeout(() => void dispatch(requestTotals(totalsLoadId)), PAUSE_AFTER_CHANGE);
};
