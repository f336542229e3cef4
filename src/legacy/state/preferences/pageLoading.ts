import { nanoid } from '@reduxjs/toolkit';

import type { Asker } from '@/dashboard/data/preferences/preferencesApi';
import { add_app_error } from '../app/appErrors';
import { selectActiveLocation, selectActiveProductRecord, selectProductContext } from '../app/header';
import { type LegacyCompany, selectUser } from '../app/user';
import type { LegacyThunk } from '../store';
import { loadChanged, type LoadName, type Page, scopeEntered } from './preferencesPage';
import { selectPage } from './preferencesSelectors';

/**
 * Begins a set-up: another product or office than last time ends the page's comparison. Gives nothing until the header
 * has a location.
 */
export const enterScope =
  (page: Page): LegacyThunk<{ company: LegacyCompany; locationId: number } | undefined> =>
  (dispatch, getState) => {
    const state = getState();
    const location = selectActiveLocation(state);
    const company = selectActiveProductRecord(state)?.company;
    if (!location || !company) return undefined;
    dispatch(scopeEntered({ page, scope: `${selectProductContext(state)}/${location.id}` }));
    return { company, locationId: location.id };
  };

interface Load<Answer> {
  ask: (asker: Asker) => Promise<Answer>;
  /** Whatever it does after waiting must check `isNewest` again. */
  onAnswer: (answer: Answer, isNewest: () => boolean) => unknown;
}

/** Runs one load of a page. Its answer or failure counts only if no newer one has started. Never rejects. */
export const runLoad =
  <Answer>(page: Page, name: LoadName, { ask, onAnswer }: Load<Answer>): LegacyThunk =>
  async (dispatch, getState) => {
    const load = { page, name, id: nanoid() };
    const isNewest = () => selectPage(getState(), page).loads[name]?.id === load.id;
    dispatch(loadChanged({ ...load, status: 'running' }));
    try {
      const answer = await ask({ user: selectUser(getState()) });
      if (!isNewest()) return;
      dispatch(loadChanged({ ...load, status: 'done' }));
      await onAnswer(answer, isNewest);
    } catch (error) {
      if (!isNewest()) return;
      dispatch(loadChanged({ ...load, status: 'failed' }));
      await dispatch(add_app_error(error));
    }
  };
