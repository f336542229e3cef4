import { useEffect } from 'react';

import {
  ADMIN_PICKUP_CODES_FILTER_OPTIONS as KEYS,
  resetAdminPickupCodeState,
  selectAdminPickupCodesVisibility,
  setAdminPickupCodesModalVisibility,
} from '@/dashboard/data/pickup_codes/adminPickupCodesSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useLingering } from '@/ui/overlays/overlayMotion';
import { PageDrawer } from '@/ui/overlays/PageDrawer';
import { AdminPickupCodesFilters } from './AdminPickupCodesFilters';
import { AdminPickupCodesListView } from './AdminPickupCodesListView';
import { useAdminPickupCodesFilters, useAdminPickupCodesFilterState } from './useAdminPickupCodesState';

const TITLE = 'User Pickup Codes';

/** The sheet in which an administrator finds any box of a day. */
export function AdminPickupCodesModal() {
  const dispatch = useV3Dispatch();
  const isVisible = useV3Selector(selectAdminPickupCodesVisibility);
  useEffect(() => () => void dispatch(resetAdminPickupCodeState()), [dispatch]);
  return useLingering(isVisible) ? <AdminPickupCodes isVisible={isVisible} /> : null;
}

function AdminPickupCodes({ isVisible }: { isVisible: boolean }) {
  const dispatch = useV3Dispatch();
  // Read here and not inside the drawer, which keeps its last content while it slides away: closing empties the store at
  // once.
  const filters = useAdminPickupCodesFilterState();
  const list = useAdminPickupCodesFilters();
  const { onFilterChange, selectedUser } = filters;
  const close = () => dispatch(setAdminPickupCodesModalVisibility(false));
  const goBack = () => onFilterChange({ key: KEYS.selectedUser, value: null });
  return (
    <PageDrawer
      isVisible={isVisible}
      label={TITLE}
      onBack={selectedUser?.userName ? goBack : undefined}
      onClose={close}
      title={selectedUser?.userName ? selectedUser.eaterName : TITLE}
    >
      {!selectedUser && <AdminPickupCodesFilters adminPickupCodeFilterState={filters} />}
      <AdminPickupCodesListView {...list} />
    </PageDrawer>
  );
}
