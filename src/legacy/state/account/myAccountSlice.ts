import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { NotificationType } from '@/dashboard/state/notifications/notificationSettingsSlice';
import type { PaymentMethod } from '@/dashboard/state/records';
import type { LegacyState } from '../store';

interface DeleteState {
  busy: boolean;
  error: boolean;
  shouldDeleteValidationsVisible: boolean;
}

export interface MyAccountState {
  /** Null when no card is stored, or none has been loaded. */
  paymentMethod: PaymentMethod | null;
  /** Counts loads, saves and deletions. A load's answer is dropped if the count has changed since. */
  cardRevision: number;
  hasCardLoadFailed: boolean;
  /**
   * `error` is the code of the last refusal. It stays after the notice has closed, because it can also mark the zip.
   */
  paymentMethodSavedNotification: { error: string; success: boolean; visible: boolean };
  deletePaymentMethod: DeleteState;
  notificationTypes: NotificationType[];
  notificationOptedOut: { id: number }[];
  hasNotificationLoadFailed: boolean;
  /** The types whose switches were undone after a refused save. */
  refusedSwitches: number[];
}

const initialState: MyAccountState = {
  paymentMethod: null,
  cardRevision: 0,
  hasCardLoadFailed: false,
  paymentMethodSavedNotification: { error: '', success: false, visible: false },
  deletePaymentMethod: { busy: false, error: false, shouldDeleteValidationsVisible: false },
  notificationTypes: [],
  notificationOptedOut: [],
  hasNotificationLoadFailed: false,
  refusedSwitches: [],
};

type Choice = Pick<NotificationType, 'id' | 'optIn'>;

function setSwitch({ notificationTypes }: MyAccountState, { id, optIn }: Choice): void {
  for (const type of notificationTypes) if (type.id === id) type.optIn = optIn;
}

const myAccountSlice = createSlice({
  name: 'dashboard/my-account',
  initialState,
  reducers: {
    cardLoadStarted(state) {
      state.cardRevision += 1;
    },
    cardLoadFailed(state) {
      state.hasCardLoadFailed = true;
    },
    SET_PAYMENT_METHOD(state, { payload }: PayloadAction<PaymentMethod | null>) {
      state.cardRevision += 1;
      state.hasCardLoadFailed = false;
      state.paymentMethod = payload?.id ? payload : null;
    },
    UPDATE_PAYMENT_METHOD(state, { payload }: PayloadAction<PaymentMethod>) {
      state.cardRevision += 1;
      state.paymentMethod = { ...state.paymentMethod, ...payload };
    },

    showSavedPaymentMethodSuccessNotification(state) {
      state.paymentMethodSavedNotification = { error: '', success: true, visible: true };
    },
    showSavedPaymentMethodErrorNotification(state, { payload }: PayloadAction<{ error: string }>) {
      state.paymentMethodSavedNotification = { error: payload.error, success: false, visible: true };
    },
    hideSavedPaymentMethodNotification({ paymentMethodSavedNotification }) {
      Object.assign(paymentMethodSavedNotification, { success: false, visible: false });
    },
    clearSavedPaymentMethodErrorCode({ paymentMethodSavedNotification }) {
      paymentMethodSavedNotification.error = '';
    },

    setDeletePaymentMethodState({ deletePaymentMethod }, { payload }: PayloadAction<Partial<DeleteState>>) {
      Object.assign(deletePaymentMethod, payload);
    },

    notificationLoadStarted(state) {
      state.hasNotificationLoadFailed = false;
      state.refusedSwitches = [];
    },
    notificationLoadFailed(state) {
      state.hasNotificationLoadFailed = true;
    },
    notificationsLoaded(
      state,
      { payload }: PayloadAction<{ optOutPreferences: { id: number }[]; types: NotificationType[] }>,
    ) {
      state.notificationTypes = payload.types;
      state.notificationOptedOut = payload.optOutPreferences;
    },
    notificationSwitched(state, { payload: { id, optIn } }: PayloadAction<Choice>) {
      state.refusedSwitches = state.refusedSwitches.filter((refused) => refused !== id);
      setSwitch(state, { id, optIn });
    },
    notificationRefused(state, { payload: { id, optIn } }: PayloadAction<Choice>) {
      state.refusedSwitches.push(id);
      setSwitch(state, { id, optIn: !optIn });
    },
  },
});

export const myAccountReducer = myAccountSlice.reducer;
export const {
  cardLoadFailed,
  cardLoadStarted,
  clearSavedPaymentMethodErrorCode,
  hideSavedPaymentMethodNotification,
  notificationLoadFailed,
  notificationLoadStarted,
  notificationRefused,
  notificationsLoaded,
  notificationSwitched,
  SET_PAYMENT_METHOD,
  showSavedPaymentMethodErrorNotification,
  showSavedPaymentMethodSuccessNotification,
  UPDATE_PAYMENT_METHOD,
} = myAccountSlice.actions;

const { setDeletePaymentMethodState } = myAccountSlice.actions;

export const deletePaymentMethodBusy = () => setDeletePaymentMethodState({ busy: true });
export const deletePaymentMethodSuccess = () => setDeletePaymentMethodState(initialState.deletePaymentMethod);
export const deletePaymentMethodUnconfirmed = () => setDeletePaymentMethodState({ busy: false });
export const deletePaymentMethodError = () =>
  setDeletePaymentMethodState({ busy: false, error: true, shouldDeleteValidationsVisible: true });

/** Hiding the checks also clears a failure, so that the next tap on "Delete" asks again. */
export const deletePaymentMethodShowValidations = (
  checks: Pick<DeleteState, 'shouldDeleteValidationsVisible'>,
) =>
  setDeletePaymentMethodState(checks.shouldDeleteValidationsVisible ? checks : { ...checks, error: false });

export const selectMyAccountState = (state: LegacyState): MyAccountState => state.dashboard.myAccount;
