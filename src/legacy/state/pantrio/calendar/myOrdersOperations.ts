import { nanoid } from '@reduxjs/toolkit';

import type { DateInput } from '@/core/values/dates';
import { add_app_error } from '../../app/appErrors';
import { selectCookies, selectProductRecord } from '../../app/user';
import type { LegacyThunk } from '../../store';
import { getUserOrdersForCompany } from '../pantrioApi';
import { selectMyOrdersModalState } from '../pantrioSelectors';
import { getDateKey, getEndOfWeek, getStartOfWeek } from '../rules/weeks';
import { myOrdersFailed, myOrdersLoaded, myOrdersRequested } from './myOrdersSlice';

/** Loads the user's orders of the date's week. Never rejects. */
export const setMyOrders =
  (date: DateInput): LegacyThunk =>
  async (dispatch, getState) => {
    const companyId = selectProductRecord(getState(), 'pantrio')?.company.id;
    const loadId = nanoid();
    const isLatest = () => selectMyOrdersModalState(getState()).loadId === loadId;
    dispatch(myOrdersRequested(loadId));
    try {
      if (companyId === undefined) throw new Error('The user has no Pantrio record.');
      const orders = await getUserOrdersForCompany({
        companyId,
        cookies: selectCookies(getState()),
        startDate: getDateKey(getStartOfWeek(date)),
        endDate: getDateKey(getEndOfWeek(date)),
      });
      if (isLatest()) dispatch(myOrdersLoaded(orders));
    } catch (error) {
      if (!isLatest()) return;
      void dispatch(add_app_error(error as Error));
      dispatch(myOrdersFailed());
    }
  };
