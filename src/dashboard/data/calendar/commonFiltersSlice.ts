import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { EntryOf } from '@/core/values/collections';
import type { V3State } from '@/dashboard/state/v3State';

/** The dish filters shared by the calendar and the meal details page. They are kept only in the store. */
export interface CommonFilters {
  itemsICanAfford: boolean;
  itemCategory: 'Entree' | 'Sides' | null;
  /** Tags that a dish must have, all of them. */
  dietary: number[];
  /** Tags that a dish must not have, any of them. */
  allergen: number[];
  isFilterOpen: boolean;
}

/** The filters that hide dishes. */
export type DishFilters = Omit<CommonFilters, 'isFilterOpen'>;

export const commonFilterInitialState: CommonFilters = {
  itemsICanAfford: false,
  itemCategory: null,
  dietary: [],
  allergen: [],
  isFilterOpen: false,
};

const commonFiltersSlice = createSlice({
  name: 'commonFiltersSlice',
  initialState: commonFilterInitialState,
  reducers: {
    setFilter: (state, { payload: [key, value] }: PayloadAction<EntryOf<CommonFilters>>) => ({
      ...state,
      [key]: value,
    }),
    setFilters: (state, { payload }: PayloadAction<Partial<CommonFilters>>) => ({
      ...state,
      ...payload,
    }),
    setFilterOpen: (state, { payload }: PayloadAction<boolean>) => {
      state.isFilterOpen = payload;
    },
  },
});

export const {
  setFilter: setCommonFilter,
  setFilterOpen,
  setFilters: setCommonFilters,
} = commonFiltersSlice.actions;
export const commonFiltersReducer = commonFiltersSlice.reducer;

export const selectCommonFilters = (state: V3State) => state.dashboard.commonFilters;

/** For analytics, which may learn how many diets and allergens somebody chose, but not which. */
export const countTags = <Filters extends Pick<CommonFilters, 'allergen' | 'dietary'>>(filters: Filters) => ({
  ...filters,
  allergen: filters.allergen.length,
  dietary: filters.dietary.length,
});
