import { navigationRef, PAGE_NAME } from '@/core/navigation/navigation';
import { selectHasUnsavedOrder } from '@/dashboard/data/ordering/orderSaving';
import { hasUnfinishedSaves } from '@/dashboard/ratings/waitingSaves';
import type { AssignedLocation } from '@/dashboard/state/records';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import { fetchUserData } from '@/dashboard/state/user/userSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { followOffices } from '@/ui/pages/followOffices';

const getIds = (offices: AssignedLocation[]) => offices.map(({ locationId }) => locationId);

export const reloadProfile = async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
  const reload = await dispatch(fetchUserData());
  if (!fetchUserData.fulfilled.match(reload)) return;
  await followOffices({
    canRestart: () =>
      navigationRef.getCurrentRoute()?.name === PAGE_NAME.calendar &&
      !selectHasUnsavedOrder(getState()) &&
      !hasUnfinishedSaves(),
    current: getIds(reload.payload.assignedLocations),
    known: getIds(selectUserCompanyInfoAssignedLocations(getState())),
  });
};
