import { selectIsPantrioAdmin } from '../../state/app/user';
import { setAdminPickupCodeModalVisible } from '../../state/pantrio/calendar/pickupCodesOperations';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';

/** The way into the administrators' pickup codes of a day. */
export function usePickupCodeModalState(date: string) {
  const dispatch = useLegacyDispatch();
  return {
    handleOpenPickupCodes: () => dispatch(setAdminPickupCodeModalVisible({ date, isVisible: true })),
    isAdmin: useLegacySelector(selectIsPantrioAdmin),
  };
}
