/*
 * Keeps the progress of a slice's named loads. One action joins the two results: `runLoad`
 * dispatches it whenever `runNewestLoad` writes progress, and `loadsReducer` files that progress
 * under the load's name. The reducer must be mounted where `selectLoads` looks, or a load would
 * never read back what it wrote.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';

import { type Load, type Loads, type LoadSteps, runNewestLoad } from '@/core/http/newestLoad';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import type { UserState } from '@/dashboard/state/user/profileChanges';
import { selectUser } from '@/dashboard/state/user/userSelectors';
import type { V3State, V3Thunk } from '@/dashboard/state/v3State';

interface Steps<Answer> extends Omit<LoadSteps<Answer>, 'ask'> {
  ask: (asker: { user: UserState }, isLatest: () => boolean) => Promise<Answer>;
}

/** Creates the reducer of a slice's `loads`, and the operation that runs a load and records its progress there. */
export function createLoadTracking<Name extends string>(
  type: string,
  selectLoads: (state: V3State) => Loads<Name>,
) {
  // Each tracking needs a `type` of its own: reducers match on it alone, so two with the same one
  // would write into each other's loads.
  const setLoad = createAction<Load & { name: Name }>(type);

  const loadsReducer = createReducer<Loads<string>>({}, (builder) => {
    builder.addCase(setLoad, (loads, { payload: { name, ...load } }) => {
      loads[name] = load;
    });
  });

  /** A failure raises the toast. */
  const runLoad =
    <Answer>(name: Name, { ask, ...steps }: Steps<Answer>): V3Thunk =>
    (dispatch, getState, isInBackground) =>
      runNewestLoad({
        ...steps,
        isInBackground,
        // The user is read when the request is made, not when the thunk is created.
        ask: (isLatest) => ask({ user: selectUser(getState()) }, isLatest),
        readLoad: () => selectLoads(getState())[name],
        writeLoad: (load) => dispatch(setLoad({ name, ...load })),
        reportFailure: (error) => dispatch(addAppError({ error })),
      });

  return { loadsReducer, runLoad };
}
