import { createAction, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

/** Sent after a sign-out without a restart: both stores return to their initial state. */
export const resetState = createAction('app/RESET_STATE');

/** Wraps a store's root reducer, so that the reducers below needn't handle the reset. */
export const withReset =
  <State, Preloaded>(
    reducer: Reducer<State, UnknownAction, Preloaded>,
  ): Reducer<State, UnknownAction, Preloaded> =>
  (state, action) =>
    reducer(resetState.match(action) ? undefined : state, action);
