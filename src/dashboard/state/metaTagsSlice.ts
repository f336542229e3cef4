import { createSlice } from '@reduxjs/toolkit';

import { getMetatags } from './metaTagsApi';
import type { TagDictionary } from './records';
import { selectCookies } from './userSelectors';
import { createV3Thunk } from './v3State';

const initialState: TagDictionary = { allergen: {}, cuisine: {}, dietary: {} };

export const loadMetatags = createV3Thunk('metaTagsSlice/loadMetatags', (_: void, { getState }) =>
  getMetatags({ cookies: selectCookies(getState()) }),
);

const metaTagsSlice = createSlice({
  name: 'metaTagsSlice',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder.addCase(loadMetatags.fulfilled, (_state, { payload }) => payload);
  },
});

export const metaTagsReducer = metaTagsSlice.reducer;
