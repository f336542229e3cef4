import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { SessionCookies } from '@/core/session/storage';
import type {
  SurveyDish,
  SurveyItemFeedback,
  SurveyResult,
  SurveyTag,
  TagGroup,
  UserSurvey,
} from './surveyRecords';

export interface SurveyState {
  allergen: SurveyTag[];
  dietary: SurveyTag[];
  /** The user's tags when they were last loaded. A tap changes only `isSelected` in the two lists. */
  selectedTags: number[];
  /** The user's survey, or nothing while there is none. */
  portions: UserSurvey[];
  surveyResult: SurveyResult;
  /** The first one is an empty placeholder. */
  recommendedItems: SurveyDish[];
  selectedRecommendedItems: SurveyItemFeedback[];
  /** The swipe deck. */
  filteredItem: SurveyDish[];
  selectedFilteredItem: SurveyItemFeedback[];
  /** How many loads and saves have ended, or null while some are queued. They can outlast the builder's screen. */
  endedRequests: number | null;
}

/** The state that the stores of both interfaces have. The profile builder may read nothing else. */
export interface SurveyStoreState {
  dashboard: { APP: { user: { id: number | string | null; cookies: SessionCookies | null } } };
  preferencesSurvey: SurveyState;
}

const initialState: SurveyState = {
  allergen: [],
  dietary: [],
  selectedTags: [],
  portions: [],
  surveyResult: { preferenceComparison: { user: [], location: [] }, itemLikesWithImage: [] },
  recommendedItems: [],
  selectedRecommendedItems: [],
  filteredItem: [],
  selectedFilteredItem: [],
  endedRequests: 0,
};

const replace =
  <Field extends keyof SurveyState>(field: Field) =>
  (state: SurveyState, { payload }: PayloadAction<SurveyState[Field]>) => {
    state[field] = payload;
  };

const surveySlice = createSlice({
  name: 'preferencesSurvey',
  initialState,
  reducers: {
    SET_ALLERGEN_DIETARY_TAGS: (state, { payload }: PayloadAction<Record<TagGroup, SurveyTag[]>>) => {
      state.allergen = payload.allergen;
      state.dietary = payload.dietary;
    },
    SET_SELECTED_TAGS: replace('selectedTags'),
    SET_SURVEY_RESULT: (state, { payload }: PayloadAction<SurveyResult>) => {
      const { preferenceComparison, itemLikesWithImage } = payload;
      state.surveyResult = { preferenceComparison, itemLikesWithImage };
    },
    SET_RECOMMENDED_ITEM: replace('recommendedItems'),
    SET_FILTERED_ITEM: replace('filteredItem'),
    SET_PORTION_ITEM: replace('portions'),
    SET_SELECTED_RECOMMENDED_ITEM: replace('selectedRecommendedItems'),
    SET_SELECTED_FILTERED_ITEM: replace('selectedFilteredItem'),
    SET_ENDED_REQUESTS: replace('endedRequests'),
  },
});

export const {
  SET_ALLERGEN_DIETARY_TAGS,
  SET_ENDED_REQUESTS,
  SET_FILTERED_ITEM,
  SET_PORTION_ITEM,
  SET_RECOMMENDED_ITEM,
  SET_SELECTED_FILTERED_ITEM,
  SET_SELECTED_RECOMMENDED_ITEM,
  SET_SELECTED_TAGS,
  SET_SURVEY_RESULT,
} = surveySlice.actions;
export const preferencesSurveyReducer = surveySlice.reducer;

export const selectSurveyState = (state: SurveyStoreState) => state.preferencesSurvey;
export const selectSurveyUser = (state: SurveyStoreState) => state.dashboard.APP.user;
export const selectUserSurvey = (state: SurveyStoreState) => state.preferencesSurvey.portions.at(0);
export const selectEndedSurveyRequests = (state: SurveyStoreState) => state.preferencesSurvey.endedRequests;
export const selectAsksBudget = (state: SurveyStoreState) =>
  selectUserSurvey(state)?.askWillingnessToPay === true;
