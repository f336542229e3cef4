import { createAction, createReducer, nanoid } from '@reduxjs/toolkit';

import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { selectUser } from '@/dashboard/state/user/userSelectors';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import type { Asker } from './preferencesApi';

export type PreferencesThunk<Result = Promise<void>> = (
  dispatch: V3Dispatch,
  getState: () => V3State,
) => Result;

interface Load {
  id: string;
  status: 'running' | 'done' | 'failed';
}

/** The latest load of each name. It stands in the store, so that a sign-out discards the answers still to come. */
export type Loads<Name extends string> = Partial<Record<Name, Load>>;

interface LoadSteps<Answer> {
  ask: (asker: Asker, isLatest: () => boolean) => Promise<Answer>;
  onAnswer?: (answer: Answer) => void;
  onFailure?: () => void;
}

/** The reducer of a slice's `loads`, and the operation that runs a load and keeps them. */
export function createLoadTracking<Name extends string>(
  type: string,
  selectLoads: (state: V3State) => Loads<Name>,
) {
  const setLoad = createAction<Load & { name: Name }>(type);

  const loadsReducer = createReducer<Loads<string>>({}, (builder) => {
    builder.addCase(setLoad, (loads, { payload: { name, ...load } }) => {
      loads[name] = load;
    });
  });

  /** Never throws: a failure raises the toast. A load that a newer one has replaced ends without a trace. */
  const runLoad =
    <Answer>(name: Name, { ask, onAnswer, onFailure }: LoadSteps<Answer>): PreferencesThunk =>
    async (dispatch, getState) => {
      const id = nanoid();
      const isLatest = () => selectLoads(getState())[name]?.id === id;
      dispatch(setLoad({ name, id, status: 'running' }));
      try {
        const answer = await ask({ user: selectUser(getState()) }, isLatest);
        if (!isLatest()) return;
        onAnswer?.(answer);
        dispatch(setLoad({ name, id, status: 'done' }));
      } catch (error) {
        if (!isLatest()) return;
        dispatch(setLoad({ name, id, status: 'failed' }));
        onFailure?.();
        await dispatch(addAppError({ error }));
      }
    };

  return { loadsReducer, runLoad };
}
