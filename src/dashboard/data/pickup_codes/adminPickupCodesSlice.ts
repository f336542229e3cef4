import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { deep_equals } from '@/core/values/collections';
import { ALL_TEXT } from '@/dashboard/state/constants/menuConstants';
import { selectCookies } from '@/dashboard/state/user/userSelectors';
import { createV3Thunk, type V3State } from '@/dashboard/state/v3State';
import { fetchAdminPickupCodes } from './adminPickupCodesApi';
import {
  type AdminPickupCodesData,
  type AdminPickupCodeUser,
  pickupCodeModalSelectedUserFormatter,
} from './adminPickupCodesFormatters';

export const ADMIN_PICKUP_CODES_FILTER_OPTIONS = {
  culinaryPartners: 'culinaryPartners',
  mealTypes: 'mealTypes',
  searchText: 'searchText',
  selectedCompany: 'selectedCompany',
  selectedLocation: 'selectedLocation',
  selectedUser: 'selectedUser',
} as const;

export interface AdminPickupCodesFilters {
  culinaryPartners: number[] | typeof ALL_TEXT;
  mealTypes: string[] | typeof ALL_TEXT;
  searchText: string;
  selectedCompany: number | null;
  selectedLocation: number | typeof ALL_TEXT;
  /** With the boxes of the one meal that is shown. */
  selectedUser: AdminPickupCodeUser | null;
}

interface CompanyDay {
  companyId: number;
  date: string;
}

/** The sheet in which a company's administrator looks up any box of a day. */
export interface AdminPickupCodesState {
  data: AdminPickupCodesData;
  /** The company and the day of `data`. */
  dataOf: CompanyDay | null;
  /** "YYYY-MM-DD" */
  date: string | null;
  filters: AdminPickupCodesFilters;
  /** The last load failed, so an empty list has no meaning. */
  hasFailed: boolean;
  isLoading: boolean;
  isVisible: boolean;
  /** The latest load. Older answers are ignored: the sheet may show another company or day by now, or be closed. */
  loadId: string | null;
}

const noCodes: AdminPickupCodesData = { filters: {}, meals: [] };

const initialState: AdminPickupCodesState = {
  data: noCodes,
  dataOf: null,
  date: null,
  filters: {
    culinaryPartners: ALL_TEXT,
    mealTypes: ALL_TEXT,
    searchText: '',
    selectedCompany: null,
    selectedLocation: ALL_TEXT,
    selectedUser: null,
  },
  hasFailed: false,
  isLoading: false,
  isVisible: false,
  loadId: null,
};

/** One filter and its new value. */
export type FilterChange = {
  [Key in keyof AdminPickupCodesFilters]: { key: Key; value: AdminPickupCodesFilters[Key] };
}[keyof AdminPickupCodesFilters];

export const loadAdminPickupCodesForCompany = createV3Thunk(
  'adminPickupCodes/loadAdminPickupCodesForCompany',
  (day: CompanyDay, { getState }) => fetchAdminPickupCodes({ ...day, cookies: selectCookies(getState()) }),
);

const adminPickupCodesSlice = createSlice({
  name: 'adminPickupCodes',
  initialState,
  reducers: {
    /** Closing also resets the filters. */
    setAdminPickupCodesModalVisibility: (
      state,
      { payload }: PayloadAction<{ date?: string; isVisible?: boolean } | false>,
    ) =>
      payload && payload.isVisible ? { ...state, date: payload.date ?? null, isVisible: true } : initialState,
    setAdminPickupCodesFilters: (state, { payload }: PayloadAction<FilterChange>) => {
      state.filters = { ...state.filters, [payload.key]: payload.value };
    },
    resetAdminPickupCodeState: () => initialState,
  },
  extraReducers: (builder) => {
    builder
      .addCase(loadAdminPickupCodesForCompany.pending, (state, { meta }) => {
        state.loadId = meta.requestId;
        // A reload of the same company and day keeps the old codes until the new ones are there.
        if (deep_equals(state.dataOf, meta.arg)) return;
        state.data = noCodes;
        state.dataOf = null;
        state.hasFailed = false;
        state.isLoading = true;
      })
      .addCase(loadAdminPickupCodesForCompany.fulfilled, (state, { meta, payload }) => {
        if (state.loadId !== meta.requestId) return;
        state.data = payload;
        state.dataOf = meta.arg;
        state.isLoading = false;
        const { selectedUser } = state.filters;
        if (!selectedUser) return;
        const { meals } = pickupCodeModalSelectedUserFormatter(selectedUser, payload.meals);
        // Keep the meal type on show, even if the person has an earlier meal by now.
        const meal = meals.find(([mealType]) => mealType === selectedUser.meals[0]?.[0]);
        if (meal) selectedUser.meals = [meal];
      })
      .addCase(loadAdminPickupCodesForCompany.rejected, (state, { meta }) => {
        if (state.loadId !== meta.requestId) return;
        state.hasFailed = state.dataOf === null;
        state.isLoading = false;
      });
  },
});

export const { resetAdminPickupCodeState, setAdminPickupCodesFilters, setAdminPickupCodesModalVisibility } =
  adminPickupCodesSlice.actions;
export const adminPickupCodesReducer = adminPickupCodesSlice.reducer;

export const selectAdminPickupCodes = (state: V3State) => state.dashboard.adminPickupCodes;
export const selectAdminPickupCodesVisibility = (state: V3State) => selectAdminPickupCodes(state).isVisible;
export const selectAdminPickupCodesDate = (state: V3State) => selectAdminPickupCodes(state).date;
export const selectAdminPickupCodesFilters = (state: V3State) => selectAdminPickupCodes(state).filters;
