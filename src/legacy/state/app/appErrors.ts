import { createAction, createReducer, type ThunkAction, type UnknownAction } from '@reduxjs/toolkit';

import { isLostAnswer } from '@/core/http/lostAnswers';

export interface LegacyAppError {
  name?: string;
  message: string;
  stack?: string;
  /** In milliseconds since 1970. */
  timestamp: number;
  /** A change was refused, and its view was no longer in sight to say so. */
  isUnsaid?: boolean;
}

interface StateWithErrors {
  dashboard: { APP: { errors: LegacyAppError[] } };
}

type Operation = ThunkAction<Promise<void>, StateWithErrors, undefined, UnknownAction>;

export const SET_ERRORS = 'dashboard/APP/errors/SET_ERRORS';
const setErrors = createAction<LegacyAppError[]>(SET_ERRORS);

const initialState: LegacyAppError[] = [];

export const appErrorsReducer = createReducer(initialState, (builder) => {
  builder.addCase(setErrors, (_errors, { payload }) => payload);
});

function toAppError(error: unknown): LegacyAppError {
  const { message, name, stack } = error as Error;
  return { name, message, stack, timestamp: Date.now() };
}

/** One entry for each view: the reminder is still closing when the page of its dish is there. */
const inSight = new Set<{ change: string }>();

/** To be called by a view that says when this change is refused. Returns what to call when the user has left it. */
export function noteInSight(change: string): () => void {
  const view = { change };
  inSight.add(view);
  return () => void inSight.delete(view);
}

/**
 * Takes whatever was caught. A screen tells of a failure where it happened. Only when that was a `change` whose view has
 * been left, a notice does.
 */
export const add_app_error =
  (error: unknown, change?: string): Operation =>
  async (dispatch, getState) => {
    const isSaid = [...inSight].some((view) => view.change === change);
    const isUnsaid = change !== undefined && !isSaid && !isLostAnswer(error);
    dispatch(
      setErrors([
        ...getState().dashboard.APP.errors,
        { ...toAppError(error), ...(isUnsaid && { isUnsaid }) },
      ]),
    );
  };

/** The position of the newest failure that a notice has to say. */
export function selectUnsaidError(state: StateWithErrors): number | null {
  const position = state.dashboard.APP.errors.findLastIndex(({ isUnsaid }) => isUnsaid);
  return position === -1 ? null : position;
}

export const remove_app_error =
  (position: number): Operation =>
  async (dispatch, getState) => {
    dispatch(setErrors(getState().dashboard.APP.errors.filter((_, index) => index !== position)));
  };

export const remove_all_app_errors = (): Operation => async (dispatch) => {
  dispatch(setErrors([]));
};

type LegacyBlockingError = LegacyAppError & { data?: object };

export const add_blocking_app_error = createAction(
  'dashboard/APP/blocking_errors/ADD_ERROR',
  (error: unknown, data?: object) => ({ payload: { ...toAppError(error), data } }),
);

export const blockingErrorsReducer = createReducer<LegacyBlockingError[]>([], (builder) => {
  builder.addCase(add_blocking_app_error, (errors, { payload }) => [...errors, payload]);
});
