/** The profile builder's loads and saves, each with what it stores. They throw; `surveyOperations.ts` queues them. */

import { TASTE_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import { get_user_tag_preferences } from '../preferences/preferencesApi';
import {
  getDietaryAndAllergenTags,
  getFilteredItems,
  getItemLikesWithImage,
  getLocationTagPreferences,
  getRecommendedItems,
  getSelectedTags,
  postUserItemFeedback,
} from './surveyApi';
import type { SurveyThunk } from './surveyOperations';
import type { SurveyDish, SurveyItemFeedback, SurveyTag } from './surveyRecords';
import {
  SET_ALLERGEN_DIETARY_TAGS,
  SET_FILTERED_ITEM,
  SET_RECOMMENDED_ITEM,
  SET_SELECTED_FILTERED_ITEM,
  SET_SELECTED_RECOMMENDED_ITEM,
  SET_SELECTED_TAGS,
  SET_SURVEY_RESULT,
  selectSurveyState,
  selectSurveyUser,
  selectUserSurvey,
} from './surveySlice';

export type SurveyRequest = SurveyThunk<Promise<void>>;
export type RatingKind = 'filter' | 'recommended';

const EMPTY_PLATE: SurveyDish = { id: 0, name: '', imageHref: '' };

const isTagSelected = (selectedTags: number[], id: number) => selectedTags.includes(id);

export const fetchTags: SurveyRequest = async (dispatch, getState) => {
  const { cookies } = selectSurveyUser(getState());
  const { allergen, dietary } = await getDietaryAndAllergenTags({ cookies });
  const { selectedTags } = await getSelectedTags({ cookies });
  const mark = (tag: Omit<SurveyTag, 'isSelected'>) => ({
    ...tag,
    isSelected: isTagSelected(selectedTags, tag.id),
  });
  dispatch(SET_ALLERGEN_DIETARY_TAGS({ allergen: allergen.map(mark), dietary: dietary.map(mark) }));
  dispatch(SET_SELECTED_TAGS(selectedTags));
};

export const fetchDeck: SurveyRequest = async (dispatch, getState) => {
  dispatch(SET_FILTERED_ITEM(await getFilteredItems(selectSurveyUser(getState()))));
  dispatch(SET_SELECTED_FILTERED_ITEM([]));
};

export const fetchRecommendations: SurveyRequest = async (dispatch, getState) => {
  const survey = selectUserSurvey(getState());
  if (!survey) throw new Error('Without a survey there are no recommendations.');
  const { cookies } = selectSurveyUser(getState());
  // The backend derives the recommendations from the swipes. If these are still in the store, their own request got no
  // answer.
  const { selectedFilteredItem } = selectSurveyState(getState());
  if (selectedFilteredItem.length > 0)
    await dispatch(sendRatings('filter', selectedFilteredItem)).catch(() => undefined);
  const dishes = await getRecommendedItems({ cookies, surveyPrimaryKey: survey.id });
  // The step's heading lies over the first plate, so that one stays empty.
  const plates = [EMPTY_PLATE, ...dishes.slice(1)];
  dispatch(SET_RECOMMENDED_ITEM(plates.map((dish) => ({ ...dish, isSelected: false }))));
};

export const fetchResult: SurveyRequest = async (dispatch, getState) => {
  const user = selectSurveyUser(getState());
  const tastes = await get_user_tag_preferences({ category: TASTE_TAG_ID, user });
  const { results } = await getLocationTagPreferences({ user });
  const location = results.filter((row) => tastes.some(({ id }) => id === row.id));
  const itemLikesWithImage = await getItemLikesWithImage(user);
  dispatch(SET_SURVEY_RESULT({ preferenceComparison: { user: tastes, location }, itemLikesWithImage }));
};

export const sendRatings =
  (kind: RatingKind, ratings: SurveyItemFeedback[]): SurveyRequest =>
  async (dispatch, getState) => {
    const surveyId = selectUserSurvey(getState())?.id ?? null;
    await postUserItemFeedback({
      body: ratings.map((rating) => ({ ...rating, user_survey: surveyId })),
      cookies: selectSurveyUser(getState()).cookies,
    });
    dispatch(kind === 'filter' ? SET_SELECTED_FILTERED_ITEM([]) : SET_SELECTED_RECOMMENDED_ITEM([]));
  };
