/*
 * Keeps the tag dictionaries in the store, empty until a load succeeds. The thunk fetches and
 * formats them, and its result replaces the whole state.
 */
import { createSlice } from '@reduxjs/toolkit';

import type { SessionCookies } from '@/core/session/storage';
import type { TagDictionary } from '../records';
import { selectCookies } from '../user/userSelectors';
import { createV3Thunk } from '../v3State';
import { getMetatags } from './metaTagsApi';

const initialState: TagDictionary = { allergen: {}, cuisine: {}, dietary: {} };

interface TagsLoad {
  /** During the set-up the session isn't in the store yet. */
  paramCookies?: SessionCookies | null;
}

/**
 * Cookies in the store take precedence; those passed in are used only while it has none.
 */
export const loadMetatags = createV3Thunk(
  'metaTagsSlice/loadMetatags',
  (load: TagsLoad | void, { getState }) =>
    getMetatags({ cookies: selectCookies(getState()) ?? (load ? load.paramCookies : null) }),
);

const metaTagsSlice = createSlice({
  name: 'metaTagsSlice',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    // Only success is handled, so a failed reload leaves the earlier tags in place.
    builder.addCase(loadMetatags.fulfilled, (_state, { payload }) => payload);
  },
});

export const metaTagsReducer = metaTagsSlice.reducer;
