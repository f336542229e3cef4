import { isLostAnswer } from '@/core/http/lostAnswers';
import { updateCompanyPerson } from '@/dashboard/state/user/headerApi';
import { restartApplication } from '@/platform/restart';
import type { LegacyThunk } from '../store';
import { selectHeader, set_location, setIsSwitchingCompany } from './header';
import { setLocation, setPersistedLocation } from './location';
import { type LegacyAssignedLocation, selectCookies, selectProductRecord } from './user';

const RESTART_MS = 2_000;

/**
 * Chooses an office for the active product. One of another company is selected on the server, and the application
 * restarts to load that company. Rejects when that is refused.
 */
export const setCompanyLocation =
  (entry: LegacyAssignedLocation): LegacyThunk =>
  async (dispatch, getState) => {
    const { isSwitchingCompany, location, product_context: product } = selectHeader(getState());
    const company = product && selectProductRecord(getState(), product)?.company;
    if (!company || isSwitchingCompany || entry.location_id === location[product]?.id) return;

    const current = company.allAssignedLocations.find(
      ({ location_id }) => location_id === location[product]?.id,
    );
    if (current?.company_id === entry.company_id) {
      // The entry lacks the office's settings, and its label is the picker's, not that of the pickup codes.
      const office = company.locations.find(({ id }) => id === entry.location_id) ?? entry;
      await dispatch(setLocation({ ...location, [product]: office }));
      return;
    }

    dispatch(setIsSwitchingCompany(true));
    try {
      await updateCompanyPerson({
        cookies: selectCookies(getState()),
        newSelectedCompanyPersonId: entry.company_person_id,
      });
    } catch (error) {
      // Without an answer, the restart shows which company is selected.
      if (!isLostAnswer(error)) {
        dispatch(setIsSwitchingCompany(false));
        throw error;
      }
    }
    // Not `setLocation`: another product may have become the active one since.
    dispatch(set_location({ ...selectHeader(getState()).location, [product]: entry }));
    await setPersistedLocation(product, entry);
    setTimeout(() => void restartApplication(), RESTART_MS);
  };
