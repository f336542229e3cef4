import type { ActionCreatorWithPayload, Reducer, UnknownAction } from '@reduxjs/toolkit';

/** A field of a slice that one action replaces with its payload. */
export const field =
  <Value>(set: Pick<ActionCreatorWithPayload<Value>, 'match'>, initial: NoInfer<Value>): Reducer<Value> =>
  (value = initial, action: UnknownAction) =>
    set.match(action) ? action.payload : value;
