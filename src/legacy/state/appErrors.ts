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

export const add_app_error =
  ({ name, message, stack }: Error): Operation =>
  async (dispatch, getState) => {
    dispatch(
      setErrors([...getState().dashboard.APP.errors, { name, message, stack, timestamp: Date.now() }]),
    );
  };

export const remove_app_error =
  (position: number): Operation =>
  async (dispatch, getState) => {
    dispatch(setErrors(getState().dashboard.APP.errors.filter((_, index) => index !== position)));
  };

export const remove_all_app_errors = (): Operation => async (dispatch) => {
  dispatch(setErrors([]));
};
