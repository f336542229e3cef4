import { selectIsPantrioAdmin } from '../../state/app/user';
import { setAdminPickupCodeModalVisible } from '../../state/pantrio/calendar/pickupCodesOperations';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';

/** Opens the administrator's pickup codes of a day. */
export function usePickupCodeModalState(date: string) {
  const dispatch = useLegacyDispatch();
  return {
    handleOpenPickupCodes: () => dispatch(setAdminPickupCodeModalVisible({ date, isVisible: true })),
    isAdmin: useLegacySelector(selectIsPantrioAdmin),
  };
}
