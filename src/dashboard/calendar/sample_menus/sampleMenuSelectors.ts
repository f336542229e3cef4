import { createSelector } from '@reduxjs/toolkit';

import { sortPure } from '@/core/values/comparators';
import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import { selectCalendarSampleMenus } from '@/dashboard/data/calendar/calendarSelectors';
import type { SampleMenu } from '@/dashboard/data/meals/mealServicesApi';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';
import { toCompanyOptions, toLocationOption, type PlaceOption } from '../placeOptions';

const selectMenus = (state: V3State) => selectCalendarSampleMenus(state).sampleMenus;
const selectFilters = (state: V3State) => selectCalendarSampleMenus(state).filters;

const chosenOrFirst = (options: PlaceOption[], chosen: number | null) =>
  options.find(({ value }) => value === chosen) ?? options.at(0);

/** The user's companies and locations that have sample menus. Until one is chosen, the first is the selected one. */
export const selectSampleMenuPlaces = createSelector(
  [selectUserCompanyInfoAssignedLocations, selectMenus, selectFilters],
  (locations, menus, filters) => {
    const companyOptions = sortPure(
      toCompanyOptions(locations).filter(({ value }) => menus.some(({ companyId }) => companyId === value)),
      (first, second) => first.value - second.value,
    );
    const company = chosenOrFirst(companyOptions, filters.selectedCompany);
    const locationOptions = locations
      .filter(({ companyId }) => companyId === company?.value)
      .map(toLocationOption)
      .filter(({ value }) => menus.some(({ locationId }) => locationId === value));
    return {
      companyOptions,
      locationOptions,
      selectedCompany: company?.value,
      selectedCompanyLabel: company?.label,
      selectedLocation: chosenOrFirst(locationOptions, filters.selectedLocation)?.value,
    };
  },
);

/** Groups and their members keep the order of their first appearance. */
function groupMenus(menus: SampleMenu[], getName: (menu: SampleMenu) => string) {
  const groups = new Map<string, SampleMenu[]>();
  for (const menu of menus) groups.set(getName(menu), [...(groups.get(getName(menu)) ?? []), menu]);
  return [...groups];
}

const getHeading = ({ time, timezone }: SampleMenu) =>
  formatDateWithTimezone({ date: time, format: DATE_FORMATS.DDDMMDD, timezoneValue: timezone });

/** The menus of the selected location by their own local date, and within it by meal type. */
export const selectSampleMenuTable = createSelector(
  [selectMenus, selectSampleMenuPlaces],
  (menus, { selectedCompany, selectedLocation }) => {
    const shown = menus.filter(
      ({ companyId, locationId }) => companyId === selectedCompany && locationId === selectedLocation,
    );
    return groupMenus(shown, getHeading).map(([heading, ofDay]) => ({
      heading,
      mealTypes: groupMenus(ofDay, ({ mealType }) => mealType),
    }));
  },
);
