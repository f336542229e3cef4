import { createAction, createReducer } from '@reduxjs/toolkit';

import type { SessionCookies } from '../../core/storage';

export interface LegacyUser {
  cookies: SessionCookies | null;
}

export const setCookies = createAction<SessionCookies | null>('dashboard/APP/user/SET_COOKIES');

const initialState: LegacyUser = { cookies: null };

export const userReducer = createReducer(initialState, (builder) => {
  builder.addCase(setCookies, (user, { payload }) => {
    user.cookies = payload;
  });
});
