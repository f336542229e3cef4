import { updateCompanyPerson } from '@/dashboard/state/user/headerApi';
import { restartApplication } from '@/platform/restart';
import type { LegacyThunk } from '../store';
import { selectHeader, set_location, setIsSwitchingCompany } from './header';
import { setLocation, setPersistedLocation } from './location';
import { type LegacyAssignedLocation, selectCookies, selectProductRecord } from './user';

const RESTART_MS = 2_000;

/**
 * Chooses an office for the active product. One of another company is selected on the server, and the application
 * restarts to load that company. Resolves false when the server couldn't be told.
 */
export const setCompanyLocation =
  (entry: LegacyAssignedLocation): LegacyThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { isSwitchingCompany, location, product_context: product } = selectHeader(getState());
    const company = product && selectProductRecord(getState(), product)?.company;
    if (!company || isSwitchingCompany || entry.location_id === location[product]?.id) return true;

    const current = company.allAssignedLocations.find(
      ({ location_id }) => location_id === location[product]?.id,
    );
    if (current?.company_id === entry.company_id) {
      // The entry lacks the office's settings, and its label is not the one that the pickup codes carry.
      const office = company.locations.find(({ id }) => id === entry.location_id) ?? entry;
      await dispatch(
        setLocation({ ...location, [product]: { ...office, is_guest: entry.is_guest, name: entry.name } }),
      );
      return true;
    }

    dispatch(setIsSwitchingCompany(true));
    try {
      await updateCompanyPerson({
        cookies: selectCookies(getState()),
        newSelectedCompanyPersonId: entry.company_person_id,
      });
    } catch {
      dispatch(setIsSwitchingCompany(false));
      return false;
    }
    // Not `setLocation`: another product may have become the active one since.
    dispatch(set_location({ ...selectHeader(getState()).location, [product]: entry }));
    await setPersistedLocation(product, entry);
    setTimeout(() => void restartApplication(), RESTART_MS);
    return true;
  };
