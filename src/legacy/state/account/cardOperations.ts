/** None of these operations rejects. The store has their result. */

import { STRIPE_ERROR_CODE } from '@/core/enums';
import { isLostAnswer } from '@/core/http/lostAnswers';
import {
  type CardToken,
  createPaymentMethod,
  getPaymentMethod,
  removePaymentMethod,
  toPaymentMethodBody,
} from '@/dashboard/state/billing/billingApi';
import { codeOf } from '@/dashboard/state/codedError';
import { add_app_error } from '../app/appErrors';
import { isPantrioEnabled, selectCookies, selectProductContextData } from '../app/user';
import type { LegacyThunk } from '../store';
import {
  cardLoadFailed,
  cardLoadStarted,
  deletePaymentMethodBusy,
  deletePaymentMethodError,
  deletePaymentMethodShowValidations,
  deletePaymentMethodSuccess,
  deletePaymentMethodUnconfirmed,
  hideSavedPaymentMethodNotification,
  selectMyAccountState,
  SET_PAYMENT_METHOD,
  showSavedPaymentMethodErrorNotification,
  showSavedPaymentMethodSuccessNotification,
  UPDATE_PAYMENT_METHOD,
} from './myAccountSlice';

export const loadPaymentMethod = (): LegacyThunk => async (dispatch, getState, isInBackground) => {
  dispatch(cardLoadStarted());
  const { cardRevision, hasCardLoadFailed } = selectMyAccountState(getState());
  // A failed load in the background must not replace a form that the user is filling in.
  const keepsForm = isInBackground && !hasCardLoadFailed;
  const isNewest = () => selectMyAccountState(getState()).cardRevision === cardRevision;
  try {
    const card = await getPaymentMethod({ cookies: selectCookies(getState()) });
    if (isNewest()) dispatch(SET_PAYMENT_METHOD(card));
  } catch (error) {
    if (isNewest() && !keepsForm) dispatch(cardLoadFailed());
    await dispatch(add_app_error(error));
  }
};

export const setupMyAccountPage = (): LegacyThunk => async (dispatch, getState) => {
  dispatch(hideSavedPaymentMethodNotification());
  if (isPantrioEnabled(selectProductContextData(getState()))) await dispatch(loadPaymentMethod());
};

/** Resolves whether the card was saved. */
export const savePaymentMethod =
  ({ stripeToken }: { stripeToken: CardToken }): LegacyThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    try {
      const card = await createPaymentMethod({
        cookies: selectCookies(getState()),
        payload: toPaymentMethodBody(stripeToken),
      });
      dispatch(showSavedPaymentMethodSuccessNotification());
      dispatch(UPDATE_PAYMENT_METHOD(card));
      return true;
    } catch (error) {
      if (!isLostAnswer(error)) {
        dispatch(
          showSavedPaymentMethodErrorNotification({ error: codeOf(error) ?? STRIPE_ERROR_CODE.unknown }),
        );
      }
      return false;
    }
  };

export const deletePaymentMethod = (): LegacyThunk => async (dispatch, getState) => {
  const { deletePaymentMethod: deletion, paymentMethod } = selectMyAccountState(getState());
  if (!paymentMethod || deletion.busy) return;
  dispatch(deletePaymentMethodBusy());
  dispatch(deletePaymentMethodShowValidations({ shouldDeleteValidationsVisible: false }));
  try {
    await removePaymentMethod({ cookies: selectCookies(getState()), id: paymentMethod.id });
    dispatch(SET_PAYMENT_METHOD(null));
    dispatch(deletePaymentMethodSuccess());
  } catch (error) {
    dispatch(isLostAnswer(error) ? deletePaymentMethodUnconfirmed() : deletePaymentMethodError());
  }
};
