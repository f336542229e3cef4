/*
 * Keeps the dictionaries that give tags their names, and a second state with one list per kind of
 * tag. Both start without tags and change only by the actions declared here.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';

import type { Tag, TagDictionary } from '@/dashboard/state/records';
import type { LegacyState } from '../store';

export const SET_METATAGS = createAction<Partial<TagDictionary>>('dashboard/app/metatags/SET_METATAGS');

const noMetatags: TagDictionary = { allergen: {}, cuisine: {}, dietary: {} };

export const metatagsReducer = createReducer(noMetatags, (builder) => {
  // The merge is shallow: a payload with only `allergen` replaces that whole dictionary and keeps
  // `cuisine` and `dietary`.
  builder.addCase(SET_METATAGS, (metatags, { payload }) => ({ ...metatags, ...payload }));
});

export const selectMetatags = (state: LegacyState): TagDictionary => state.dashboard.APP.metatags;

const TAG_LISTS = [
  'dietary_tags',
  'allergen_tags',
  'preference_tags',
  'all_tags',
  'meal_feedback_tags',
  'cuisine_type_tags',
] as const;

type TagLists = Record<(typeof TAG_LISTS)[number], Tag[] | null>;

const noTags = Object.fromEntries(TAG_LISTS.map((list) => [list, null])) as TagLists;

/** These lists stay empty. The screens take the tags' names from the metatags. */
export const tagsReducer = createReducer(noTags, (builder) => {
  for (const list of TAG_LISTS) {
    // For `dietary_tags` the type becomes `dashboard/APP/tags/SET_DIETARY_TAGS`, and its payload
    // replaces that list alone.
    const setList = createAction<Tag[]>(`dashboard/APP/tags/SET_${list.toUpperCase()}`);
    builder.addCase(setList, (tags, { payload }) => ({ ...tags, [list]: payload }));
  }
});
