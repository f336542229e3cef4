import { useEffect, useState } from 'react';

import {
  deletePaymentMethodShowValidations,
  fetchBillingPaymentMethod,
  selectBilling,
  selectMyAccountBillingFormVisibility,
  setMyAccountBillingFormVisibility,
} from '@/dashboard/state/billing/billingSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';

export function usePaymentDetailsState() {
  const dispatch = useV3Dispatch();
  const { deletePaymentMethod, paymentMethod } = useV3Selector(selectBilling);
  const isEditing = useV3Selector(selectMyAccountBillingFormVisibility);
  // Not the slice's `isLoading` and `error`: a save sets them too, and the form has to stay then.
  const [load, setLoad] = useState<'pending' | 'fulfilled' | 'rejected'>('pending');

  useEffect(() => {
    if (load !== 'pending') return;
    void dispatch(fetchBillingPaymentMethod()).then(({ meta }) => setLoad(meta.requestStatus));
  }, [dispatch, load]);

  // A card that was held from before stays shown, and once it is deleted there is known to be none.
  const card = paymentMethod?.id ? paymentMethod : undefined;
  if (load === 'rejected' && card) setLoad('fulfilled');

  return {
    card,
    closeForm: () => dispatch(setMyAccountBillingFormVisibility(false)),
    handleDelete: () =>
      dispatch(deletePaymentMethodShowValidations({ shouldDeleteValidationsVisible: true })),
    handleRefresh: () => setLoad('pending'),
    handleStartEditing: () => dispatch(setMyAccountBillingFormVisibility(true)),
    hasLoadFailed: load === 'rejected',
    isBusy: load === 'pending' || deletePaymentMethod.busy,
    isEditing,
  };
}
