import { selectProductRecord } from '../../state/app/user';
import { setAdminPickupCodeModalVisible } from '../../state/pantrio/calendar/pickupCodesOperations';
import { selectPickupCodesModalState } from '../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';

/** The way into the administrators' pickup codes of a day. Without a day it can only close them. */
export function usePickupCodeModalState(date?: string) {
  const dispatch = useLegacyDispatch();
  return {
    handleClose: () => dispatch(setAdminPickupCodeModalVisible({ isVisible: false })),
    handleOpenPickupCodes: () => {
      if (date) dispatch(setAdminPickupCodeModalVisible({ date, isVisible: true }));
    },
    isAdmin: useLegacySelector((state) => !!selectProductRecord(state, 'pantrio')?.is_company_admin),
    isPickupCodeModalVisible: useLegacySelector((state) => selectPickupCodesModalState(state).isVisible),
  };
}
