/*
 * Describes the three stages of an asynchronous operation as one union, told apart by
 * `requestStatus`, with guards for reducers that handle them together. `requestId` is the same
 * kind of field in every stage, so a reducer can match an ending to its start.
 */
import type { SerializedError } from '@reduxjs/toolkit';

/** The actions that an operation dispatches when it starts and ends. */
export type OperationResult<Argument, Answer> =
  | { meta: { arg: Argument; requestId: string; requestStatus: 'pending' } }
  | { meta: { arg: Argument; requestId: string; requestStatus: 'fulfilled' }; payload: Answer }
  | {
      meta: { aborted?: boolean; arg: Argument; requestId: string; requestStatus: 'rejected' };
      error: SerializedError;
    };

export const isPending = ({ meta }: OperationResult<unknown, unknown>) => meta.requestStatus === 'pending';

/**
 * Only the fulfilled member has a `payload`, so `Extract` picks that one and the answer can be
 * read after this check.
 */
export const isFulfilled = <Argument, Answer>(
  result: OperationResult<Argument, Answer>,
): result is Extract<OperationResult<Argument, Answer>, { payload: Answer }> =>
  result.meta.requestStatus === 'fulfilled';

export const isRejected = <Argument, Answer>(
  result: OperationResult<Argument, Answer>,
): result is Extract<OperationResult<Argument, Answer>, { error: SerializedError }> =>
  result.meta.requestStatus === 'rejected';
