import { compareOffices } from '@/core/newStart';
import { type LegacyLocation, selectCookies, selectProductContextData } from '../state/app/user';
import { get_catering_data } from '../state/app/userApi';
import type { LegacyThunk } from '../state/store';

const getIds = (offices: LegacyLocation[]) =>
  offices.filter((office) => office.is_catering_location || office.is_pantrio_location).map(({ id }) => id);

/** Finds out whether the user has the same offices as at the start. */
export const checkOffices = (): LegacyThunk => async (dispatch, getState) => {
  const { catering, pantrio } = selectProductContextData(getState());
  const known = [catering, pantrio].flatMap((record) => record?.company.allAssignedLocations ?? []);
  const profile = await get_catering_data({ cookies: selectCookies(getState()) }).catch(() => null);
  if (profile) compareOffices(getIds(known), getIds(profile.company.allAssignedLocations));
};
