import { createSelector } from '@reduxjs/toolkit';

import { deep_equals } from '@/core/values/collections';
import { sortPure } from '@/core/values/comparators';
import { selectIsMyScheduleView } from '@/dashboard/common/calendarViewSelectors';
import { mealDetailsPage } from '@/dashboard/common/dishPage';
import {
  selectCalendarMealServices,
  selectSelectedLocationFilter,
} from '@/dashboard/data/calendar/calendarSelectors';
import { selectWeeklyMealServices } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { ALL_TEXT } from '@/dashboard/state/constants/menuConstants';
import type { MealVendor, TagDictionary } from '@/dashboard/state/records';
import { sortByCaseInsensitiveString } from '@/dashboard/state/rules/comparators';
import {
  getPartnerFilterValue,
  QUICK_FILTER_FILTER_KEYS,
  type QuickFilter,
} from '@/dashboard/state/rules/quickFilter';
import { selectMetaTags } from '@/dashboard/state/tags/metaTagsSelectors';
import type { V3State } from '@/dashboard/state/v3State';

/** One pill. */
export interface QuickFilterOption extends QuickFilter {
  label: string;
  isFavorite?: boolean;
  isSample?: boolean;
  /** Tells a partner's sample from its regular menu, where both are served. */
  mealName?: string | null;
}

type Services = readonly { mealVendors: MealVendor[] }[];

const allOption: QuickFilterOption = { label: ALL_TEXT, type: null, value: ALL_TEXT };

const keepFirstOfEach = (options: QuickFilterOption[]) =>
  options.filter(({ value }, index) => options.findIndex((other) => other.value === value) === index);

/** Both lists are in the order of first appearance. */
function createFilterOptions(services: Services, cuisines: TagDictionary['cuisine']) {
  const vendors = services.flatMap(({ mealVendors }) => mealVendors);
  const partners = vendors
    .filter(({ name }) => name)
    .map(({ id, isFavorite, isSample = false, mealName, name }): QuickFilterOption => {
      const hasBothKinds = vendors.some((other) => other.id === id && Boolean(other.isSample) !== isSample);
      return {
        label: name,
        type: QUICK_FILTER_FILTER_KEYS.CP,
        value: getPartnerFilterValue(id, isSample),
        isFavorite,
        isSample,
        mealName: hasBothKinds ? mealName : undefined,
      };
    });
  const knownCuisines = vendors.flatMap(({ targetCuisineTag: value }): QuickFilterOption[] => {
    const label = value ? cuisines[value]?.name : undefined;
    return value && label ? [{ label, type: QUICK_FILTER_FILTER_KEYS.CUISINE, value }] : [];
  });
  return { cpOptions: keepFirstOfEach(partners), cuisineOptions: keepFirstOfEach(knownCuisines) };
}

export interface QuickFilterOptions {
  filterOptions: QuickFilterOption[];
  /** Also counts menus that name neither a partner nor a cuisine. */
  hasMenus: boolean;
  /** False when there is nothing to choose between: the pills then only say who cooks what. */
  shouldShowAllOption: boolean;
}

export function getQuickFilterOptions(
  services: Services,
  cuisines: TagDictionary['cuisine'],
): QuickFilterOptions {
  const { cpOptions, cuisineOptions } = createFilterOptions(services, cuisines);
  const shouldShowAllOption = cpOptions.length > 1 || cuisineOptions.length > 1;
  const partners = sortPure(cpOptions, (one, other) => sortByCaseInsensitiveString(one.label, other.label));
  return {
    filterOptions: [...(shouldShowAllOption ? [allOption] : []), ...partners, ...cuisineOptions],
    hasMenus: services.some(({ mealVendors }) => mealVendors.length > 0),
    shouldShowAllOption,
  };
}

const createOptionsSelector = (selectServices: (state: V3State) => Services) =>
  createSelector([selectServices, (state: V3State) => selectMetaTags(state).cuisine], getQuickFilterOptions, {
    // Each order replaces the services, but leaves their partners as they are.
    memoizeOptions: { resultEqualityCheck: deep_equals },
  });

const selectShownServicesOfDay = createSelector(
  [selectCalendarMealServices, selectIsMyScheduleView, selectSelectedLocationFilter],
  (services, isMyScheduleView, location) =>
    isMyScheduleView || typeof location !== 'number'
      ? services
      : services.filter(({ locationId }) => locationId === location),
);

export const selectDayOptions = createOptionsSelector(selectShownServicesOfDay);
export const selectWeekOptions = createOptionsSelector((state) => selectWeeklyMealServices(state).data);
export const selectMealDetailsOptions = createOptionsSelector(mealDetailsPage.selectServices);
