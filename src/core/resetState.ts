import {
  createAction,
  createNextState,
  type Middleware,
  type Reducer,
  type UnknownAction,
} from '@reduxjs/toolkit';

import type { SessionCookies } from './session/storage';

/** Sent after a sign-out without a restart: both stores return to their initial state. */
export const resetState = createAction('app/RESET_STATE');

/** Wraps a store's root reducer, so that the reducers below needn't handle the reset. */
export const withReset =
  <State, Preloaded>(
    reducer: Reducer<State, UnknownAction, Preloaded>,
  ): Reducer<State, UnknownAction, Preloaded> =>
  (state, action) =>
    reducer(resetState.match(action) ? undefined : state, action);

/** Both generations' stores keep the session in the same place. */
export interface StateWithSession {
  dashboard: { APP: { user: { cookies: SessionCookies | null } } };
}

/**
 * An operation that began before the reset may still wait for an answer. It goes on, but its actions no longer reach the
 * store, which belongs to the next person. It finds an empty one instead, with its own session for what it still sends.
 * Takes the place of the thunk middleware.
 */
export const endOperationsAtReset: Middleware<object, StateWithSession> = (store) => {
  const beginVisit = () => ({ getState: () => store.getState() });
  let visit = beginVisit();
  const dispatchDuring = (begun: typeof visit) => (action: unknown) => {
    if (typeof action === 'function') return action(dispatchDuring(begun), () => begun.getState()) as unknown;
    return begun === visit ? store.dispatch(action as UnknownAction) : action;
  };
  return (next) => (action) => {
    if (typeof action === 'function') return dispatchDuring(visit)(action);
    if (!resetState.match(action)) return next(action);
    const ended = visit;
    const { cookies } = store.getState().dashboard.APP.user;
    visit = beginVisit();
    next(action);
    const leftBehind = createNextState(store.getState(), ({ dashboard }) => {
      dashboard.APP.user.cookies = cookies;
    });
    ended.getState = () => leftBehind;
    return action;
  };
};
