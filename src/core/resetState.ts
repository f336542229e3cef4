import { createAction, type Middleware, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

/** Sent after a sign-out without a restart: both stores return to their initial state. */
export const resetState = createAction('app/RESET_STATE');

/** Wraps a store's root reducer, so that the reducers below needn't handle the reset. */
export const withReset =
  <State, Preloaded>(
    reducer: Reducer<State, UnknownAction, Preloaded>,
  ): Reducer<State, UnknownAction, Preloaded> =>
  (state, action) =>
    reducer(resetState.match(action) ? undefined : state, action);

/**
 * An operation that began before the reset may still wait for an answer. It goes on, but its actions no longer reach the
 * store, which belongs to the next person. Takes the place of the thunk middleware.
 */
export const endOperationsAtReset: Middleware = (store) => {
  let resets = 0;
  const getState = () => store.getState() as unknown;
  const dispatchSince = (start: number) => (action: unknown) => {
    if (typeof action === 'function') return action(dispatchSince(start), getState) as unknown;
    return start === resets ? store.dispatch(action as UnknownAction) : action;
  };
  return (next) => (action) => {
    if (resetState.match(action)) resets += 1;
    return typeof action === 'function' ? dispatchSince(resets)(action) : next(action);
  };
};
