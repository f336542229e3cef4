import type { UnknownAction } from '@reduxjs/toolkit';

import { config } from '@/core/config';
import { askUntilLoaded, askUntilSettled } from '@/core/http/askAgain';
import { compareOffices } from '@/core/newStart';
import type { SessionCookies } from '@/core/session/storage';
import { getMetatags } from '@/dashboard/state/tags/metaTagsApi';
import { getCoreUser, updateCoreUser } from '@/dashboard/state/user/userApi';
import type { LegacyThunk } from '../store';
import { add_app_error, add_blocking_app_error } from './appErrors';
import { SET_METATAGS } from './metatags';
import {
  type LegacyLocation,
  type LegacyProductContext,
  type ProductContextData,
  profileAnswered,
  selectCookies,
  selectProductContextData,
  selectUser,
  SET_COOKIES,
  SET_PRODUCT_CONTEXT_DATA,
  SET_USER_DATA,
} from './user';
import { get_catering_data, get_snacks_data, update_catering_user } from './userApi';

function withLocations(profile: LegacyProductContext, isServed: (location: LegacyLocation) => boolean) {
  const { allAssignedLocations, locations } = profile.company;
  const served = {
    allAssignedLocations: allAssignedLocations.filter(isServed),
    locations: locations.filter(isServed),
  };
  return { ...profile, company: { ...profile.company, ...served } };
}

/** Changes the user's data in both products' records. */
const changeProfile = (
  { catering, pantrio }: ProductContextData,
  changes: Partial<Omit<LegacyProductContext, 'company'>>,
) =>
  SET_PRODUCT_CONTEXT_DATA({
    catering: catering && { ...catering, ...changes },
    pantrio: pantrio && { ...pantrio, ...changes },
  });

/** Compares the offices of a newer profile with those that the store has. */
const noteOffices =
  (profile: LegacyProductContext): LegacyThunk<void> =>
  (_dispatch, getState) => {
    const { catering, pantrio } = selectProductContextData(getState());
    const known = [catering, pantrio].flatMap((record) => record?.company.allAssignedLocations ?? []);
    const current = profile.company.allAssignedLocations.filter(
      (office) => office.is_catering_location || office.is_pantrio_location,
    );
    const getIds = (offices: LegacyLocation[]) => offices.map(({ id }) => id);
    if (known.length > 0) compareOffices(getIds(known), getIds(current));
  };

/** For the calendars, which keep their offices until the next start. */
export const checkOffices = (): LegacyThunk => async (dispatch, getState) => {
  const profile = await get_catering_data({ cookies: selectCookies(getState()) }).catch(() => null);
  if (profile) dispatch(noteOffices(profile));
};

/**
 * Stores the profile for each product, with that product's offices. If the profile belongs to another company, the
 * company stays until the next start, because the offices, menus and orders are still the old one's. The same goes for
 * a profile without offices, which is an error of the backend.
 */
export const set_catering_and_pantrio_user_data =
  (profile: LegacyProductContext): LegacyThunk<void> =>
  (dispatch, getState) => {
    dispatch(noteOffices(profile));
    const held = selectProductContextData(getState());
    const heldCompany = (held.pantrio ?? held.catering)?.company;
    const { company, id: _id, is_company_admin: _isAdmin, ...ofUser } = profile;
    if (heldCompany && (company.id !== heldCompany.id || company.locations.length === 0)) {
      dispatch(changeProfile(held, ofUser));
      return;
    }
    const { catering, pantrio } = config.productContextConfig;
    dispatch(
      SET_PRODUCT_CONTEXT_DATA({
        catering: catering ? withLocations(profile, (location) => location.is_catering_location) : null,
        pantrio: pantrio ? withLocations(profile, (location) => location.is_pantrio_location) : null,
      }),
    );
  };

let profileRequests = 0;

/**
 * Call this before a request for the profile, or when it was saved. Returns a function that stores the answer, unless a
 * newer one was stored before.
 */
