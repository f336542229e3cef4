import { createAsyncThunk, type ThunkDispatch, type UnknownAction } from '@reduxjs/toolkit';

export const ERROR_REQUEST_ABORTED_DUE_TO_NEW_REQUEST = 'Request aborted due to a new request';

interface AbortableApi<State> {
  dispatch: ThunkDispatch<State, undefined, UnknownAction>;
  getState: () => State;
  requestId: string;
  rejectWithValue: (value: unknown) => never;
  /** Belongs to this call: hand it to every request. */
  signal: AbortSignal;
}

const latestCalls = new Map<string, AbortController>();

/** For a rejected action of an abortable operation: the newer call owns the state now. */
export function wasAborted(action: { meta: { aborted?: boolean }; error: { message?: string } }): boolean {
  return action.meta.aborted === true || action.error.message === ERROR_REQUEST_ABORTED_DUE_TO_NEW_REQUEST;
}

/**
 * An operation whose newer call cancels the older one. With `keyOf`, only a call of the same key does: two things that
 * are saved side by side don't cancel each other.
 */
export function createAbortableThunk<State, Result, Argument = void>(
  type: string,
  payload: (argument: Argument, api: AbortableApi<State>) => Promise<Result>,
  keyOf?: (argument: Argument) => string | number,
) {
  return createAsyncThunk<
    Result,
    Argument,
    { state: State; dispatch: ThunkDispatch<State, undefined, UnknownAction> }
  >(type, async (argument, api) => {
    const key = keyOf ? `${type} ${keyOf(argument)}` : type;
    latestCalls.get(key)?.abort();
    const controller = new AbortController();
    latestCalls.set(key, controller);
    try {
      return await payload(argument, {
        dispatch: api.dispatch,
        getState: api.getState,
        requestId: api.requestId,
        rejectWithValue: api.rejectWithValue as (value: unknown) => never,
        signal: controller.signal,
      });
    } catch (error) {
      if (controller.signal.aborted) throw new Error(ERROR_REQUEST_ABORTED_DUE_TO_NEW_REQUEST);
      throw error;
    }
  });
}
