import { selectAppErrors, addAppError } from '@/dashboard/state/appErrorsSlice';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import type { V3State } from '@/dashboard/state/v3State';
import { createSurveyOperations } from './surveyOperations';
import type { SurveyItemFeedback, SurveyProgressParams } from './surveyRecords';

const LOAD = 'GET /cateringsurvey/user_survey/?client=mobile_app';
const CREATE = 'POST /cateringsurvey/user_survey/';
const UPDATE = 'PATCH /cateringsurvey/user_survey/9/';
const RATE = 'POST /cateringsurvey/user_item_feedback';
const RECOMMEND = 'GET /cateringsurvey/recommended_items/?user_survey=9';
const SURVEY = { id: 9, status: 'pending' };

const progress = (currentStep: number): { body: SurveyProgressParams } => ({
  body: {
    client: 'mobile_app',
    saved_data: { meta: { currentStep, doneSteps: [], nextStep: currentStep + 1 } },
    status: 'pending',
  },
});
const like = (menu_item: number) =>
  ({ menu_item, is_positive: true, user_survey: null }) as SurveyItemFeedback;
const dish = (id: number) => ({ id, name: `Dish ${id}`, image_href: `${id}.jpg` });
const inTurn =
  (...answers: unknown[]) =>
  () =>
    answers.shift();

function open(answers: Record<string, unknown>, multiUserId: number | null = 77) {
  const sent = serve(answers);
  const store = makeStore({ user: makeUser({}, { multiUserId }) });
  const operations = createSurveyOperations<V3State>({
    selectSurveyOwner: (state) => state.dashboard.APP.user.multiUserId,
    reportFailure: (error) => addAppError({ error }),
    navigateToDashboard: () => undefined,
  });
  return {
    ...operations,
    dispatch: store.dispatch,
    failures: async () => {
      await new Promise((resolve) => setTimeout(resolve));
      return selectAppErrors(store.getState()).map(({ name }) => name);
    },
    requests: () => sent.map(({ request }) => request),
    sent,
    state: () => store.getState().preferencesSurvey,
  };
}

test('quick steps make one survey, and its ratings arrive before the recommendations are asked for', async () => {
  const creation = heldAnswer();
  const survey = open({
    [LOAD]: [],
    [CREATE]: creation.answer,
    [UPDATE]: { ...SURVEY, entree_oz: 12 },
    [RATE]: new Response(null, { status: 204 }),
    [RECOMMEND]: [dish(1), dish(2), dish(3)],
  });
  const outcomes = Promise.all(
    [
      survey.loadPortionData(),
      survey.patchOrPostUserSurvey(progress(2)),
      survey.patchOrPostUserSurvey(progress(3)),
      survey.submitUserItemFeedback('filter', [like(5)]),
      survey.loadRecommendedItem(),
    ].map((operation) => survey.dispatch(operation)),
  );
  creation.send(SURVEY);

  expect(await outcomes).not.toContain(false);
  expect(survey.sent.map(({ request, body }) => [request, body])).toEqual([
    [LOAD, undefined],
    [CREATE, { ...progress(2).body, user: 77 }],
    [UPDATE, progress(3).body],
    [RATE, [{ ...like(5), user_survey: 9 }]],
    [RECOMMEND, undefined],
  ]);
  expect(survey.state().portions).toEqual([{ ...SURVEY, entreeOz: 12 }]);
  expect(survey.state().recommendedItems.map(({ imageHref }) => imageHref)).toEqual(['', '2.jpg', '3.jpg']);
});

test.each([
  ['a failed load hid a survey', [refusal(500), [SURVEY, { id: 10 }]], [], [LOAD, LOAD, UPDATE, UPDATE]],
  ['the load keeps failing', [noNetwork, noNetwork, noNetwork], [], [LOAD, LOAD, LOAD]],
  ['a creation arrived but its answer was lost', [[], [SURVEY]], [noNetwork], [LOAD, CREATE, LOAD, UPDATE]],
  ['a creation was refused', [[], []], [refusal(500), SURVEY], [LOAD, CREATE, LOAD, CREATE]],
])('no second survey is made when %s', async (_, loads, creations, expected) => {
  const survey = open({ [LOAD]: inTurn(...loads), [CREATE]: inTurn(...creations), [UPDATE]: SURVEY });
  void survey.dispatch(survey.loadPortionData());
  void survey.dispatch(survey.patchOrPostUserSurvey(progress(2)));
  await survey.dispatch(survey.patchOrPostUserSurvey(progress(3)));
  expect(survey.requests()).toEqual(expected);
});

