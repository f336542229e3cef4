import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { SessionCookies } from '@/core/session/storage';
import type { LegacyState } from '../store';

/** The products that have screens. */
export type Product = 'catering' | 'pantrio';
/** Snacks is switched off: its record stays null, and it is never the active product. */
export type ProductContext = Product | 'snacks';

/** An office of the selected company. */
export interface LegacyLocation {
  /** Also the "company address" of the requests. */
  id: number;
  /** The name in the pickup codes. */
  label: string;
  /** The name in headers and pickers. */
  name: string;
  is_guest?: boolean;
  is_catering_location: boolean;
  is_pantrio_location: boolean;
  pantrio_show_prices_fully_loaded?: boolean;
  guest_ordering_enabled?: boolean | null;
}

/** An office of any of the user's companies. `label` is for the picker, and names the company if there are several. */
export interface LegacyAssignedLocation extends LegacyLocation {
  location_id: number;
  location_name: string;
  company_id: number;
  company_name: string;
  company_person_id: number;
}

export interface LegacyCompany {
  id: number;
  name: string;
  /** "*.*" admits every domain. */
  email_domains: string[];
  allow_employee_invites?: boolean;
  hide_subsidy_used?: boolean;
  is_view_my_order_qrcode_enabled?: boolean;
  guest_meal_service_limits?: { meal_type?: string | null; max_budget_cents: number }[];
  hasCompletedSurvey?: boolean;
  restrictDashboardData?: boolean;
  locations: LegacyLocation[];
  allAssignedLocations: LegacyAssignedLocation[];
}

/** The user's profile with the offices of one product. */
export interface LegacyProductContext {
  /** Not the account's id. Order lines and feedback about meals use this one. */
  id: number;
  is_company_admin?: boolean;
  has_completed_survey?: boolean;
  anonymize_data?: boolean | null;
  dietary_allergen_info: { id: number; name?: string; category?: number }[];
  /** Daily portions in ounces. */
  consumption_data?: Partial<Record<'entree' | 'salad' | 'starch' | 'vegetable', number | null>> | null;
  company: LegacyCompany;
}

export interface SnacksProductContext {
  location?: number | null;
  company: { locations?: { id: number }[] };
}

export interface ProductContextData extends Record<Product, LegacyProductContext | null> {
  snacks: SnacksProductContext | null;
}

export interface LegacyCoreUser {
  id: number | null;
  email: string | null;
  name: string | null;
  isSsoUser: boolean;
  isManagedUser: boolean;
  dashboardVisited: boolean;
}

export interface LegacyUser extends LegacyCoreUser {
  cookies: SessionCookies | null;
  onboardingIndex: number;
  /** The number of the newest request whose answer is in `product_context_data`. */
  profileRequest: number;
  product_context_data: ProductContextData;
}

const initialState: LegacyUser = {
  id: null,
  email: null,
  name: null,
  isSsoUser: false,
  isManagedUser: false,
  dashboardVisited: false,
  cookies: null,
  onboardingIndex: 0,
  profileRequest: 0,
  product_context_data: { catering: null, pantrio: null, snacks: null },
};

const userSlice = createSlice({
  name: 'dashboard/APP/user',
  initialState,
  reducers: {
    SET_USER_DATA(user, { payload }: PayloadAction<LegacyCoreUser>) {
      const { dashboardVisited, email, id, isManagedUser, isSsoUser, name } = payload;
      Object.assign(user, { dashboardVisited, email, id, isManagedUser, isSsoUser, name });
    },
    SET_COOKIES(user, { payload }: PayloadAction<SessionCookies | null>) {
      user.cookies = payload;
    },
    /** Replaces the records of the products named. */
    SET_PRODUCT_CONTEXT_DATA(user, { payload }: PayloadAction<Partial<ProductContextData>>) {
      Object.assign(user.product_context_data, payload);
    },
    profileAnswered(user, { payload }: PayloadAction<number>) {
      user.profileRequest = payload;
    },
    SET_DASHBOARD_VISITED(user, { payload }: PayloadAction<boolean>) {
      user.dashboardVisited = payload;
    },
    SET_ONBOARDING_INDEX(user, { payload }: PayloadAction<number>) {
      user.onboardingIndex = payload;
    },
  },
});

export const userReducer = userSlice.reducer;
export const { profileAnswered, SET_COOKIES, SET_PRODUCT_CONTEXT_DATA, SET_USER_DATA } = userSlice.actions;

export const selectUser = (state: LegacyState): LegacyUser => state.dashboard.APP.user;
export const selectCookies = (state: LegacyState) => selectUser(state).cookies;
export const selectProductContextData = (state: LegacyState) => selectUser(state).product_context_data;
export const selectProductRecord = (state: LegacyState, product: Product) =>
  selectProductContextData(state)[product];
export const selectIsPantrioAdmin = (state: LegacyState) =>
  selectProductRecord(state, 'pantrio')?.is_company_admin ?? false;

const hasLocations = (record: { company: { locations?: unknown[] } } | null) =>
  (record?.company.locations?.length ?? 0) > 0;

export const isCateringEnabled = ({ catering }: ProductContextData) => hasLocations(catering);
export const isPantrioEnabled = ({ pantrio }: ProductContextData) => hasLocations(pantrio);
/** @public */
export const isSnacksEnabled = ({ snacks }: ProductContextData) => hasLocations(snacks);
