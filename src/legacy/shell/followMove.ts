import { isJustBack } from '@/core/http/catchUp';
import { navigationRef } from '@/core/navigation/navigation';
import { followOffices } from '@/ui/pages/followOffices';
import { PAGES } from '../constants';
import { selectHeader } from '../state/app/header';
import { selectCookies, selectProductContextData } from '../state/app/user';
import { get_catering_data } from '../state/app/userApi';
import { selectHasUnsavedOrder } from '../state/pantrio/pantrioSelectors';
import type { LegacyState, LegacyThunk } from '../state/store';

const CALENDARS = new Set<string | undefined>([PAGES.pantrioCalendar, PAGES.cateringCalendar]);

/**
 * The offices that the app knows: those in the profile, and the chosen ones. A meal's page may have loaded a newer
 * profile, but the chosen offices stay.
 */
function getKnownOffices(state: LegacyState): number[] {
  const { catering, pantrio } = selectProductContextData(state);
  const { location } = selectHeader(state);
  const assigned = [catering, pantrio].flatMap((record) => record?.company.allAssignedLocations ?? []);
  return [...assigned, location.catering, location.pantrio].flatMap((office) => office?.id ?? []);
}

/** Restarts the app if the user returns and their profile has other offices than before. */
export const followMove = (): LegacyThunk => async (dispatch, getState) => {
  if (!isJustBack()) return;
  const profile = await get_catering_data({ cookies: selectCookies(getState()) }).catch(() => null);
  if (!profile) return;
  const served = profile.company.allAssignedLocations.filter(
    (office) => office.is_catering_location || office.is_pantrio_location,
  );
  await followOffices({
    canRestart: () =>
      CALENDARS.has(navigationRef.getCurrentRoute()?.name) && !selectHasUnsavedOrder(getState()),
    current: served.map(({ id }) => id),
    known: getKnownOffices(getState()),
  });
};
