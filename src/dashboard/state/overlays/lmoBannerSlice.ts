import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { ProductType } from '../records';
import type { V3State } from '../v3State';

export type LmoBannerView = 'ordering' | 'rating';

/** The last-minute ordering banner of each meal service, by the service's key. */
export interface LmoBannerState {
  isBannerVisibleForKey: Partial<Record<string, boolean>>;
  selectedViewForMealService: Partial<Record<string, LmoBannerView>>;
  activeProductType: ProductType | null;
}

const initialState: LmoBannerState = {
  isBannerVisibleForKey: {},
  selectedViewForMealService: {},
  activeProductType: null,
};

const lmoBannerSlice = createSlice({
  name: 'lmoBanner',
  initialState,
  reducers: {
    setLmoBannerVisibility: (
      { isBannerVisibleForKey },
      { payload }: PayloadAction<{ key: string; value: boolean }>,
    ) => {
      isBannerVisibleForKey[payload.key] = payload.value;
    },
    setSelectedView: (
      { selectedViewForMealService },
      { payload }: PayloadAction<{ key: string; value: LmoBannerView }>,
    ) => {
      selectedViewForMealService[payload.key] = payload.value;
    },
    setActiveProductType: (state, { payload }: PayloadAction<ProductType>) => {
      state.activeProductType = payload;
    },
    resetLmoBannerState: () => initialState,
  },
});

export const { resetLmoBannerState, setActiveProductType, setLmoBannerVisibility, setSelectedView } =
  lmoBannerSlice.actions;
export const lmoBannerReducer = lmoBannerSlice.reducer;

export const selectLmoBanner = (state: V3State) => state.dashboard.shared.lmoBanner;
export const selectLmoBannerVisibleForKey = (state: V3State, key: string) =>
  selectLmoBanner(state).isBannerVisibleForKey[key] ?? false;
export const selectLmoBannerViewForKey = (key: string) => (state: V3State) =>
  selectLmoBanner(state).selectedViewForMealService[key];