test('the survey is loaded again for the portions only after a failure', async () => {
  const survey = open({ [LOAD]: [SURVEY], [UPDATE]: noNetwork });
  void survey.dispatch(survey.loadPortionData());
  await survey.dispatch(survey.awaitPortionData());
  expect(survey.requests()).toEqual([LOAD]);
  void survey.dispatch(survey.patchOrPostUserSurvey(progress(4)));
  await survey.dispatch(survey.awaitPortionData());
  expect(survey.requests()).toEqual([LOAD, UPDATE, LOAD]);
});

test('without its user no survey is made, and without a survey the recommendations fail', async () => {
  const survey = open({ [LOAD]: [] }, null);
  expect(await survey.dispatch(survey.patchOrPostUserSurvey(progress(2)))).toBe(false);
  expect(await survey.dispatch(survey.loadRecommendedItem())).toBe(false);
  expect(survey.requests()).toEqual([LOAD]);
  // The step shows the failed load itself.
  expect(await survey.failures()).toHaveLength(1);
});

test('ratings can be taken back, and stay until they are posted or the deck is dealt again', async () => {
  const survey = open({ [RATE]: inTurn(refusal(500), {}), 'GET /cateringsurvey/filtered_items/': [dish(1)] });
  const { dispatch, state } = survey;
  for (const id of [1, 2, 3, 2]) dispatch(survey.selectRecommendedItem(like(id)));
  for (const id of [4, 5]) dispatch(survey.selectFilteredItem(like(id), 'add'));
  dispatch(survey.selectFilteredItem({}, 'undo'));

  const submit = () =>
    dispatch(survey.submitUserItemFeedback('recommended', state().selectedRecommendedItems));
  await submit();
  expect(await survey.failures()).toEqual(['post user item feedback tags']);
  expect(state().selectedRecommendedItems).toEqual([like(1), like(3)]);
  await submit();
  expect(state()).toMatchObject({ selectedRecommendedItems: [], selectedFilteredItem: [like(4)] });
  await dispatch(survey.loadFilteredItems());
  expect(state()).toMatchObject({ filteredItem: [{ id: 1 }], selectedFilteredItem: [] });
});

test.each([
  ['arrive then', {}, []],
  ['fail again', noNetwork, [like(4)]],
])(
  'swipes whose "Done" got no answer go before the recommendations, which come also when they %s',
  async (_, answer, left) => {
    const survey = open({
      [LOAD]: [SURVEY],
      [RATE]: inTurn(noNetwork, answer),
      [RECOMMEND]: [dish(1), dish(2)],
    });
    const { dispatch, state } = survey;
    await dispatch(survey.loadPortionData());
    dispatch(survey.selectFilteredItem(like(4), 'add'));
    await dispatch(survey.submitUserItemFeedback('filter', state().selectedFilteredItem));
    expect(await dispatch(survey.loadRecommendedItem())).toBe(true);
    expect(survey.requests()).toEqual([LOAD, RATE, RATE, RECOMMEND]);
    expect(survey.sent[2]?.body).toEqual([{ ...like(4), user_survey: 9 }]);
    expect(state().selectedFilteredItem).toEqual(left);
  },
);

test('the result keeps the location’s rows for the user’s own tags, and nothing of a load that failed', async () => {
  const spicy = { id: 1, tag: 'Spicy', like_count: 4 };
  const survey = open({
    'GET /api/v4/catering/users/501/user_tag_preferences?category=7&min=1': { results: [spicy] },
    'GET /api/v4/catering/users/501/user_location_preferences': {
      results: [2, 1].map((id) => ({ id, scaled_pct: 50 })),
    },
    'GET /cateringsurvey/item_likes_with_image/': inTurn(refusal(500), [dish(1)]),
  });
  await survey.dispatch(survey.loadSurveryResult());
  expect(survey.state().surveyResult.preferenceComparison.user).toEqual([]);
  await survey.dispatch(survey.loadSurveryResult());
  expect(survey.state().surveyResult).toEqual({
    preferenceComparison: { user: [spicy], location: [{ id: 1, scaledPct: 50 }] },
    itemLikesWithImage: [{ id: 1, name: 'Dish 1', imageHref: '1.jpg' }],
  });
});
