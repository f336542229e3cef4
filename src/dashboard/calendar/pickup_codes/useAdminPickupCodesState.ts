import { useEffect } from 'react';

import {
  pickupCodeModalSelectedUserFormatter,
  type PickupCodeUserSuggestion,
} from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';
import {
  ADMIN_PICKUP_CODES_FILTER_OPTIONS as KEYS,
  loadAdminPickupCodesForCompany,
  selectAdminPickupCodes,
  selectAdminPickupCodesDate,
  setAdminPickupCodesFilters,
  type FilterChange,
} from '@/dashboard/data/pickup_codes/adminPickupCodesSlice';
import { ALL_TEXT } from '@/dashboard/state/constants/menuConstants';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { useReload } from '@/ui/pages/useReload';
import { findMealToShow } from './pickupCodeSearch';
import {
  selectCompany,
  selectCompanyOptions,
  selectFilteredMeals,
  selectLocationOptions,
  selectSuggestionList,
  selectUniqueUsers,
} from './pickupCodeSelectors';

function loadCodes(dispatch: V3Dispatch, getState: () => V3State): void {
  const date = selectAdminPickupCodesDate(getState());
  const companyId = selectCompany(getState());
  if (date !== null && companyId !== undefined)
    void dispatch(loadAdminPickupCodesForCompany({ companyId, date }));
}

/** The sheet's filters and what they offer. Loads the codes of the selected company. */
export function useAdminPickupCodesFilterState() {
  const dispatch = useV3Dispatch();
  const { data, date, filters, isVisible } = useV3Selector(selectAdminPickupCodes);
  const companyOptions = useV3Selector(selectCompanyOptions);
  const locationOptions = useV3Selector(selectLocationOptions);
  const selectedCompany = useV3Selector(selectCompany);

  useEffect(() => {
    dispatch(loadCodes);
    dispatch(setAdminPickupCodesFilters({ key: KEYS.selectedLocation, value: ALL_TEXT }));
  }, [date, dispatch, selectedCompany]);
  useReload(isVisible, () => dispatch(loadCodes));

  return {
    ...filters,
    companyOptions,
    cpOptions: data.filters.culinaryPartners ?? [],
    date,
    locationOptions,
    mealTypeOptions: data.filters.mealTypes ?? [],
    selectedCompany,
    onFilterChange: (change: FilterChange) => void dispatch(setAdminPickupCodesFilters(change)),
  };
}

export type AdminPickupCodeFilterState = ReturnType<typeof useAdminPickupCodesFilterState>;

/** What the filters leave of the day: its boxes, the people that match the search, or one person's boxes. */
export function useAdminPickupCodesFilters() {
  const dispatch = useV3Dispatch();
  const { data, filters, hasFailed, isLoading, loadId } = useV3Selector(selectAdminPickupCodes);
  const hasCompany = useV3Selector(selectCompany) !== undefined;
  const filteredMeals = useV3Selector(selectFilteredMeals);
  const totalUsers = useV3Selector(selectUniqueUsers).length;
  const suggestionList = useV3Selector(selectSuggestionList);
  const { searchText, selectedUser } = filters;
  const [mealType, mealsOfUser = []] = selectedUser?.meals[0] ?? [];
  return {
    hasFailed,
    // The sheet is drawn once before its first load starts.
    isLoading: isLoading || (hasCompany && loadId === null),
    isSearching: searchText !== '' && !selectedUser,
    isUserSelected: selectedUser !== null,
    mealsToDisplay: selectedUser ? mealsOfUser : filteredMeals,
    mealType,
    suggestionList,
    totalMeals: filteredMeals.length,
    totalUsers,
    onRefresh: () => dispatch(loadCodes),
    setSelectedUser: (user: PickupCodeUserSuggestion) => {
      const person = pickupCodeModalSelectedUserFormatter(user, data.meals);
      const value = { ...person, meals: findMealToShow(person, searchText) };
      dispatch(setAdminPickupCodesFilters({ key: KEYS.selectedUser, value }));
    },
  };
}

export type PickupCodesList = ReturnType<typeof useAdminPickupCodesFilters>;
