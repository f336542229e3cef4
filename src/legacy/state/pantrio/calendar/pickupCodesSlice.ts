import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import {
  type AdminPickupCodesData,
  type AdminPickupCodeUser,
  pickupCodeModalSelectedUserFormatter,
  type PickupCodeRow,
} from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';

export const PICKUP_CODE_MODAl_LOCATION_FILTERS = {
  allLocations: 'allLocations',
  currentLocation: 'currentLocation',
} as const;

export interface PickupCodeSelectedFilters {
  location: keyof typeof PICKUP_CODE_MODAl_LOCATION_FILTERS;
  /** The chosen meal types by their ids. An empty record means all. */
  mealTypes: Record<string, { id: string; name: string }>;
  culinaryPartners: Record<number, { id: number; name: string }>;
}

export type SelectedPickupCodeUser = AdminPickupCodeUser | { userName: null; userEmail: null; meals: [] };

/** The state of the sheet in which an administrator finds any box of a day. */
export interface PickupCodesModalState {
  busy: boolean;
  date: string | null;
  /** The filters that make sense for the day's boxes. */
  filters: Required<AdminPickupCodesData['filters']>;
  /** The latest load has failed, so an empty list doesn't mean that there are no boxes. */
  hasFailed: boolean;
  isVisible: boolean;
  /** The latest load. The answers of older ones are dropped. */
  loadId: string | null;
  /** One row for each box. */
  meals: PickupCodeRow[];
  searchedText: string;
  selectedFilters: PickupCodeSelectedFilters;
  selectedUser: SelectedPickupCodeUser;
}

const initialState: PickupCodesModalState = {
  busy: false,
  date: null,
  filters: { culinaryPartners: [], mealTypes: [] },
  hasFailed: false,
  isVisible: false,
  loadId: null,
  meals: [],
  searchedText: '',
  selectedFilters: {
    location: PICKUP_CODE_MODAl_LOCATION_FILTERS.currentLocation,
    mealTypes: {},
    culinaryPartners: {},
  },
  selectedUser: { userName: null, userEmail: null, meals: [] },
};

const pickupCodesSlice = createSlice({
  name: 'dashboard/pantrio/calendar/pickupCodes',
  initialState,
  reducers: {
    pickupCodesOpened: (state, { payload }: PayloadAction<{ date: string }>) => {
      state.date = payload.date;
      state.isVisible = true;
    },
    /** Keep the rows, because they are still visible while the sheet slides away. */
    pickupCodesClosed: (state) => {
      const { date, isVisible, searchedText, selectedFilters, selectedUser } = initialState;
      return { ...state, date, isVisible, searchedText, selectedFilters, selectedUser };
    },
    pickupCodesRequested: (
      state,
      { payload }: PayloadAction<{ isInBackground: boolean; loadId: string }>,
    ) => {
      state.loadId = payload.loadId;
      if (payload.isInBackground && !state.hasFailed) return;
      state.busy = true;
      state.hasFailed = false;
      state.meals = [];
    },
    pickupCodesLoaded: (state, { payload }: PayloadAction<AdminPickupCodesData>) => {
      state.busy = false;
      state.filters = { ...initialState.filters, ...payload.filters };
      state.meals = payload.meals;
      if (state.selectedUser.userName === null) return;
      const { meals } = pickupCodeModalSelectedUserFormatter(state.selectedUser, payload.meals);
      if (meals.length > 0) state.selectedUser.meals = meals;
    },
    pickupCodesFailed: (state) => {
      // A failed load in the background keeps the old boxes.
      if (!state.busy) return;
      state.busy = false;
      state.filters = initialState.filters;
      state.hasFailed = true;
    },
    pickupCodeUserSelected: (state, { payload }: PayloadAction<AdminPickupCodeUser | null>) => {
      state.selectedUser = payload ?? initialState.selectedUser;
    },
    /** Without a payload, clears all filters. */
    setPickupCodeModalSelectedFilters: (
      state,
      { payload }: PayloadAction<Partial<PickupCodeSelectedFilters> | undefined>,
    ) => {
      state.selectedFilters = payload
        ? { ...state.selectedFilters, ...payload }
        : initialState.selectedFilters;
    },
    setPickupCodeModalSearchedText: (state, { payload }: PayloadAction<string>) => {
      state.searchedText = payload;
    },
  },
});

export const {
  pickupCodesClosed,
  pickupCodesFailed,
  pickupCodesLoaded,
  pickupCodesOpened,
  pickupCodesRequested,
  pickupCodeUserSelected,
  setPickupCodeModalSearchedText,
  setPickupCodeModalSelectedFilters,
} = pickupCodesSlice.actions;
export const pickupCodesReducer = pickupCodesSlice.reducer;
