/*
 * Keeps the stored card and the progress of loading, saving and deleting it in the dashboard's
 * Redux state. The thunks take the cookies from the user state, call the billing API and report
 * through actions that the reducers below turn into flags, errors and notifications. Fetches are
 * numbered by request id, so that a slow answer can't overwrite the result of a newer fetch, a
 * save or a deletion. The slice also holds the visibility of the billing modal and form, with the
 * callback that continues an order.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { isLostAnswer } from '@/core/http/lostAnswers';
import { codeOf } from '../codedError';
import { STRIPE_ERROR_CODE } from '../constants/menuConstants';
import type { PaymentMethod } from '../records';
import { selectCookies } from '../user/userSelectors';
import { createV3Thunk, type V3State } from '../v3State';
import {
  createPaymentMethod,
  getPaymentMethod,
  removePaymentMethod,
  toPaymentMethodBody,
  type CardToken,
} from './billingApi';

/**
 * What the user is told after an attempt to save a card. `errorCode` is a code from which a text
 * can be chosen, not the text itself.
 */
export interface PaymentMethodSavedNotification {
  error: boolean;
  errorCode: string;
  redirect: boolean;
  success: boolean;
  visible: boolean;
}

export interface BillingState {
  /**
   * `busy` blocks a second deletion, `error` marks one that was refused, and the last flag says
   * whether the checks before deletion are shown.
   */
  deletePaymentMethod: { busy: boolean; error: boolean; shouldDeleteValidationsVisible: boolean };
  /**
   * The message of the last failed fetch or save; a failed deletion is kept in
   * `deletePaymentMethod` instead.
   */
  error: string | null;
  /**
   * Shared by fetching and saving, but not set by a deletion, which has its own `busy`.
   */
  isLoading: boolean;
  /** The modal that interrupts an order while no card is stored. */
  isModalVisible: boolean;
  isMyAccountBillingFormVisible: boolean;
  /** Continues the interrupted order. */
  onBillingSuccess: (() => void) | null;
  paymentMethod: PaymentMethod | null;
  paymentMethodSavedNotification: PaymentMethodSavedNotification;
  /** The latest fetch: older answers are ignored. */
  fetchId: string | null;
}

/**
 * Also the value to which the notification returns, on a reset and at the start of each save.
 */
const noNotification: PaymentMethodSavedNotification = {
  error: false,
  errorCode: '',
  redirect: false,
  success: false,
  visible: false,
};

const initialState: BillingState = {
  deletePaymentMethod: { busy: false, error: false, shouldDeleteValidationsVisible: false },
  error: null,
  isLoading: false,
  isModalVisible: false,
  isMyAccountBillingFormVisible: false,
  onBillingSuccess: null,
  paymentMethod: null,
  paymentMethodSavedNotification: noNotification,
  fetchId: null,
};

export const selectBilling = (state: V3State) => state.dashboard.shared.billing;
export const selectBillingModalVisibility = (state: V3State) => selectBilling(state).isModalVisible;
export const selectMyAccountBillingFormVisibility = (state: V3State) =>
  selectBilling(state).isMyAccountBillingFormVisible;
/**
 * Both null and an empty object count as no card.
 */
export const isCardStored = (card: PaymentMethod | null) => Object.keys(card ?? {}).length > 0;
export const selectHasBillingPaymentMethod = (state: V3State) =>
  isCardStored(selectBilling(state).paymentMethod);
export const selectPaymentMethodSavedNotification = (state: V3State) =>
  selectBilling(state).paymentMethodSavedNotification;

export const fetchBillingPaymentMethod = createV3Thunk(
  'billingPage/fetchBillingPaymentMethod',
  (_: void, { getState }) => getPaymentMethod({ cookies: selectCookies(getState()) }),
);

/**
 * On failure this both notifies and rejects: the notification carries the code, the rejection
 * fills `error`.
 */
export const updateBillingPaymentMethod = createV3Thunk(
  'billingPage/updateBillingPaymentMethod',
  async ({ stripeToken }: { stripeToken: CardToken }, { dispatch, getState }) => {
    try {
      // The `await` is needed: without it a rejected promise would leave the `try` block and the
      // `catch` below would never run.
      return await createPaymentMethod({
        cookies: selectCookies(getState()),
        payload: toPaymentMethodBody(stripeToken),
      });
    } catch (error) {
      // With a lost answer nobody knows whether the card was saved, so no failure is announced.
      if (!isLostAnswer(error)) dispatch(setErrorPaymentMethodSavedNotification(error));
      // Without rethrowing, the thunk would be fulfilled with undefined, and that would replace
      // the stored card.
      throw error;
    }
  },
);

/** Never rejects: the outcome is in `deletePaymentMethod`. */
export const deleteBillingPaymentMethod = createV3Thunk(
  'billingPage/deleteBillingPaymentMethod',
  async (_: void, { dispatch, getState }) => {
    const { deletePaymentMethod, paymentMethod } = selectBilling(getState());
    // Nothing to delete, or a deletion is already running. No action of the slice's own is
    // dispatched then, so the flags stay as they are.
    if (!paymentMethod?.id || deletePaymentMethod.busy) return;
    // Set before the request starts, so that a second call finds `busy` and returns.
    dispatch(deletePaymentMethodBusy());
    // Hides the checks and, through the reducer, also clears the error of an earlier attempt.
    dispatch(deletePaymentMethodShowValidations({ shouldDeleteValidationsVisible: false }));
    try {
      await removePaymentMethod({ cookies: selectCookies(getState()), id: paymentMethod.id });
      dispatch(deletePaymentMethodSuccess());
    } catch (error) {
      // Ends `busy` in either case, but only a refusal shows as an error. After a lost answer the
      // card stays in the state, although the server may have deleted it.
      dispatch(deletePaymentMethodError({ isRefused: !isLostAnswer(error) }));
    }
  },
);

