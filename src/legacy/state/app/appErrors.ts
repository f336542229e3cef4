import { createAction, createReducer, type ThunkAction, type UnknownAction } from '@reduxjs/toolkit';

export interface LegacyAppError {
  name?: string;
  message: string;
  stack?: string;
  /** In milliseconds since 1970. */
  timestamp: number;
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

/** Takes whatever was caught. No view shows the list: a screen tells of a failure where it happened. */
export const add_app_error =
  (error: unknown): Operation =>
  async (dispatch, getState) => {
    dispatch(setErrors([...getState().dashboard.APP.errors, toAppError(error)]));
  };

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
