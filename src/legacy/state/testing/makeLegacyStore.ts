/*
 * Creates real stores with the app's root reducer for tests. The signed-in variant starts from the
 * empty store and dispatches the same kind of actions as a set-up would: cookies, account, company
 * profile, active product and then locations. Tests therefore run against state that the reducers
 * built themselves, without any request.
 */
import { configureStore } from '@reduxjs/toolkit';

import { set_location, set_product_context } from '../app/header';
import {
  type LegacyCompany,
  type LegacyLocation,
  type LegacyProductContext,
  type Product,
  SET_COOKIES,
  SET_USER_DATA,
} from '../app/user';
import { set_catering_and_pantrio_user_data } from '../app/userOperations';
import { rootReducer } from '../rootReducer';

/**
 * By default a location serves both products. Turn off one of the flags in changes to get an
 * office for a single product.
 */
export const makeLocation = (
  id: number,
  label: string,
  changes?: Partial<LegacyLocation>,
): LegacyLocation => ({
  id,
  label,
  name: label,
  is_guest: false,
  is_catering_location: true,
  is_pantrio_location: true,
  ...changes,
});

export const HARBOR = makeLocation(412, 'Harbor Street');
export const CANAL = makeLocation(425, 'Canal Place');

interface SignedInUser {
  /** The active product. */
  product?: Product;
  /** The first one of each product is the chosen one. */
  locations?: LegacyLocation[];
  /**
   * Merged last into the default company, so it can replace even the location lists. The chosen
   * locations still come from the locations option.
   */
  company?: Partial<LegacyCompany>;
  profile?: Partial<Omit<LegacyProductContext, 'company'>>;
  email?: string;
  /** True if the account is missing after the start. */
  isAccountMissing?: boolean;
}

/** The store as it is at a start, before the set-up. */
export const makeEmptyLegacyStore = () =>
  configureStore({
    reducer: rootReducer,
    // The immutability check still throws on a mutation, but warns about its own slowness only
    // from 1000 ms, so slow test runs stay quiet.
    middleware: (getDefault) => getDefault({ immutableCheck: { warnAfter: 1000 }, serializableCheck: false }),
  });

/** The store after the set-up: account 7, with the profile 57 at company 31. */
export function makeLegacyStore({
  company,
  email = 'vera@fernhill.example',
  isAccountMissing = false,
  locations = [HARBOR, CANAL],
  product = 'pantrio',
  profile,
}: SignedInUser = {}) {
  const store = makeEmptyLegacyStore();
  // Repeats id and label under the names location_id and location_name, since the assigned
  // locations carry both forms along with the company's data.
  const allAssignedLocations = locations.map((location) => ({
    ...location,
    location_id: location.id,
    location_name: location.label,
    company_id: 31,
    company_name: 'Fernhill',
    company_person_id: 70,
  }));
  store.dispatch(SET_COOKIES({ sso_session: 'token' }));
  const account = {
    id: 7,
    email,
    name: 'Vera Castell',
    // Only the newer interface's introduction sets it.
    dashboardVisited: false,
    isManagedUser: false,
    isSsoUser: false,
  };
  // Skipping this step leaves cookies and a company profile without an account.
  if (!isAccountMissing) store.dispatch(SET_USER_DATA(account));
  store.dispatch(
    set_catering_and_pantrio_user_data({
      id: 57,
      has_completed_survey: true,
      dietary_allergen_info: [],
      ...profile,
      company: {
        id: 31,
        name: 'Fernhill',
        email_domains: ['fernhill.example'],
        allow_employee_invites: true,
        allAssignedLocations,
        locations,
        ...company,
      },
    }),
  );
  // The default product is Pantrio, so a test about the catering pages has to pass 'catering'.
  store.dispatch(set_product_context(product));
  // Chooses the first location that has the product's flag, or null if none has. With the defaults
  // that is Harbor for both products, and Canal is free for tests that change the office.
  store.dispatch(
    set_location({
      catering: locations.find((location) => location.is_catering_location) ?? null,
      pantrio: locations.find((location) => location.is_pantrio_location) ?? null,
    }),
  );
  return store;
}
