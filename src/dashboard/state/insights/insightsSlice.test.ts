/*
 * Checks the company list together with the selectors that read it, through real reducers and a
 * replaced `fetch`. Each test builds its own store, so no list or error carries over from one to
 * the next. Most start from a list that holds company 3; the last uses the ordinary test store to
 * check the defaults.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';

import { appErrorsReducer, selectAppErrors } from '../appErrorsSlice';
import { ORVANE_DOMAIN } from '../constants/menuConstants';
import { makeUser } from '../testing/makers';
import { refusal, serve } from '../testing/server';
import { makeStore } from '../testing/store';
import { headerReducer } from '../user/headerSlice';
import {
  selectFetchedCompanies,
  selectIsConsumptionDashView,
  selectIsFetchingCompanies,
  selectIsProgramDashView,
  selectSelectedCompanyAcceptableFoodLeftoverPct,
  selectSelectedCompanyForUser,
} from './insightsSelectors';
import {
  fetchAllCompanies,
  fetchAndSetCompanyForInsights,
  insightsReducer,
  setFetchedCompanies,
} from './insightsSlice';

const company = { companyId: 3, label: 'Acme', name: 'Acme', value: 3 };

function storeWithCompany(email = 'ann@acme.example') {
  const shared = combineReducers({ insights: insightsReducer });
  // A fixed state: the id in view equals the id of `company`, so staff find it in the list.
  const insights = (state = { programDashViewCompanyId: 3 }) => state;
  const APP = combineReducers({
    errors: appErrorsReducer,
    header: headerReducer,
    // The domain of the email is what separates staff from other users in these tests.
    user: () => makeUser({}, { email }),
  });
  // No screen shows the insights, so the application's store doesn't hold them.
  const reducer = { dashboard: combineReducers({ APP, insights, shared }) };
  const store = configureStore({
    reducer,
    // A failed thunk puts the caught error into its action, and an error object isn't plain data,
    // which the toolkit's check would complain about.
    middleware: (usual) => usual({ serializableCheck: false }),
  }) as unknown as ReturnType<typeof makeStore>;
  store.dispatch(setFetchedCompanies([company]));
  return store;
}

test('a failed load is reported and leaves the list alone', async () => {
  const store = storeWithCompany();
  globalThis.fetch = async () => refusal(500);
  // This doesn't throw: a thunk of the toolkit resolves with its rejected action.
  await store.dispatch(fetchAllCompanies());
  expect(selectFetchedCompanies(store.getState())).toEqual([company]);
  expect(selectIsFetchingCompanies(store.getState())).toBe(false);
  expect(selectAppErrors(store.getState())).toMatchObject([
    { name: 'get all companies for program insights', stack: '500' },
  ]);
});

test('only a company of the list is loaded again', async () => {
  const store = storeWithCompany();
  const sent = serve({});
  await store.dispatch(fetchAndSetCompanyForInsights({ companyId: 4 }));
  // Company 4 isn't in the list, so the thunk must finish without sending a request.
  expect(sent).toEqual([]);
  globalThis.fetch = async () => new Response(JSON.stringify({ id: 3, name: 'Acme Foods' }));
  await store.dispatch(fetchAndSetCompanyForInsights({ companyId: 3 }));
  expect(selectFetchedCompanies(store.getState())).toMatchObject([{ companyId: 3, name: 'Acme Foods' }]);
});

test('staff see the company that the insights are about, others the one they selected', () => {
  const staff = storeWithCompany(`ann@${ORVANE_DOMAIN}`);
  expect(selectSelectedCompanyForUser(staff.getState())).toEqual(company);
  // Nothing was selected in the header, hence null, even though the list holds a company.
  expect(selectSelectedCompanyForUser(storeWithCompany().getState())).toBeNull();
});

test('a store without insights gives the defaults', () => {
  const state = makeStore({ user: makeUser() }).getState();
  expect(selectFetchedCompanies(state)).toEqual([]);
  expect(selectIsProgramDashView(state) || selectIsConsumptionDashView(state)).toBe(false);
  expect(selectSelectedCompanyAcceptableFoodLeftoverPct(state)).toBe(12.5);
});
