import { createSelector } from '@reduxjs/toolkit';
import { useState } from 'react';
import { Keyboard } from 'react-native';

import { type BoxOwner, findUsers, getUniqueUsers } from '@/dashboard/calendar/pickup_codes/pickupCodeSearch';
import { sortPickupCodeSuggestions } from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';
import { useChangeUnderFinger } from '@/ui/doubleTaps';
import { selectLocation } from '../../state/app/header';
import { setPickupCodeModalSelectedUser } from '../../state/pantrio/calendar/pickupCodesOperations';
import {
  PICKUP_CODE_MODAl_LOCATION_FILTERS as LOCATIONS,
  type PickupCodeSelectedFilters,
  setPickupCodeModalSearchedText,
  setPickupCodeModalSelectedFilters,
} from '../../state/pantrio/calendar/pickupCodesSlice';
import { selectPickupCodesModalState } from '../../state/pantrio/pantrioSelectors';
import { type LegacyState, useLegacyDispatch, useLegacySelector } from '../../state/store';

const allows = (chosen: object, id: number | string) => id in chosen || Object.keys(chosen).length === 0;

const selectFilteredMeals = createSelector(
  [
    (state: LegacyState) => selectPickupCodesModalState(state).meals,
    (state: LegacyState) => selectPickupCodesModalState(state).selectedFilters,
    // A box carries its location's name, not its id.
    (state: LegacyState) => selectLocation(state, 'pantrio')?.label,
  ],
  (meals, { culinaryPartners, location, mealTypes }, currentLocation) =>
    meals.filter(
      ({ locationName, mealType, vendor }) =>
        allows(mealTypes, mealType) &&
        allows(culinaryPartners, vendor.id) &&
        (location === LOCATIONS.allLocations || locationName === currentLocation),
    ),
);

/** Sorted here, so that a keystroke only has to search. */
const selectUniqueUsers = createSelector([selectFilteredMeals], (meals) =>
  sortPickupCodeSuggestions(getUniqueUsers(meals)),
);

const selectSuggestionList = createSelector(
  [selectUniqueUsers, (state: LegacyState) => selectPickupCodesModalState(state).searchedText],
  findUsers,
);

export type PickupCodeView = 'list' | 'filters' | 'user';

export function usePickupCodeModalContentState() {
  const dispatch = useLegacyDispatch();
  const { isVisible, meals, ...modal } = useLegacySelector(selectPickupCodesModalState);
  const filteredMeals = useLegacySelector(selectFilteredMeals);
  const uniqueUsers = useLegacySelector(selectUniqueUsers);
  const suggestionList = useLegacySelector(selectSuggestionList);
  const [view, setView] = useState<PickupCodeView>('list');
  if (!isVisible && view !== 'list') setView('list');
  useChangeUnderFinger(view);

  const show = (next: PickupCodeView) => {
    Keyboard.dismiss();
    setView(next);
  };
  const emptyText =
    meals.length === 0 ? 'No meals in the selected date.' : 'No meals matching selected filters.';
  return {
    ...modal,
    filteredMeals,
    noData: filteredMeals.length === 0 ? emptyText : null,
    suggestionList,
    uniqueUsers,
    view,
    search: (text: string) => void dispatch(setPickupCodeModalSearchedText(text)),
    selectFilters: (change: Partial<PickupCodeSelectedFilters>) =>
      void dispatch(setPickupCodeModalSelectedFilters(change)),
    showFilters: () => show('filters'),
    showList: () => show('list'),
    showUser: (user: BoxOwner) => {
      dispatch(setPickupCodeModalSelectedUser(user));
      show('user');
    },
  };
}

export type PickupCodeModalContentState = ReturnType<typeof usePickupCodeModalContentState>;
