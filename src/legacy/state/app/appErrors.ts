import { createAction, createReducer, type ThunkAction, type UnknownAction } from '@reduxjs/toolkit';

import { isLostAnswer } from '@/core/http/lostAnswers';

export interface LegacyAppError {
  name?: string;
  message: string;
  stack?: string;
  /** In milliseconds since 1970. */
  timestamp: number;
  /** A change was refused after the user had left its screen, so a notice must say so. */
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

/**
 * An entry for each view, not only for each change: the reminder may still be closing when the page with the same dish
 * opens.
 */
const inSight = new Set<{ change: string }>();

/**
 * A view calls this if it shows when the change is refused. Returns the function to call when the user leaves the view.
 */
export function noteInSight(change: string): () => void {
  const view = { change };
  inSight.add(view);
  return () => void inSight.delete(view);
}

/**
 * Stores an error. Usually the screen shows it itself. If it belongs to a `change` whose view the user has left, a
 * notice shows it.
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

/** The position of the newest error that a notice must show. */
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
