import { type LoadSteps, runNewestLoad } from '@/core/http/newestLoad';
import type { Asker } from '@/dashboard/data/preferences/preferencesApi';
import { add_app_error } from '../app/appErrors';
import {
  selectActiveLocation,
  selectActiveProductRecord,
  selectHeader,
  selectProductContext,
} from '../app/header';
import { type LegacyCompany, selectUser } from '../app/user';
import { loadMissingAccount } from '../app/userOperations';
import type { LegacyThunk } from '../store';
import { loadChanged, type LoadName, type Page, scopeEntered } from './preferencesPage';
import { selectPage } from './preferencesSelectors';

/**
 * Call this when a page's set-up begins. If the product or office has changed since the last time, the comparison ends.
 * Returns undefined while no location is chosen, and while the company changes: the new company could refuse a request,
 * which would sign the user out.
 */
export const enterScope =
  (page: Page): LegacyThunk<{ company: LegacyCompany; locationId: number } | undefined> =>
  (dispatch, getState) => {
    const state = getState();
    const location = selectActiveLocation(state);
    const company = selectActiveProductRecord(state)?.company;
    if (!location || !company || selectHeader(state).isSwitchingCompany) return undefined;
    dispatch(scopeEntered({ page, scope: `${selectProductContext(state)}/${location.id}` }));
    return { company, locationId: location.id };
  };

interface PageLoadSteps<Answer> extends Omit<LoadSteps<Answer>, 'ask'> {
  ask: (asker: Asker) => Promise<Answer>;
}

export const runLoad =
  <Answer>(page: Page, name: LoadName, { ask, ...steps }: PageLoadSteps<Answer>): LegacyThunk =>
  (dispatch, getState, isInBackground) =>
    runNewestLoad({
      ...steps,
      isInBackground,
      ask: async () => {
        // The personal page's requests contain the user's id, which may be missing after the start.
        if (page === 'individualPreferences') await dispatch(loadMissingAccount());
        return ask({ user: selectUser(getState()) });
      },
      readLoad: () => selectPage(getState(), page).loads[name],
      writeLoad: (load) => dispatch(loadChanged({ page, name, ...load })),
      reportFailure: (error) => dispatch(add_app_error(error)),
    });
