import type { ThunkAction, UnknownAction } from '@reduxjs/toolkit';

import { keepAddedElsewhere } from '@/core/values/addedElsewhere';
import { ALLERGEN_TAG_ID, DIETARY_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import type { DietaryRestriction } from '@/dashboard/state/records';
import {
  getSelectedTags,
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
import {
  SET_ENDED_REQUESTS,
  SET_PORTION_ITEM,
  selectSurveyState,
  selectSurveyUser,
  selectUserSurvey,
  type SurveyStoreState,
} from './surveySlice';

export type SurveyThunk<Result = void, State = SurveyStoreState> = ThunkAction<
  Result,
  State,
  undefined,
  UnknownAction
>;

/** A load or a save. It never throws, and tells whether it succeeded. */
export type QueuedOperation = SurveyThunk<Promise<boolean>>;

/** What the profile builder does differently in the newer and the older interface. */
export interface SurveyInterface<State> {
  /** The `user` of a new survey. */
  selectSurveyOwner: (state: State) => number | null | undefined;
  /** For saves that nobody waits for. A step that waits shows the failure itself. */
  reportFailure: (error: Error) => SurveyThunk<unknown, State>;
  /**
   * These two run after a save, and nothing waits for them. `keptIds` are the tags of the profile that the builder
   * doesn't offer.
   */
  afterTagsSaved?: (saved: DietaryRestriction[], keptIds: number[]) => SurveyThunk<unknown, State>;
  afterSurveySaved?: SurveyThunk<unknown, State>;
  navigateToDashboard: SurveyThunk<void, State>;
}

export type SurveyOperations = ReturnType<typeof createSurveyOperations>;

/**
 * Creates the profile builder's operations for one store. They run one after another, because the steps move on without
 * waiting for saves on which later loads depend.
 */
export function createSurveyOperations<State extends SurveyStoreState>(ofStore: SurveyInterface<State>) {
  // The cast is safe, because the operations are dispatched only to the store that they were created for.
  const ui = ofStore as unknown as SurveyInterface<SurveyStoreState>;
  let queue: Promise<unknown> = Promise.resolve();
  let queued = 0;
  // Whether `portions` is the same as in the backend. After a failed save nobody knows, because the request may have
  // arrived.
  let isSurveyKnown = false;

  const enqueue =
    (
      request: SurveyRequest,
      {
        isUrgent,
        reportFailure,
      }: { isUrgent?: boolean; reportFailure?: (error: Error) => SurveyThunk<unknown> } = {},
    ): QueuedOperation =>
    (dispatch) => {
      const outcome = (isUrgent ? Promise.resolve() : queue).then(async () => {
        try {
          await dispatch(request);
          return true;
        } catch (error) {
          if (reportFailure) dispatch(reportFailure(error as Error));
          return false;
        }
      });
      const place = ++queued;
      dispatch(SET_ENDED_REQUESTS(null));
      queue = Promise.all([queue, outcome]).then(
        () => place === queued && dispatch(SET_ENDED_REQUESTS(place)),
      );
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
    const user = ui.selectSurveyOwner(state);
    if (user === null || user === undefined) throw new Error('A new survey needs its user.');
    return postUserSurveyApiCall(selectSurveyUser(state).cookies, user, body);
  }

  const saveSurvey =
    (body: SurveyProgressParams): SurveyRequest =>
    async (dispatch, getState) => {
      const start = getState();
      const { cookies } = selectSurveyUser(start);
      // The backend would accept a second survey, so one is created only after it has answered that there is none.
      if (!selectUserSurvey(getState())) await dispatch(fetchUnknownSurvey);
      const held = selectUserSurvey(getState());
      isSurveyKnown = false;
      const saved = held
        ? await patchUserSurveyApiCall({ body, cookies, surveyPrimaryKey: held.id })
        : await createSurvey(start, body);
      dispatch(SET_PORTION_ITEM([saved]));
      isSurveyKnown = true;
      if (ui.afterSurveySaved) dispatch(ui.afterSurveySaved);
    };

  const saveTags =
    (marked: number[]): SurveyRequest =>
    async (dispatch, getState) => {
      const { cookies } = selectSurveyUser(getState());
      const { allergen, dietary, selectedTags } = selectSurveyState(getState());
      const offered = [
        ...dietary.map(({ id, name }) => ({ category: DIETARY_TAG_ID, id, name })),
        ...allergen.map(({ id, name }) => ({ category: ALLERGEN_TAG_ID, id, name })),
      ];
      const known = [...dietary, ...allergen].filter((tag) => tag.wasTapped || selectedTags.includes(tag.id));
      // The save replaces all allergies and diets of the profile. Keep those that another device has added since these
      // lists were loaded, and those that the lists don't offer.
      const { selectedTags: stored } = await getSelectedTags({ cookies });
      const tags = keepAddedElsewhere({
        getKey: (id) => id,
        known: known.map(({ id }) => id),
        own: marked,
        stored,
      });
      await postSelectedTags({ tags }, cookies);
      const saved = offered.filter(({ id }) => tags.includes(id));
      const keptIds = tags.filter((id) => !offered.some((tag) => tag.id === id));
      if (ui.afterTagsSaved) dispatch(ui.afterTagsSaved(saved, keptIds));
    };

  return {
    loadDietaryAndAllergenTags: () => enqueue(fetchTags),
    /** Shows no failure, because each step that needs the survey loads it again. */
    loadPortionData: () => enqueue(fetchSurvey),
    /** Waits for everything dispatched before it, and loads the survey only if its last load or save failed. */
    awaitPortionData: () => enqueue(fetchUnknownSurvey),
    loadFilteredItems: () => enqueue(fetchDeck),
    loadRecommendedItem: () => enqueue(fetchRecommendations),
    loadSurveryResult: () => enqueue(fetchResult),
    patchOrPostUserSurvey: ({ body }: { body: SurveyProgressParams }) => enqueue(saveSurvey(body), ui),
    saveSelectedTags: (tags: number[], onFailure: (error: Error) => void) =>
      enqueue(saveTags(tags), { isUrgent: true, reportFailure: (error) => () => onFailure(error) }),
    submitUserItemFeedback: (kind: RatingKind, ratings: SurveyItemFeedback[]) =>
      enqueue(sendRatings(kind, ratings), ui),
    selectFilteredItem,
    selectRecommendedItem,
    selectTag,
    navigateToDashboard: () => ui.navigateToDashboard,
  };
}
