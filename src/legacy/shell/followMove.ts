import { isJustBack } from '@/core/http/catchUp';
import { navigationRef } from '@/core/navigation/navigation';
import { followOffices } from '@/ui/pages/followOffices';
import { PAGES } from '../constants';
import { selectHeader } from '../state/app/header';
import { selectCookies, selectProductContextData } from '../state/app/user';
import { get_catering_data } from '../state/app/userApi';
import { selectHasUnsavedOrder } from '../state/pantrio/pantrioSelectors';
import type { LegacyState, LegacyThunk } from '../state/store';

/** The others have forms, or a meal that somebody is about to order or rate. */
const RESTING_PLACES = new Set<string | undefined>([
  PAGES.pantrioCalendar,
  PAGES.pantrioOverview,
  PAGES.cateringCalendar,
  PAGES.cateringOverview,
]);

/** A meal's page loads the list anew, but the chosen offices stay. */
function getKnownOffices(state: LegacyState): number[] {
  const { catering, pantrio } = selectProductContextData(state);
  const { location } = selectHeader(state);
  const assigned = [catering, pantrio].flatMap((record) => record?.company.allAssignedLocations ?? []);
  return [...assigned, location.catering, location.pantrio].flatMap((office) => office?.id ?? []);
}

/** Restarts the application for whoever comes back after a move to another office. */
export const followMove = (): LegacyThunk => async (dispatch, getState) => {
  if (!isJustBack()) return;
  const profile = await get_catering_data({ cookies: selectCookies(getState()) }).catch(() => null);
  if (!profile) return;
  const { allAssignedLocations, locations } = profile.company;
  await followOffices({
    current: [...allAssignedLocations, ...locations].map(({ id }) => id),
    isBusy: () =>
      !RESTING_PLACES.has(navigationRef.getCurrentRoute()?.name) || selectHasUnsavedOrder(getState()),
    known: getKnownOffices(getState()),
  });
};