/** Also called when the card was changed, because a running fetch may bring older data. */
function endFetch(state: BillingState) {
  // No request id equals null, so the answer of a fetch that is still running will be dropped.
  state.fetchId = null;
  state.isLoading = false;
}

const billingSlice = createSlice({
  name: 'billingPage',
  initialState,
  reducers: {
    setBillingModalVisibility: (
      state,
      { payload }: PayloadAction<{ isVisible: boolean; onBillingSuccess?: (() => void) | null }>,
    ) => {
      state.isModalVisible = payload.isVisible;
      // A call without a callback clears the previous one, so hiding the modal also forgets the
      // interrupted order unless the callback is passed again.
      state.onBillingSuccess = payload.onBillingSuccess ?? null;
    },
    setMyAccountBillingFormVisibility: (state, { payload }: PayloadAction<boolean>) => {
      state.isMyAccountBillingFormVisible = payload;
    },
    setPaymentMethodSavedNotification: () => undefined,
    setSuccessPaymentMethodSavedNotification: ({ paymentMethodSavedNotification }) => {
      Object.assign(paymentMethodSavedNotification, { success: true, visible: true });
    },
    setErrorPaymentMethodSavedNotification: {
      // The store keeps error codes, not error objects.
      prepare: (failure: unknown) => ({ payload: { code: codeOf(failure) ?? STRIPE_ERROR_CODE.unknown } }),
      reducer: ({ paymentMethodSavedNotification }, { payload }: PayloadAction<{ code: string }>) => {
        // Changes three fields in place; the others keep the values they had since the last reset.
        Object.assign(paymentMethodSavedNotification, {
          error: true,
          errorCode: payload.code,
          visible: true,
        });
      },
    },
    resetPaymentMethodSavedNotification: (state) => {
      // Sharing the constant is fine, because Immer copies an object before a reducer changes it
      // and leaves the original alone.
      state.paymentMethodSavedNotification = noNotification;
    },
    deletePaymentMethodBusy: ({ deletePaymentMethod }) => {
      deletePaymentMethod.busy = true;
    },
    deletePaymentMethodSuccess: (state) => {
      // Clears `busy`, `error` and the visible checks in one step.
      state.deletePaymentMethod = initialState.deletePaymentMethod;
      state.paymentMethod = null;
      endFetch(state);
    },
    deletePaymentMethodError: (state, { payload }: PayloadAction<{ isRefused: boolean }>) => {
      // The initial values end `busy` and hide the checks, leaving only the outcome.
      state.deletePaymentMethod = { ...initialState.deletePaymentMethod, error: payload.isRefused };
    },
    deletePaymentMethodShowValidations: (
      { deletePaymentMethod },
      { payload }: PayloadAction<{ shouldDeleteValidationsVisible: boolean }>,
    ) => {
      deletePaymentMethod.shouldDeleteValidationsVisible = payload.shouldDeleteValidationsVisible;
      // A failed deletion can be retried.
      if (!payload.shouldDeleteValidationsVisible) deletePaymentMethod.error = false;
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(fetchBillingPaymentMethod.pending, (state, { meta }) => {
        // The newest fetch takes over: if A starts and then B, this holds B's id, and A's answer
        // is ignored whenever it arrives.
        state.fetchId = meta.requestId;
        state.isLoading = true;
      })
      .addCase(fetchBillingPaymentMethod.fulfilled, (state, { meta, payload }) => {
        if (state.fetchId !== meta.requestId) return;
        endFetch(state);
        state.paymentMethod = payload;
      })
      .addCase(fetchBillingPaymentMethod.rejected, (state, { error, meta }) => {
        // The failure of an outdated fetch is ignored too, so it neither ends the loading state of
        // the newer one nor shows an error.
        if (state.fetchId !== meta.requestId) return;
        endFetch(state);
        state.error = error.message ?? '';
      })
      .addCase(updateBillingPaymentMethod.pending, (state) => {
        state.isLoading = true;
        state.paymentMethodSavedNotification = noNotification;
      })
      .addCase(updateBillingPaymentMethod.fulfilled, (state, { payload }) => {
        // A fetch that began before the save could still bring the previous card, so it is
        // cancelled here.
        endFetch(state);
        state.paymentMethod = payload;
      })
      .addCase(updateBillingPaymentMethod.rejected, (state, { error }) => {
        // Unlike a successful save, this leaves `fetchId` alone: the card wasn't replaced, so a
        // running fetch may still deliver.
        state.isLoading = false;
        state.error = error.message ?? '';
      });
  },
});

export const {
  deletePaymentMethodBusy,
  deletePaymentMethodError,
  deletePaymentMethodShowValidations,
  deletePaymentMethodSuccess,
  resetPaymentMethodSavedNotification,
  setBillingModalVisibility,
  setErrorPaymentMethodSavedNotification,
  setMyAccountBillingFormVisibility,
  setPaymentMethodSavedNotification,
  setSuccessPaymentMethodSavedNotification,
} = billingSlice.actions;
export const billingReducer = billingSlice.reducer;
