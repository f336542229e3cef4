import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';

/** A thunk of either store. Only `inBackground` sets its third argument. */
export type Operation<State, Result> = (
  dispatch: ThunkDispatch<State, undefined, UnknownAction>,
  getState: () => State,
  isInBackground?: boolean,
) => Result;

/**
 * For data that is already on the screen: `dispatch(inBackground(load()))`. The old data stays until new data has come,
 * also if the load fails. Everything that this operation dispatches runs in the background, too.
 */
export const inBackground =
  <State, Result>(operation: Operation<State, Result>): Operation<State, Result> =>
  (dispatch, getState) => {
    const dispatchInBackground = (action: unknown): unknown =>
      typeof action === 'function'
        ? action(dispatchInBackground, getState, true)
        : dispatch(action as UnknownAction);
    return operation(dispatchInBackground as typeof dispatch, getState, true);
  };
