import { createAsyncThunk, type ThunkDispatch, type UnknownAction } from '@reduxjs/toolkit';

export const ERROR_REQUEST_ABORTED_DUE_TO_NEW_REQUEST = 'Request aborted due to a new request';

interface AbortableApi<State> {
  dispatch: ThunkDispatch<State, undefined, UnknownAction>;
  getState: () => State;
  requestId: string;
  /** Pass it to every request of this call. */
  signal: AbortSignal;
}

/**
 * The latest call of each operation, for each store. A store is recognised by its `getState`. What still runs with the
 * store of an earlier start must not cancel the loads of the new one, because nothing would repeat them.
 */
const latestCalls = new WeakMap<() => unknown, Map<string, AbortController>>();

/** Whether a newer call has cancelled this operation. Then only the newer one may change the store. */
export function wasAborted(action: { meta: { aborted?: boolean }; error: { message?: string } }): boolean {
  return action.meta.aborted === true || action.error.message === ERROR_REQUEST_ABORTED_DUE_TO_NEW_REQUEST;
}

/**
 * Creates an operation whose newer call cancels the older one, even while that reads its answer. With `getSavedId` the
 * operation is a save. Then only a newer save of the same id cancels it, and an answer that has arrived still counts,
 * because it tells what the backend has stored.
 */
export function createAbortableThunk<State, Result, Argument = void>(
  type: string,
  payload: (argument: Argument, api: AbortableApi<State>) => Promise<Result>,
  getSavedId?: (argument: Argument) => string | number,
) {
  return createAsyncThunk<
    Result,
    Argument,
    { state: State; dispatch: ThunkDispatch<State, undefined, UnknownAction> }
  >(type, async (argument, api) => {
    const key = getSavedId ? `${type} ${getSavedId(argument)}` : type;
    const latest = latestCalls.get(api.getState) ?? new Map<string, AbortController>();
    latestCalls.set(api.getState, latest);
    latest.get(key)?.abort();
    const controller = new AbortController();
    latest.set(key, controller);
    // The caller may cancel the call as well.
    api.signal.addEventListener('abort', () => controller.abort());
    try {
      const { dispatch, getState, requestId } = api;
      const result = await payload(argument, { dispatch, getState, requestId, signal: controller.signal });
      if (getSavedId || !controller.signal.aborted) return result;
    } catch (error) {
      if (!controller.signal.aborted) throw error;
    }
    throw new Error(ERROR_REQUEST_ABORTED_DUE_TO_NEW_REQUEST);
  });
}
