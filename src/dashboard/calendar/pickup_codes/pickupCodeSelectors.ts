import { createSelector } from '@reduxjs/toolkit';

import { sortPickupCodeSuggestions } from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';
import {
  selectAdminPickupCodes,
  selectAdminPickupCodesFilters as selectFilters,
} from '@/dashboard/data/pickup_codes/adminPickupCodesSlice';
import { ALL_TEXT } from '@/dashboard/state/constants/menuConstants';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';
import { toCompanyOptions, toLocationOption } from '../placeOptions';
import { toFilter } from './multipleSelection';
import { findUsers, getUniqueUsers } from './pickupCodeSearch';

export const selectCompanyOptions = createSelector([selectUserCompanyInfoAssignedLocations], (locations) =>
  toCompanyOptions(locations.filter(({ isCompanyAdmin }) => isCompanyAdmin)),
);

/** The first company, until the user chooses another. */
export const selectCompany = (state: V3State) =>
  selectFilters(state).selectedCompany ?? selectCompanyOptions(state).at(0)?.value;

const allLocations = { label: 'All Locations', value: ALL_TEXT } as const;

export const selectLocationOptions = createSelector(
  [selectUserCompanyInfoAssignedLocations, selectCompany],
  (locations, company) => [
    allLocations,
    ...locations.filter(({ companyId }) => companyId === company).map(toLocationOption),
  ],
);

export const selectFilteredMeals = createSelector(
  [
    (state: V3State) => selectAdminPickupCodes(state).data,
    (state: V3State) => selectFilters(state).mealTypes,
    (state: V3State) => selectFilters(state).culinaryPartners,
    (state: V3State) => selectFilters(state).selectedLocation,
    selectUserCompanyInfoAssignedLocations,
  ],
  ({ filters: offered, meals }, mealTypes, culinaryPartners, selectedLocation, locations) => {
    const passesMealType = toFilter(mealTypes, offered.mealTypes);
    const passesPartner = toFilter(culinaryPartners, offered.culinaryPartners);
    // A box carries its location's name, not its id.
    const location = locations.find(({ locationId }) => locationId === selectedLocation);
    return meals.filter(
      ({ locationName, mealType, vendor }) =>
        passesMealType(mealType) &&
        passesPartner(vendor.id) &&
        (selectedLocation === ALL_TEXT || locationName === location?.locationName),
    );
  },
);

/** Sorted here, so that a keystroke only has to search. */
export const selectUniqueUsers = createSelector([selectFilteredMeals], (meals) =>
  sortPickupCodeSuggestions(getUniqueUsers(meals)),
);

export const selectSuggestionList = createSelector(
  [selectUniqueUsers, (state: V3State) => selectFilters(state).searchText],
  findUsers,
);
