import { createSlice } from '@reduxjs/toolkit';

import type { Company } from '../records';
import { createV3Thunk, type V3State } from '../v3State';
import { updateCompanyPerson } from './headerApi';
import { selectCookies, selectUserCompanyInfo } from './userSelectors';

export interface HeaderLocation {
  locationId: number;
  companyId: number;
  companyPersonId: number;
  label?: string;
  value?: number;
}

export interface HeaderState {
  isLoading: boolean;
  selectedCompany: Company | null;
  selectedLocation: HeaderLocation | null;
  /** The selection in the backend. Null after a failed switch, which may have arrived. */
  backendCompanyPersonId: number | null;
  /** Running switches, oldest first. */
  switches: string[];
}

const initialState: HeaderState = {
  isLoading: false,
  selectedCompany: null,
  selectedLocation: null,
  backendCompanyPersonId: null,
  switches: [],
};

export const selectHeader = (state: V3State) => state.dashboard.APP.header;
export const selectHeaderSelectedLocationId = (state: V3State) =>
  selectHeader(state).selectedLocation?.locationId;
export const selectSelectedCompany = (state: V3State) => selectHeader(state).selectedCompany;

export const setLocation = createV3Thunk(
  'appNavHeaderSlice/setLocation',
  async ({ location }: { location: HeaderLocation }, { getState }) => {
    const { backendCompanyPersonId, switches } = selectHeader(getState());
    const company = selectUserCompanyInfo(getState()).companies?.find(
      ({ companyId }) => companyId === location.companyId,
    );
    // While another switch is running, the backend may be about to leave the selected company.
    const isSelectedInBackend = switches.length === 1 && backendCompanyPersonId === location.companyPersonId;
    if (!isSelectedInBackend) {
      await updateCompanyPerson({
        cookies: selectCookies(getState()),
        newSelectedCompanyPersonId: location.companyPersonId,
      });
    }
    return { company: company ?? null, location };
  },
);

const headerSlice = createSlice({
  name: 'appNavHeaderSlice',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder
      .addCase(setLocation.pending, (state, { meta }) => {
        state.switches.push(meta.requestId);
        state.isLoading = true;
      })
      .addCase(setLocation.fulfilled, (state, { meta, payload }) => {
        const position = state.switches.indexOf(meta.requestId);
        // A newer switch has already been answered.
        if (position === -1) return;
        state.switches.splice(0, position + 1);
        state.isLoading = state.switches.length > 0;
        state.selectedCompany = payload.company;
        state.selectedLocation = payload.location;
        state.backendCompanyPersonId = payload.location.companyPersonId;
      })
      .addCase(setLocation.rejected, (state, { meta }) => {
        state.backendCompanyPersonId = null;
        state.switches = state.switches.filter((requestId) => requestId !== meta.requestId);
        state.isLoading = state.switches.length > 0;
      });
  },
});

export const headerReducer = headerSlice.reducer;
