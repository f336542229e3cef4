/*
 * Loads companies for the insights and keeps them as one list with a loading flag. The thunks
 * share a factory that adds the cookies, reports a failure to the app errors and rejects with the
 * same error. A full load replaces the list, while a reload of one company swaps a single entry
 * and hands the whole list back to the reducer. Locations go to the caller and aren't stored here.
 */
import { createSlice, isAnyOf, type PayloadAction } from '@reduxjs/toolkit';

import type { RequestOptions } from '@/core/http/http';
import { addAppError } from '../appErrorsSlice';
import { selectCookies } from '../user/userSelectors';
import { createV3Thunk, type V3State } from '../v3State';
import type { InsightsCompany } from './companies';
import {
  getAllCompaniesWithConsumptionDashEnabled,
  getCompanyLocations,
  getCompanyWithConsumptionDashEnabled,
} from './consumptionApi';
import { selectFetchedCompanies, type InsightsCompaniesState } from './insightsSelectors';
import { getAllCompanies, getCompany } from './programApi';

const createInsightsThunk = <Answer, Argument = void>(
  name: string,
  request: (argument: Argument, options: RequestOptions, getState: () => V3State) => Promise<Answer>,
) =>
  createV3Thunk(
    `shared/insights/${name}`,
    async (argument: Argument, { dispatch, getState, rejectWithValue }) => {
      try {
        // The `await` matters: without it a rejected request would leave this `try` uncaught and
        // never be reported.
        return await request(argument, { cookies: selectCookies(getState()) }, getState);
      } catch (error) {
        // Awaited before the rejection, so whoever waits for the thunk finds the error already
        // reported.
        await dispatch(addAppError({ error }));
        return rejectWithValue(error);
      }
    },
  );

export const fetchCompaniesWithConsumptionDashEnabled = createInsightsThunk<InsightsCompany[]>(
  'fetchCompaniesWithConsumptionDashEnabled',
  (_, options) => getAllCompaniesWithConsumptionDashEnabled(options),
);

export const fetchAllCompanies = createInsightsThunk<InsightsCompany[]>('fetchAllCompanies', (_, options) =>
  getAllCompanies(options),
);

export const fetchCompanyLocations = createInsightsThunk(
  'fetchCompanyLocations',
  (companyId: number, { cookies }) => getCompanyLocations({ companyId, cookies }),
);

/** Reloads one company of the list. A company that isn't in the list is ignored. */
export const fetchAndSetCompanyForInsights = createInsightsThunk(
  'fetchAndSetCompanyForInsights',
  async (
    {
      companyId,
      isProgramDashInsights = false,
    }: {
      companyId: number;
      isProgramDashInsights?: boolean;
    },
    { cookies },
    getState,
  ): Promise<InsightsCompany[] | undefined> => {
    const isListed = selectFetchedCompanies(getState()).some((company) => company.companyId === companyId);
    // The thunk still counts as fulfilled, with no payload, and the reducer then keeps the list.
    if (!isListed) return undefined;
    const request = isProgramDashInsights ? getCompany : getCompanyWithConsumptionDashEnabled;
    const fetched = await request({ companyId, cookies });
    // The list is read again after the request, so changes made during the wait are kept. The
    // order stays the same, and a company removed meanwhile isn't put back.
    return selectFetchedCompanies(getState()).map((company) =>
      Number(company.companyId) === Number(companyId) ? fetched : company,
    );
  },
);

const initialState: InsightsCompaniesState = { fetchedCompanies: [], isFetchingCompanies: false };

const isListPending = isAnyOf(fetchCompaniesWithConsumptionDashEnabled.pending, fetchAllCompanies.pending);
const isListFulfilled = isAnyOf(
  fetchCompaniesWithConsumptionDashEnabled.fulfilled,
  fetchAllCompanies.fulfilled,
);
const isListRejected = isAnyOf(fetchCompaniesWithConsumptionDashEnabled.rejected, fetchAllCompanies.rejected);

const insightsSlice = createSlice({
  name: 'insights',
  initialState,
  reducers: {
    setFetchedCompanies: (state, { payload }: PayloadAction<InsightsCompany[]>) => {
      state.fetchedCompanies = payload;
    },
  },
  extraReducers: (builder) => {
    // The builder requires every `addCase` to come before the first `addMatcher`.
    builder
      .addCase(fetchAndSetCompanyForInsights.fulfilled, (state, { payload }) => {
        if (payload) state.fetchedCompanies = payload;
      })
      .addMatcher(isListPending, (state) => {
        state.isFetchingCompanies = true;
      })
      .addMatcher(isListFulfilled, (state, { payload }) => {
        state.isFetchingCompanies = false;
        state.fetchedCompanies = payload ?? [];
      })
      .addMatcher(isListRejected, (state) => {
        // The list from before the failure stays in place.
        state.isFetchingCompanies = false;
      });
  },
});

export const { setFetchedCompanies } = insightsSlice.actions;
export const insightsReducer = insightsSlice.reducer;
