/** What the user's taps and swipes change. Nothing here is sent to the backend. */

import type { SurveyThunk } from './surveyOperations';
import type { SurveyItemFeedback, TagGroup } from './surveyRecords';
import {
  SET_ALLERGEN_DIETARY_TAGS,
  SET_SELECTED_FILTERED_ITEM,
  SET_SELECTED_RECOMMENDED_ITEM,
  selectSurveyState,
} from './surveySlice';

/** Flips the tag with this id. "None" has the empty id, and clears its group. */
export const selectTag =
  (id: number | '', clearsGroup = false, group?: TagGroup): SurveyThunk =>
  (dispatch, getState) => {
    const change = (kind: TagGroup) =>
      selectSurveyState(getState())[kind].map((tag) => {
        if (clearsGroup && kind === group) return { ...tag, isSelected: false };
        return tag.id === id ? { ...tag, isSelected: !tag.isSelected, wasTapped: true } : tag;
      });
    dispatch(SET_ALLERGEN_DIETARY_TAGS({ allergen: change('allergen'), dietary: change('dietary') }));
  };

/** A second tap on a dish withdraws its rating. */
export const selectRecommendedItem =
  (rating: SurveyItemFeedback): SurveyThunk =>
  (dispatch, getState) => {
    const ratings = selectSurveyState(getState()).selectedRecommendedItems;
    const others = ratings.filter(({ menu_item }) => menu_item !== rating.menu_item);
    dispatch(SET_SELECTED_RECOMMENDED_ITEM(others.length < ratings.length ? others : [...ratings, rating]));
  };

/** Adds a swipe's rating, or takes the last one back. */
export const selectFilteredItem =
  (...[rating, action]: [SurveyItemFeedback, 'add'] | [Record<string, never>, 'undo']): SurveyThunk =>
  (dispatch, getState) => {
    const ratings = selectSurveyState(getState()).selectedFilteredItem;
    dispatch(SET_SELECTED_FILTERED_ITEM(action === 'add' ? [...ratings, rating] : ratings.slice(0, -1)));
  };
