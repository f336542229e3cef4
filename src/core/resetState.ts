import { createAction, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

/** Somebody signed out without a restart: both stores go back to how they started. */
export const resetState = createAction('app/RESET_STATE');

/** Wraps a store's root reducer, so that no reducer below has to know the reset. */
export const withReset =
  <State, Preloaded>(
    reducer: Reducer<State, UnknownAction, Preloaded>,
  ): Reducer<State, UnknownAction, Preloaded> =>
  (state, action) =>
    reducer(resetState.match(action) ? undefined : state, action);
