import { config } from '@/core/config';
import { askUntilLoaded, askUntilSettled } from '@/core/http/askAgain';
import type { SessionCookies } from '@/core/session/storage';
import { getMetatags } from '@/dashboard/state/tags/metaTagsApi';
import { getCoreUser, updateCoreUser } from '@/dashboard/state/user/userApi';
import type { LegacyThunk } from '../store';
import { add_app_error, add_blocking_app_error } from './appErrors';
import { SET_METATAGS } from './metatags';
import {
  type LegacyLocation,
  type LegacyProductContext,
  selectCookies,
  selectProductContextData,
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

/** Stores the profile once for each product, with that product's offices. */
export function set_catering_and_pantrio_user_data(profile: LegacyProductContext) {
  const { catering, pantrio } = config.productContextConfig;
  return SET_PRODUCT_CONTEXT_DATA({
    catering: catering ? withLocations(profile, (location) => location.is_catering_location) : null,
    pantrio: pantrio ? withLocations(profile, (location) => location.is_pantrio_location) : null,
  });
}

const init_user_profile_data = (): LegacyThunk => async (dispatch, getState) => {
  const cookies = selectCookies(getState());
  try {
    dispatch(SET_USER_DATA(await askUntilSettled(() => getCoreUser({ cookies }))));
  } catch (error) {
    dispatch(add_blocking_app_error(error));
  }
};

let profileRequests = 0;
let storedProfileRequest = 0;

/** To be called before the profile is requested. Returns what stores the answer, unless a newer one came first. */
const expectProfile = (): LegacyThunk<(profile: LegacyProductContext) => void> => (dispatch) => {
  const request = ++profileRequests;
  return (profile) => {
    if (request < storedProfileRequest) return;
    storedProfileRequest = request;
    dispatch(set_catering_and_pantrio_user_data(profile));
  };
};

const loadProducts = (): LegacyThunk => async (dispatch, getState) => {
  const storeProfile = dispatch(expectProfile());
  storeProfile(await get_catering_data({ cookies: selectCookies(getState()) }));
};

/** Loads both products' records. A failure leaves them as they are. */
export const init_user_catering_data = (): LegacyThunk => (dispatch) =>
  dispatch(loadProducts()).catch(() => undefined);

/** Makes the allergies and diets that have just been saved count at once, also if the profile can't be loaded again. */
export const store_dietary_profile =
  (dietary_allergen_info: LegacyProductContext['dietary_allergen_info']): LegacyThunk<void> =>
  (dispatch, getState) => {
    // Answers that are still on their way may lack them.
    storedProfileRequest = ++profileRequests;
    const { catering, pantrio } = selectProductContextData(getState());
    dispatch(
      SET_PRODUCT_CONTEXT_DATA({
        catering: catering && { ...catering, dietary_allergen_info },
        pantrio: pantrio && { ...pantrio, dietary_allergen_info },
      }),
    );
  };

const init_user_snacks_data = (): LegacyThunk => async (dispatch, getState) => {
  if (!config.productContextConfig.snacks) return;
  const snacks = await get_snacks_data({ cookies: selectCookies(getState()) }).catch(() => null);
  if (snacks) dispatch(SET_PRODUCT_CONTEXT_DATA({ snacks }));
};

export const loadMetatags = (): LegacyThunk => async (dispatch, getState) => {
  const cookies = selectCookies(getState());
  try {
    dispatch(SET_METATAGS(await askUntilSettled(() => getMetatags({ cookies }))));
  } catch (error) {
    await dispatch(add_app_error(error));
  }
};

/** Loads the signed-in user. Never rejects: without products the session has been refused. */
export const set_up_user =
  ({ cookies }: { cookies: SessionCookies | null }): LegacyThunk =>
  async (dispatch) => {
    dispatch(SET_COOKIES(cookies));
    await dispatch(init_user_profile_data());
    // Only the filters need the tags.
    void dispatch(loadMetatags());
    const snacks = dispatch(init_user_snacks_data());
    await askUntilLoaded(() => dispatch(loadProducts())).catch(() => undefined);
    await snacks;
  };

/** Saves the name and, when given, the choice of anonymity. Rejects when either save fails. */
export const update_user =
  ({ anonymize_data, name }: { anonymize_data?: boolean | null; name: string }): LegacyThunk =>
  async (dispatch, getState) => {
    const cookies = selectCookies(getState());
    const storeProfile = dispatch(expectProfile());
    try {
      const [profile, account] = await Promise.all([
        typeof anonymize_data === 'boolean' ? update_catering_user({ anonymize_data, cookies }) : null,
        updateCoreUser({ cookies, name }),
      ]);
      if (profile) storeProfile(profile);
      dispatch(SET_USER_DATA(account));
    } catch (error) {
      // Either of them may have been saved.
      void dispatch(init_user_profile_data());
      askUntilSettled(() => dispatch(loadProducts())).catch(() => undefined);
      throw error;
    }
  };
