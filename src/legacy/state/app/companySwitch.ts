import { isLostAnswer } from '@/core/http/lostAnswers';
import { updateCompanyPerson } from '@/dashboard/state/user/headerApi';
import { restartApplication } from '@/platform/restart';
import type { LegacyThunk } from '../store';
import { selectHeader, set_location, setIsSwitchingCompany } from './header';
import { setLocation, setPersistedLocation } from './location';
import { type LegacyAssignedLocation, selectCookies, selectProductRecord } from './user';

const RESTART_MS = 2_000;

/**
 * Chooses an office for the active product. If it belongs to another company, the backend is told, and the app restarts
 * to load that company. Rejects if the backend refuses.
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
      // Use the office from the company's list: the entry lacks its settings, and has another label than the pickup
      // codes.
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
      // Not `setLocation`: another product may have become the active one since.
      dispatch(set_location({ ...selectHeader(getState()).location, [product]: entry }));
      await setPersistedLocation(product, entry);
    } catch (error) {
      // After a lost answer, restart anyway: that shows which company is selected. If it is still the old one, the user
      // keeps their office there.
      if (!isLostAnswer(error)) {
        dispatch(setIsSwitchingCompany(false));
        throw error;
      }
    }
    setTimeout(() => void restartApplication(), RESTART_MS);
  };
