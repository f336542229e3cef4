import { nanoid } from '@reduxjs/toolkit';

import { fetchAdminPickupCodes } from '@/dashboard/data/pickup_codes/adminPickupCodesApi';
import {
  pickupCodeModalSelectedUserFormatter,
  type PickupCodeUserSuggestion,
} from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';
import { selectCookies, selectProductRecord } from '../../app/user';
import type { LegacyThunk } from '../../store';
import { selectPickupCodesModalState } from '../pantrioSelectors';
import {
  pickupCodesClosed,
  pickupCodesFailed,
  pickupCodesLoaded,
  pickupCodesOpened,
  pickupCodesRequested,
  pickupCodeUserSelected,
} from './pickupCodesSlice';

/** Loads every box of the company on that day. Never rejects. */
export const getAdminPickupCodes =
  (date: string): LegacyThunk =>
  async (dispatch, getState, isInBackground = false) => {
    const companyId = selectProductRecord(getState(), 'pantrio')?.company.id;
    const loadId = nanoid();
    dispatch(pickupCodesRequested({ isInBackground, loadId }));
    const codes =
      companyId !== undefined &&
      (await fetchAdminPickupCodes({ companyId, cookies: selectCookies(getState()), date }).catch(
        () => null,
      ));
    if (selectPickupCodesModalState(getState()).loadId !== loadId) return;
    dispatch(codes ? pickupCodesLoaded(codes) : pickupCodesFailed());
  };

export const setAdminPickupCodeModalVisible =
  (sheet: { isVisible: true; date: string } | { isVisible: false }): LegacyThunk<void> =>
  (dispatch) => {
    if (sheet.isVisible) {
      dispatch(pickupCodesOpened({ date: sheet.date }));
      void dispatch(getAdminPickupCodes(sheet.date));
    } else {
      dispatch(pickupCodesClosed());
    }
  };

export const setPickupCodeModalSelectedUser =
  (user: PickupCodeUserSuggestion | null): LegacyThunk<void> =>
  (dispatch, getState) => {
    const { meals } = selectPickupCodesModalState(getState());
    dispatch(pickupCodeUserSelected(user && pickupCodeModalSelectedUserFormatter(user, meals)));
  };
