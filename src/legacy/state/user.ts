/*
 * Keeps the session's cookies and each product's company data in one Redux slice. `setCookies` is
 * the action that this reducer handles; it leaves the product data as it was.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';

import type { SessionCookies } from '@/core/session/storage';

/** The products of the older generation; each has its own company data. */
export type ProductContext = 'catering' | 'pantrio' | 'snacks';

export interface LegacyProductContext {
  is_company_admin?: boolean;
  company: { locations: { id: number }[] };
}

export interface LegacyUser {
  cookies: SessionCookies | null;
  product_context_data: Record<ProductContext, LegacyProductContext | null>;
}

export const setCookies = createAction<SessionCookies | null>('dashboard/APP/user/SET_COOKIES');

const initialState: LegacyUser = {
  cookies: null,
  product_context_data: { catering: null, pantrio: null, snacks: null },
};

export const userReducer = createReducer(initialState, (builder) => {
  builder.addCase(setCookies, (user, { payload }) => {
    // Redux Toolkit passes an Immer draft, so this assignment yields a new state instead of
    // changing the old one. A null payload removes the cookies.
    user.cookies = payload;
  });
});
