import { createSelector } from '@reduxjs/toolkit';

import { deep_equals } from '@/core/values/collections';
import type { Company } from '@/dashboard/state/records';
import {
  selectIsRestrictedDashboardDataAtAnyCompany,
  selectUpcomingOrderCount,
  selectUserCompanyInfo,
  selectUserCompanyInfoAssignedLocations,
} from '@/dashboard/state/user/userSelectors';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';

const noCompanies: Company[] = [];

/** The record stays the same when a reloaded profile has the same content. */
export const selectUserLocationsState = createSelector(
  [
    selectUserCompanyInfoAssignedLocations,
    (state: V3State) => selectUserCompanyInfo(state).companies ?? noCompanies,
    selectUpcomingOrderCount,
    selectIsRestrictedDashboardDataAtAnyCompany,
  ],
  (assignedLocations, companies, upcomingOrderCount, isRestrictedDashboardDataAtAnyCompany) => {
    const locationsUserIsAdminOn = assignedLocations.filter(({ isCompanyAdmin }) => isCompanyAdmin);
    return {
      assignedLocations,
      companies,
      upcomingOrderCount,
      isUserAdminOnAnyLocation: locationsUserIsAdminOn.length > 0,
      locationsUserIsAdminOn,
      hasMultipleCompanies: companies.length > 1,
      isUserGuestOnly: assignedLocations.every(({ isGuest }) => isGuest),
      isUserRfOnly: assignedLocations.every(
        ({ isCateringLocation, isPantrioLocation }) => isCateringLocation && !isPantrioLocation,
      ),
      isInvitingColleaguesAllowed: companies.some(({ allowEmployeeInvites }) => allowEmployeeInvites),
      isRestrictedDashboardDataAtAnyCompany,
    };
  },
  { memoizeOptions: { resultEqualityCheck: deep_equals } },
);

/** Flags derived from the user's locations and companies. A view that needs only one should select it. */
export const useUserLocationsState = () => useV3Selector(selectUserLocationsState);
