import { compareOffices } from '@/core/newStart';
import type { AssignedLocation } from '@/dashboard/state/records';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import { fetchUserData } from '@/dashboard/state/user/userSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';

const getIds = (offices: AssignedLocation[]) => offices.map(({ locationId }) => locationId);

/** The profile also has the number of upcoming orders, which the "Orders" tab shows. */
export const reloadProfile = async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
  const reload = await dispatch(fetchUserData());
  if (fetchUserData.fulfilled.match(reload))
    compareOffices(
      getIds(selectUserCompanyInfoAssignedLocations(getState())),
      getIds(reload.payload.assignedLocations),
    );
};
