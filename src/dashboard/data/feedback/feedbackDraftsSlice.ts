import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { V3State } from '@/dashboard/state/v3State';
import { type DishOfMeal, keyOf } from './feedbackReducers';

/** What the user entered for a dish and the backend hasn't stored yet. Every view of the dish shows it. */
export interface FeedbackDraft {
  /** Only for the quick-rate modal: the pages show a thumb at once by themselves. */
  isPositive?: boolean | null;
  reasons?: number[];
  /** A refused comment stays here. It is sent with the dish's next change, or from its next comment box. */
  comment?: string;
}

/** By meal and menu item. */
export type FeedbackDrafts = Record<string, FeedbackDraft>;

const initialState: FeedbackDrafts = {};
const noDraft: FeedbackDraft = {};

const feedbackDraftsSlice = createSlice({
  name: 'feedbackDrafts',
  initialState,
  reducers: {
    changeFeedbackDraft: (
      drafts,
      { payload }: PayloadAction<{ change: FeedbackDraft; dish: DishOfMeal }>,
    ) => {
      drafts[keyOf(payload.dish)] = { ...drafts[keyOf(payload.dish)], ...payload.change };
    },
    dropFeedbackDraft: (drafts, { payload }: PayloadAction<DishOfMeal>) => {
      delete drafts[keyOf(payload)];
    },
    /** For the end of a save: removes what was sent, but keeps what the user has entered since. */
    settleFeedbackDraft: (
      drafts,
      { payload }: PayloadAction<{ dish: DishOfMeal; isSaved: boolean; sent: FeedbackDraft }>,
    ) => {
      const { dish, isSaved, sent } = payload;
      const draft = drafts[keyOf(dish)];
      if (!draft) return;
      if (draft.isPositive === sent.isPositive) delete draft.isPositive;
      if (String(draft.reasons) === String(sent.reasons)) delete draft.reasons;
      if (isSaved && draft.comment === sent.comment) delete draft.comment;
    },
  },
});

export const { changeFeedbackDraft, dropFeedbackDraft, settleFeedbackDraft } = feedbackDraftsSlice.actions;
export const feedbackDraftsReducer = feedbackDraftsSlice.reducer;

export const selectFeedbackDraft = (state: V3State, dish: DishOfMeal): FeedbackDraft =>
  state.dashboard.shared.feedbackDrafts[keyOf(dish)] ?? noDraft;
