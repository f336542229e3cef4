import { useState } from 'react';

import {
  selectBillingModalVisibility,
  selectBilling,
  setBillingModalVisibility,
} from '@/dashboard/state/billing/billingSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { OvModal } from '@/ui/overlays/OvModal';
import { BillingInformation } from './BillingInformation';

/** Stands once above every screen. An order that costs something opens it while no card is stored, and waits. */
export function BillingModalWrapper() {
  const dispatch = useV3Dispatch();
  const isVisible = useV3Selector(selectBillingModalVisibility);
  const onBillingSuccess = useV3Selector((state) => selectBilling(state).onBillingSuccess);
  const [showBillingForm, setShowBillingForm] = useState(false);
  const close = () => {
    setShowBillingForm(false);
    dispatch(setBillingModalVisibility({ isVisible: false }));
  };
  return (
    <OvModal
      label="Payment card"
      closeOnOutsideClick={close}
      // The form has a cross in its own header.
      hideCloseButton={showBillingForm}
      isVisible={isVisible}
      onBackdropPress={close}
      onClose={close}
    >
      <BillingInformation
        closeBillingModal={close}
        onBillingSuccess={onBillingSuccess}
        setShowBillingForm={setShowBillingForm}
        showBillingForm={showBillingForm}
      />
    </OvModal>
  );
}
