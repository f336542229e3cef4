import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { isLostAnswer } from '@/core/http/lostAnswers';
import type { AppError } from './records';
import { createV3Thunk, type V3State } from './v3State';

export interface AppErrorReport {
  /** The caught value, which needn't be an error. */
  error: unknown;
  /** Shown as a modal instead of a toast. Its button loads the screens again. */
  isBlocker?: boolean;
  /** A screen couldn't load: the modal says so in general words, and restarts the application. */
  showDefaultMessage?: boolean;
  /** The toast's text, in place of the general one. */
  notice?: string;
  data?: unknown;
  doNotNotifySentry?: boolean;
}

const readField = (error: unknown, field: string): unknown =>
  typeof error === 'object' && error !== null ? Reflect.get(error, field) : undefined;

function readText(error: unknown, field: string): string | undefined {
  const value = readField(error, field);
  return typeof value === 'string' ? value : undefined;
}

export function storeErrorFormatter({
  data,
  doNotNotifySentry = true,
  error,
  isBlocker,
  notice,
  showDefaultMessage,
}: AppErrorReport): AppError {
  return {
    message: readText(error, 'message') ?? '',
    stack: readText(error, 'stack'),
    name: readText(error, 'name') ?? 'Error',
    timestamp: new Date().toISOString(),
    data,
    isBlocker,
    notice,
    doNotNotifySentry,
    sentryExtras: readField(error, 'sentryExtras'),
    showDefaultMessage,
  };
}

/**
 * Asynchronous, because React forbids a dispatch while a component renders. Ignores changes without an answer: a notice
 * that both interfaces share reports them.
 */
export const addAppError = createV3Thunk('errorSlice/addAppError', async (report: AppErrorReport) => report, {
  condition: ({ error }) => !isLostAnswer(error),
});

const initialState: AppError[] = [];

const errorSlice = createSlice({
  name: 'errorSlice',
  initialState,
  reducers: {
    removeAppError: (errors, { payload: index }: PayloadAction<number>) =>
      errors.filter((_, position) => position !== index),
    removeAllAppErrors: () => initialState,
  },
  extraReducers: (builder) => {
    builder.addCase(addAppError.fulfilled, (errors, { payload }) => {
      errors.push(storeErrorFormatter(payload));
    });
  },
});

export const { removeAllAppErrors, removeAppError } = errorSlice.actions;
export const appErrorsReducer = errorSlice.reducer;

export const selectAppErrors = (state: V3State) => state.dashboard.APP.errors;
