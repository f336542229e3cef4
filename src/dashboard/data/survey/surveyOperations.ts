import type { ThunkAction, UnknownAction } from '@reduxjs/toolkit';

import {
  getUserSurveyApiCall,
  patchUserSurveyApiCall,
  postSelectedTags,
  postUserSurveyApiCall,
} from './surveyApi';
import { selectFilteredItem, selectRecommendedItem, selectTag } from './surveyChoices';
import type { SurveyItemFeedback, SurveyProgressParams } from './surveyRecords';
import {
  fetchDeck,
  fetchRecommendations,
  fetchResult,
  fetchTags,
  type RatingKind,
  sendRatings,
  type SurveyRequest,
} from './surveyRequests';
import { SET_PORTION_ITEM, selectSurveyUser, selectUserSurvey, type SurveyStoreState } from './surveySlice';

export type SurveyThunk<Result = void, State = SurveyStoreState> = ThunkAction<
  Result,
  State,
  undefined,
  UnknownAction
>;

/** A load or a save. It never throws, and tells whether it succeeded. */
export type QueuedOperation = SurveyThunk<Promise<boolean>>;

/** What the profile builder does differently in each generation's store. */
export interface SurveyGeneration<State> {
  /** The `user` of a new survey. */
  selectSurveyOwner: (state: State) => number | null | undefined;
  reportFailure: (error: Error) => SurveyThunk<unknown, State>;
  /** Nothing waits for it. */
  afterTagsSaved?: SurveyThunk<unknown, State>;
  navigateToDashboard: SurveyThunk<void, State>;
}

export type SurveyOperations = ReturnType<typeof createSurveyOperations>;

/**
 * Makes the profile builder's operations for one store. The steps move on without waiting, so all loads and saves run
 * one after another, in the order of their dispatch: each finds on the server what the ones before it sent.
 */
export function createSurveyOperations<State extends SurveyStoreState>(ofStore: SurveyGeneration<State>) {
  // A set is dispatched only to the store that it was made for.
  const generation = ofStore as unknown as SurveyGeneration<SurveyStoreState>;
  let queue: Promise<unknown> = Promise.resolve();
  // Whether `portions` is what the server holds. A save that fails may have arrived all the same.
  let isSurveyKnown = false;

  const enqueue =
    (request: SurveyRequest, { isReported = true } = {}): QueuedOperation =>
    (dispatch) => {
      const outcome = queue
        .then(() => dispatch(request))
        .then(
          () => true,
          (error: Error) => {
            if (isReported) dispatch(generation.reportFailure(error));
            return false;
          },
        );
      queue = outcome;
      return outcome;
    };

  const fetchSurvey: SurveyRequest = async (dispatch, getState) => {
    isSurveyKnown = false;
    const surveys = await getUserSurveyApiCall(selectSurveyUser(getState()));
    dispatch(SET_PORTION_ITEM(surveys.slice(0, 1)));
    isSurveyKnown = true;
  };

  const fetchUnknownSurvey: SurveyRequest = async (dispatch) => {
    if (!isSurveyKnown) await dispatch(fetchSurvey);
  };

  function createSurvey(state: SurveyStoreState, body: SurveyProgressParams) {
    const user = generation.selectSurveyOwner(state);
    if (user === null || user === undefined) throw new Error('A new survey needs its user.');
    return postUserSurveyApiCall(selectSurveyUser(state).cookies, { ...body, user });
  }

  const saveSurvey =
    (body: SurveyProgressParams): SurveyRequest =>
    async (dispatch, getState) => {
      // The server would accept a second survey, so one is created only after it has answered that there is none.
      if (!selectUserSurvey(getState())) await dispatch(fetchUnknownSurvey);
      const held = selectUserSurvey(getState());
      const { cookies } = selectSurveyUser(getState());
      isSurveyKnown = false;
      const saved = held
        ? await patchUserSurveyApiCall({ body, cookies, surveyPrimaryKey: held.id })
        : await createSurvey(getState(), body);
      dispatch(SET_PORTION_ITEM([saved]));
      isSurveyKnown = true;
    };

  const saveTags =
    (tags: number[]): SurveyRequest =>
    async (dispatch, getState) => {
      await postSelectedTags({ tags }, selectSurveyUser(getState()).cookies);
      if (generation.afterTagsSaved) dispatch(generation.afterTagsSaved);
    };

  return {
    loadDietaryAndAllergenTags: () => enqueue(fetchTags),
    loadPortionData: () => enqueue(fetchSurvey),
    /** Waits for everything dispatched before it, and loads the survey only if its last load or save failed. */
    awaitPortionData: () => enqueue(fetchUnknownSurvey),
    loadFilteredItems: () => enqueue(fetchDeck),
    loadRecommendedItem: () => enqueue(fetchRecommendations),
    loadSurveryResult: () => enqueue(fetchResult),
    patchOrPostUserSurvey: ({ body }: { body: SurveyProgressParams }) => enqueue(saveSurvey(body)),
    /** The step waits for this save, and shows a failure itself. */
    saveSelectedTags: (tags: number[]) => enqueue(saveTags(tags), { isReported: false }),
    submitUserItemFeedback: (kind: RatingKind, ratings: SurveyItemFeedback[]) =>
      enqueue(sendRatings(kind, ratings)),
    selectFilteredItem,
    selectRecommendedItem,
    selectTag,
    navigateToDashboard: () => generation.navigateToDashboard,
  };
}
