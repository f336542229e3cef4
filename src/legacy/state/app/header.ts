/*
 * Holds which product is active, which office each product uses, and whether a move to another
 * company is under way. The plain actions only overwrite these fields, while the thunks that load,
 * check or store an office dispatch them. The selectors join this state with the user's product
 * records, so a screen can ask for the active office or record without knowing the product.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';

import type { LegacyState } from '../store';
import {
  isCateringEnabled,
  isPantrioEnabled,
  type LegacyLocation,
  type Product,
  type ProductContext,
  selectProductContextData,
  selectProductRecord,
} from './user';

export type LocationMap = Partial<Record<ProductContext, LegacyLocation | null>>;

export interface LegacyHeader {
  /** The active product. Null until the set-up has chosen one. */
  product_context: Product | null;
  /** The office chosen for each product. */
  location: LocationMap;
  /** True from the request that selects another company until the app restarts. */
  isSwitchingCompany: boolean;
}

export const set_product_context = createAction<Product>('dashboard/APP/header/SET_PRODUCT_CONTEXT');
export const set_location = createAction<LocationMap>('dashboard/APP/header/SET_LOCATION');
export const setIsSwitchingCompany = createAction<boolean>('dashboard/APP/header/SET_IS_SWITCHING_COMPANY');

/**
 * With every office null here, the screens of both products count as absent until `set_location`
 * brings at least one office.
 */
const initialState: LegacyHeader = {
  isSwitchingCompany: false,
  product_context: null,
  location: { catering: null, snacks: null },
};

export const headerReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(set_product_context, (header, { payload }) => {
      header.product_context = payload;
    })
    .addCase(set_location, (header, { payload }) => {
      // The payload replaces the whole map, so a caller that changes one product must spread the
      // current map first, or the other product loses its office.
      header.location = payload;
    })
    .addCase(setIsSwitchingCompany, (header, { payload }) => {
      header.isSwitchingCompany = payload;
    });
});

export const selectHeader = (state: LegacyState): LegacyHeader => state.dashboard.APP.header;
export const selectProductContext = (state: LegacyState) => selectHeader(state).product_context;
/**
 * A product without a key in the map gives null, the same as one without an office; `pantrio` has
 * no key at first.
 */
export const selectLocation = (state: LegacyState, product: Product) =>
  selectHeader(state).location[product] ?? null;

export function selectActiveLocation(state: LegacyState) {
  const product = selectProductContext(state);
  return product && selectLocation(state, product);
}

export function selectActiveProductRecord(state: LegacyState) {
  const product = selectProductContext(state);
  return product && selectProductRecord(state, product);
}

// The products load earlier, but their screens need the offices that the start chooses.
const selectHasStarted = (state: LegacyState) => Object.values(selectHeader(state).location).some(Boolean);

/** Whether the product's screens exist. */
export const selectHasPantrio = (state: LegacyState) =>
  selectHasStarted(state) && isPantrioEnabled(selectProductContextData(state));
/**
 * Enabled catering is not enough: between the loading of the profile and `initLocation` this is
 * still false.
 */
export const selectHasCatering = (state: LegacyState) =>
  selectHasStarted(state) && isCateringEnabled(selectProductContextData(state));

export const isCateringContextActive = (context: ProductContext | null) => context === 'catering';
/** @public */
export const isPantrioContextActive = (context: ProductContext | null) => context === 'pantrio';
export const isSnacksContextActive = (context: ProductContext | null) => context === 'snacks';
