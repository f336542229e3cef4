/*
 * Runs both overviews against a served set of answers and checks the state through the selectors.
 * Each test maps request lines to answers, gets a store from start, and calls setUp to choose an
 * office and load its overview. Held answers let a test change the office or reload while a
 * request is still open. The clock is faked, because the dates in the request lines and the
 * sorting of meals into past and upcoming depend on it.
 */
import { logout } from '@/core/session/logout';
import { heldAnswer, noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { set_location } from '../app/header';
import type { Product } from '../app/user';
import { selectSessionRating } from '../ratings/ratingsSelectors';
import { makeCateringMeal } from '../testing/cateringMeals';
import { CANAL, HARBOR, makeLegacyStore } from '../testing/makeLegacyStore';
import { makePantrioItem } from '../testing/pantrioMakers';
import {
  insightRequest,
  ratingsRequest,
  recentMealAnswers,
  recentMealsRequest,
  SUMMARY_NOW,
  upcomingMealsRequest,
  wirePantrioMeal,
} from '../testing/summaryRequests';
import {
  rateSummaryMealItem,
  setCateringRatingsInterval,
  setupCateringSummary,
} from './cateringSummaryOperations';
import {
  loadRecentMealData,
  rateMealItem,
  setPantrioRatingsInterval,
  setupPantrioSummary,
} from './pantrioSummaryOperations';
import {
  selectCateringSummary,
  selectHasInsightFailed,
  selectHasLoadFailed,
  selectInsight,
  selectSummaryState,
} from './summarySelectors';

// Keeps a 401 from running the real sign-out and lets the tests count the calls.
jest.mock('@/core/session/logout', () => ({ logout: jest.fn() }));
// The three functions left real schedule work between promises, so requests can proceed without
// the test advancing the clock for them.
jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'], now: SUMMARY_NOW });
// Waiting in a test moves the fake clock forward, so each test puts it back.
beforeEach(() => jest.setSystemTime(SUMMARY_NOW));

/**
 * Advances the fake clock by 100 ms and lets promise callbacks run in between, which gives
 * requests that nobody awaits time to finish.
 */
const answersToArrive = () => jest.advanceTimersByTimeAsync(100);
const score = (value: number) => ({ results: { location: { score: value } } });
const POST_RATING = 'POST /api/v4/user_item_feedback';
const scoreRequest = (mealId: number) => `GET /api/v4/location_meal_savorix_score?meal=${mealId}`;

/**
 * Serves the answers and creates a store in which activeProduct may differ from the product under
 * test. The answers object is kept by reference, so a test can change an entry between two loads.
 */
function start(product: Product, answers: Record<string, unknown>, activeProduct = product) {
  const sent = serve(answers);
  const store = makeLegacyStore({ product: activeProduct });
  const setUp = async (location = HARBOR) => {
    // Chooses an office for the tested product only. The other product gets null, so a loader that
    // mixes up the products finds no location.
    store.dispatch(set_location({ catering: null, pantrio: null, [product]: location }));
    await store.dispatch(
      product === 'catering' ? setupCateringSummary() : setupPantrioSummary({ isServer: false }),
    );
    // The set-up's promise doesn't cover everything it starts, so the remaining answers get their
    // time here.
    await answersToArrive();
  };
  return { dispatch: store.dispatch, getState: () => store.getState(), sent, setUp };
}

// The same tests run for both products, though their slices name the fields differently:
// selectInsight hides that difference.
describe.each(['catering', 'pantrio'] as const)('the %s overview', (product) => {
  test('stores each answer under its own name, with an unrated dish among the disliked ones', async () => {
    const { getState, setUp } = start(product, {
      [insightRequest('daily_engagement')]: score(1),
      [insightRequest('meal_experience')]: score(2),
      [insightRequest('savorix')]: score(3),
      [insightRequest('top_influencers')]: { results: [{ user: 'Ann' }] },
      [insightRequest('top_meals')]: { results: [{ meal_name: 'Tacos' }] },
      [insightRequest('top_menu_items')]: { results: [{ name: 'Soup' }] },
      'GET /api/v4/meal_experience_feedback?start=2026-2-8&end=2026-3-10': [{ id: 9 }],
      'GET /api/v4/recent_user_item_feedback?start=2026-2-8&end=2026-3-10': [
        { id: 1, is_positive: false, menu_item: { name: 'Soup' } },
        { id: 2, is_positive: true, menu_item: { name: 'Soup' } },
        { id: 3, is_positive: null, menu_item: { name: 'Soup' } },
      ],
    });
    await setUp();

    // toMatchObject compares only the fields listed here. The engagement answer has no user and no
    // graph data, so its empty defaults are spelled out. Of the three dishes, 2 is liked, while 1
    // (false) and 3 (null) are disliked. The feedback dates span 30 days, from 8 February to 10
    // March, without leading zeros.
    const expected = {
      engagement: { location: { score: 1 }, user: {}, graph_data: { location: [], user: [] } },
      overallSatisfaction: { location: { score: 2 } },
      savorix: { location: { score: 3 } },
      topInfluencers: [{ user: 'Ann' }],
      topMeals: [{ meal_name: 'Tacos' }],
      topItems: [{ name: 'Soup' }],
      recentMealFeedback: [{ id: 9 }],
      recentlyLikedItems: [{ id: 2 }],
      recentlyDislikedItems: [{ id: 1 }, { id: 3 }],
    };
    for (const name of Object.keys(expected) as (keyof typeof expected)[]) {
      expect(selectInsight(getState(), name)).toMatchObject(expected[name]);
    }
  });

  // The last column is the expected number of sign-outs: only a 401 causes one, a 403 doesn't.
  // Answers that arrive with a good status but hold no usable list count as failures too.
  test.each([
    ['a refusal', refusal(500, { results: [] }), 0],
    ['an error page', new Response('<html>', { status: 502 }), 0],
    ['no network', noNetwork, 0],
    ['an answer without a list', { results: {} }, 0],
    ['a list with a gap', { results: [null] }, 0],
    ['403', refusal(403), 0],
    ['401', refusal(401), 1],
  ])('remembers %s as a failure until the next load starts', async (_, answer, signOuts) => {
    const answers: Record<string, unknown> = { [insightRequest('top_meals')]: answer };
    const { getState, setUp } = start(product, answers);
    await setUp();
    expect(selectHasInsightFailed(getState(), 'topMeals')).toBe(true);
    expect(selectInsight(getState(), 'topMeals')).toBeNull();
    expect(logout).toHaveBeenCalledTimes(signOuts);

    // This answer never arrives, so the load stays open. The failure must therefore vanish at the
    // start of the load and not only on success.
    answers[insightRequest('top_meals')] = heldAnswer().answer;
    await setUp();
    expect(selectHasInsightFailed(getState(), 'topMeals')).toBe(false);
  });

  // Both outcomes of the outdated request matter: an answer must not replace the newer score, and
  // a failure must not mark the newer load as failed.
  test.each([
    ['answer', score(10)],
    ['failure', refusal(500)],
  ])("drops the first office's late %s", async (_, answer) => {
    const late = heldAnswer();
    const { getState, setUp } = start(product, {
      [insightRequest('savorix')]: late.answer,
      [insightRequest('savorix', CANAL)]: score(90),
    });
    await setUp();
    await setUp(CANAL);
    // By now the load for Canal has stored 90. Sending 10 or a refusal for Harbor must leave both
    // the score and its status alone.
    late.send(answer);
    await answersToArrive();
    expect(selectInsight(getState(), 'savorix')?.location.score).toBe(90);
    expect(selectHasInsightFailed(getState(), 'savorix')).toBe(false);
  });

  // No setUp is needed, as the store starts with Harbor chosen for both products. The start date
  // 2025-12-10 lies three months before 2026-03-10, so the score 70 arrives only if the new
  // interval was stored before the request was built.
  test('reloads the scores for another interval', async () => {
    const { dispatch, getState } = start(product, {
      [insightRequest('savorix', HARBOR, '2025-12-10')]: score(70),
    });
    dispatch((product === 'catering' ? setCateringRatingsInterval : setPantrioRatingsInterval)('3 months'));
    await answersToArrive();
    expect(selectInsight(getState(), 'savorix')?.location.score).toBe(70);
  });
});

describe('catering meals', () => {
  const mealsRequest = (location = HARBOR) => `GET /api/v4/scheduled_meals?company_address=${location.id}`;
  // Around the test's clock, meal 2 is still to come, and meals 1 and 3 are past. Meal 3, from the
  // day before, is the one expected as the recent meal.
  const meals = [
    makeCateringMeal(1, { time: '2026-03-10T15:00:00Z' }),
    makeCateringMeal(2, { time: '2026-03-11T19:00:00Z' }),
    makeCateringMeal(3, { time: '2026-03-09T19:00:00Z' }),
  ];

  test('the last past meal appears once its ratings are requested, unless the office has changed by then', async () => {
    const ratings = heldAnswer();
    const { getState, setUp } = start('catering', {
      [mealsRequest()]: meals,
      [mealsRequest(CANAL)]: [],
      [ratingsRequest(3)]: ratings.answer,
    });
    await setUp();
    // The meals have arrived, but the ratings of meal 3 are still held, so recent_meal stays null.
    expect(selectCateringSummary(getState())).toMatchObject({
      upcoming_meals: [{ id: 2 }],
      past_meals: [{ id: 1 }, { id: 3 }],
      recent_meal: null,
    });

    await setUp(CANAL);
    // The held request belongs to Harbor, while Canal is now chosen. Its end must not bring meal 3
    // into an office without meals.
    ratings.send(refusal(500));
    await answersToArrive();
    expect(selectCateringSummary(getState())).toMatchObject({ past_meals: [], recent_meal: null });
    await setUp();
    // Back at Harbor, the meal appears although its ratings were refused: they are waited for, but
    // not required.
    expect(selectCateringSummary(getState()).recent_meal?.id).toBe(3);
  });

  test('meals and engagement stay visible during a reload, but not after choosing another office', async () => {
    const answers = {
      [mealsRequest()]: meals,
      [insightRequest('daily_engagement')]: score(5),
      [insightRequest('savorix')]: score(5),
    };
    const { dispatch, getState, setUp } = start('catering', answers);
    await setUp();
    // Not awaited, so the next check sees the state in the middle of the reload. Engagement and
    // meals are kept, while savorix is already null.
    void dispatch(setupCateringSummary());
    expect(selectCateringSummary(getState())).toMatchObject({
      engagement: { location: { score: 5 } },
      savorix: null,
      upcoming_meals: [{ id: 2 }],
    });
    // The answers for Harbor's meals don't apply to Canal, so anything still visible would be left
    // over from the other office.
    await setUp(CANAL);
    expect(selectCateringSummary(getState())).toMatchObject({
      engagement: null,
      past_meals: null,
      upcoming_meals: null,
    });
  });

  // Pantrio is the active product here, so the rating has to take its product from the operation
  // and not from the active one.
  test("a thumb counts for catering while Pantrio is active, and changes only its own meal's score", async () => {
    const { dispatch, getState, setUp } = start(
      'catering',
      {
        [mealsRequest()]: meals,
        [ratingsRequest(1)]: [],
        [ratingsRequest(3)]: [],
        [POST_RATING]: { id: 40, menu_item: 8, is_positive: true },
        [scoreRequest(1)]: [{ score: 11 }],
        [scoreRequest(3)]: [{ score: 33 }],
      },
      'pantrio',
    );
    await setUp();
    // Meal 3 is the recent meal and gets 33. Rating meal 1 afterwards loads 11, which must not
    // overwrite it.
    await dispatch(rateSummaryMealItem(3, 8, true));
    await dispatch(rateSummaryMealItem(1, 8, true));
    expect(selectSessionRating(getState(), { product: 'catering', meal_id: 1, item_id: 8 })?.id).toBe(40);
    expect(selectCateringSummary(getState()).recent_meal?.savorix).toEqual({ score: 33 });
  });
});

describe('Pantrio meals', () => {
  // The lock is at 07:00 in Los Angeles on 10 March, nine hours before the default lock of
  // makePantrioMeal.
  const locked = { lockTime: '2026-03-10T07:00:00-07:00' };
  // Past its lock, but last-minute orders end only on 11 March at 13:00, so the meal can still be
  // ordered.
  const lastMinute = {
    ...locked,
    isLastMinuteOrderingEnabled: true,
    lastMinuteEndTime: '2026-03-11T13:00:00-07:00',
  };
  const soldOut = { mealAvailability: 'sold_out' } as const;

  // A meal is kept if it can be ordered, if it has an order already, or if it is a sample. The
  // sold-out and locked rows differ from their counterparts in just one such field.
  test.each([
    ['an open meal', {}, true],
    ['a last-minute meal', lastMinute, true],
    ['a sold-out meal', soldOut, false],
    ['a sold-out meal with an order', { ...soldOut, orderedItems: 1 }, true],
    ['a sold-out sample', { ...soldOut, isSample: true }, true],
    ['a locked meal', locked, false],
    ['a locked meal with an order', { ...locked, orderedItems: 1 }, true],
  ])('%s among the upcoming ones', async (_, fields, isKept) => {
    const { getState, setUp } = start('pantrio', { [upcomingMealsRequest()]: [wirePantrioMeal(fields)] });
    await setUp();
    // Number turns true into 1 and false into 0, the expected length of the list.
    expect(selectSummaryState(getState()).upcomingMeals).toHaveLength(Number(isKept));
  });

  // The backend first lists the ids 4 and 5, and answers for a single meal exist only for 5. That
  // meal offers the dishes 2 and 1, of which 1 was ordered.
  const recent = {
    [recentMealsRequest()]: { results: { recent_meals: [4, 5] } },
    ...recentMealAnswers(5, { items: [makePantrioItem({ id: 2 }), makePantrioItem({ id: 1 })] }),
  };

  test('a recent meal gets its ordered dishes, and only a saved thumb updates its score', async () => {
    const answers = {
      ...recent,
      [POST_RATING]: refusal(500) as unknown,
      [scoreRequest(5)]: [{ score: 80, like_count: 4 }],
    };
    const { dispatch, getState, sent, setUp } = start('pantrio', answers, 'catering');
    // Reads the state anew at each call, since a list taken earlier wouldn't show later changes.
    const entries = () => selectSummaryState(getState()).recentMeals.meals;
    const rate = () => dispatch(rateMealItem({ isPositive: true, itemId: 1, itemOrdered: true, mealId: 5 }));
    await setUp();
    await dispatch(loadRecentMealData({ mealId: 5 }));
    // Only meal 5 was loaded, so 4 is still a bare id. numItemsOrdered is 2 although one dish is
    // left, so it isn't the number of dishes in items.
    expect(entries()).toMatchObject([
      { busy: true, id: 4 },
      { busy: false, id: 5, items: [{ id: 1 }], numItemsOrdered: 2 },
    ]);

    expect(await rate()).toBe(false);
    // The refused thumb is the last request sent, which proves that no score was asked for after
    // it.
    expect(sent.at(-1)?.request).toBe(POST_RATING);

    answers[POST_RATING] = { id: 40, menu_item: 1, is_positive: true };
    expect(await rate()).toBe(true);
    // The score row arrives as like_count and is stored as likeCount.
    expect(entries()?.[1]).toMatchObject({ savorix: { score: 80, likeCount: 4 } });
    expect(selectSessionRating(getState(), { product: 'pantrio', meal_id: 5, item_id: 1 })?.id).toBe(40);
  });

  test("a recent meal's failure from before a reload doesn't count for the new list", async () => {
    const late = heldAnswer();
    const { dispatch, getState, setUp } = start('pantrio', {
      ...recent,
      'GET /api/v4/pantrio/meals/5?': late.answer,
    });
    await setUp();
    // Left unawaited so that the second setUp can replace the list while meal 5 is still being
    // loaded.
    const loading = dispatch(loadRecentMealData({ mealId: 5 }));
    await setUp();
    late.send(refusal(500));
    // Waits until the old load has dealt with its refusal. Checking earlier would pass even if the
    // failure were stored later.
    await loading;
    expect(selectHasLoadFailed(getState(), 'pantrio', 'recentMeal 5')).toBe(false);
  });
});
