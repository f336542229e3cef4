import { useIsFocused } from '@react-navigation/native';

import {
  deletePaymentMethodShowValidations,
  fetchBillingPaymentMethod,
  selectBilling,
  selectMyAccountBillingFormVisibility,
  setMyAccountBillingFormVisibility,
} from '@/dashboard/state/billing/billingSlice';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { useLoad } from '@/ui/pages/useLoad';
import { useReload } from '@/ui/pages/useReload';

/** Also succeeds when the load fails but the store still has a card from an earlier one. */
async function loadCard(dispatch: V3Dispatch, getState: () => V3State): Promise<boolean> {
  const result = await dispatch(fetchBillingPaymentMethod());
  return (
    fetchBillingPaymentMethod.fulfilled.match(result) || Boolean(selectBilling(getState()).paymentMethod?.id)
  );
}

export function usePaymentDetailsState() {
  const dispatch = useV3Dispatch();
  const { deletePaymentMethod, paymentMethod } = useV3Selector(selectBilling);
  const isEditing = useV3Selector(selectMyAccountBillingFormVisibility);
  const { refresh, reload, status } = useLoad(() => dispatch(loadCard));
  useReload(useIsFocused(), reload, status === 'error');

  return {
    card: paymentMethod?.id ? paymentMethod : undefined,
    closeForm: () => dispatch(setMyAccountBillingFormVisibility(false)),
    handleDelete: () =>
      dispatch(deletePaymentMethodShowValidations({ shouldDeleteValidationsVisible: true })),
    handleRefresh: refresh,
    handleStartEditing: () => dispatch(setMyAccountBillingFormVisibility(true)),
    hasLoadFailed: status === 'error',
    isBusy: status === 'loading' || deletePaymentMethod.busy,
    isEditing,
  };
}
