import { isRejected } from '@reduxjs/toolkit';

import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { selectPastOrders, setPastOrders } from '@/dashboard/data/orders/pastOrdersSlice';
import { selectUpcomingOrders, setUpUpcomingOrders } from '@/dashboard/data/orders/upcomingOrdersSlice';
import { countSaves, finishRequests, hasRunningSaves } from '@/dashboard/data/savingRequests';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import type { V3Dispatch, V3State, V3Thunk } from '@/dashboard/state/v3State';
import { getUpcomingSpan } from './weeks';

interface OrderList {
  load: (dispatch: V3Dispatch, isInBackground: boolean) => Promise<{ meta: { requestId: string } }>;
  selectDays: (state: V3State) => object;
  selectLoadId: (state: V3State) => string | null;
}

/**
 * A change made on Meal Details may still be running when the user is back. The list loads at once, because the user may
 * need a pickup code now, and again when the change has been saved.
 */
const loadList =
  (list: OrderList, keepsRows = false): V3Thunk =>
  async (dispatch, getState, isInBackground = false) => {
    const result = await list.load(dispatch, isInBackground || keepsRows);
    const isLatest = () => list.selectLoadId(getState()) === result.meta.requestId;
    if (!isLatest()) return;
    // An empty list shows the failure itself.
    const hasRows = Object.keys(list.selectDays(getState())).length > 0;
    if (isRejected(result) && hasRows && !isInBackground) void dispatch(addAppError({ error: result.error }));

    const savesBefore = countSaves();
    const wasSaving = hasRunningSaves();
    await finishRequests();
    const isOutdated = wasSaving || countSaves() !== savesBefore;
    // Only a list with rows loads in the background. An empty one must show a failure, and not that there are no orders.
    if (isOutdated && isLatest()) await dispatch(loadList(list, hasRows));
  };

export const loadUpcomingOrders = () =>
  loadList({
    load: (dispatch, isInBackground) =>
      dispatch(setUpUpcomingOrders({ ...getUpcomingSpan(getToday(DATE_FORMATS.YYYYMMDD)), isInBackground })),
    selectDays: (state) => selectUpcomingOrders(state).orders,
    selectLoadId: (state) => selectUpcomingOrders(state).loadId,
  });

export const loadPastOrders = () =>
  loadList({
    load: (dispatch, isInBackground) => dispatch(setPastOrders({ isInBackground })),
    selectDays: (state) => selectPastOrders(state).meals,
    selectLoadId: (state) => selectPastOrders(state).loadId,
  });