const expectProfile =
  (): LegacyThunk<(news: UnknownAction | LegacyThunk<void>) => void> => (dispatch, getState) => {
    const request = ++profileRequests;
    return (news) => {
      if (request < selectUser(getState()).profileRequest) return;
      dispatch(profileAnswered(request));
      dispatch(news);
    };
  };

const loadAccount = (): LegacyThunk => async (dispatch, getState) => {
  dispatch(SET_USER_DATA(await getCoreUser({ cookies: selectCookies(getState()) })));
};

const init_user_profile_data = (): LegacyThunk => (dispatch) =>
  askUntilSettled(() => dispatch(loadAccount())).catch(
    (error: unknown) => void dispatch(add_blocking_app_error(error)),
  );

/** For operations that need the account, which may be missing after the start. Rejects if it still can't be loaded. */
export const loadMissingAccount = (): LegacyThunk => async (dispatch, getState) => {
  if (selectUser(getState()).id === null) await dispatch(loadAccount());
};

const loadProducts = (): LegacyThunk => async (dispatch, getState) => {
  const storeProfile = dispatch(expectProfile());
  const profile = await get_catering_data({ cookies: selectCookies(getState()) });
  storeProfile(set_catering_and_pantrio_user_data(profile));
};

/** Loads both products' records. After a failure, the old ones stay. */
export const init_user_catering_data = (): LegacyThunk => (dispatch) =>
  dispatch(loadProducts()).catch(() => undefined);

/**
 * Stores allergies and diets that were just saved. So they count at once, even if the profile can't be loaded again.
 */
export const store_dietary_profile =
  (dietary_allergen_info: LegacyProductContext['dietary_allergen_info']): LegacyThunk<void> =>
  (dispatch, getState) => {
    // Answers to earlier requests may lack them, so those are dropped.
    const store = dispatch(expectProfile());
    store(changeProfile(selectProductContextData(getState()), { dietary_allergen_info }));
  };

const init_user_snacks_data = (): LegacyThunk => async (dispatch, getState) => {
  if (!config.productContextConfig.snacks) return;
  const snacks = await get_snacks_data({ cookies: selectCookies(getState()) }).catch(() => null);
  if (snacks) dispatch(SET_PRODUCT_CONTEXT_DATA({ snacks }));
};

export const loadMetatags = (): LegacyThunk => async (dispatch, getState) => {
  const cookies = selectCookies(getState());
  try {
    await askUntilSettled(async () => dispatch(SET_METATAGS(await getMetatags({ cookies }))));
  } catch (error) {
    await dispatch(add_app_error(error));
  }
};

/** Loads the signed-in user. Never rejects. If no product has loaded, the backend has refused the session. */
export const set_up_user =
  ({ cookies }: { cookies: SessionCookies | null }): LegacyThunk =>
  async (dispatch) => {
    dispatch(SET_COOKIES(cookies));
    await dispatch(init_user_profile_data());
    // Don't wait for the tags, because only the filters need them.
    void dispatch(loadMetatags());
    const snacks = dispatch(init_user_snacks_data());
    await askUntilLoaded(() => dispatch(loadProducts())).catch(() => undefined);
    await snacks;
  };

/** Saves the name and the choice of anonymity, each only when given. Rejects when either save fails. */
export const update_user =
  ({ anonymize_data, name }: { anonymize_data?: boolean | null; name?: string }): LegacyThunk =>
  async (dispatch, getState) => {
    const cookies = selectCookies(getState());
    const [profile, account] = await Promise.all([
      typeof anonymize_data === 'boolean' ? update_catering_user({ anonymize_data, cookies }) : null,
      // An empty name would erase the stored one.
      name?.trim() ? updateCoreUser({ cookies, name }) : null,
    ]);
    if (profile) dispatch(expectProfile())(set_catering_and_pantrio_user_data(profile));
    if (account) dispatch(SET_USER_DATA(account));
  };
