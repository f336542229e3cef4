import { camel_to_snake } from '@/core/values/keyCase';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { makeLocation } from '../../testing/makeLegacyStore';
import { makePantrioOrderLine } from '../../testing/pantrioMakers';
import { updateItemQuantityForInProgressOrder } from './orderEditing';
import { loadMealDetail } from './orderLoading';
import { DAY, getMealRequest, NOW, openMeal, REASONS, serveMeals, TOTAL, wireMeal } from './testing/openMeal';

const BUFFET = 'GET /api/v4/scheduled_meals/90?';
const LIMITS = 'GET /api/v4/pantrio/weekly_meal_limits?meal=12';
const buffet = { id: 90, items: [], timezone: { time_zone: 'America/Los_Angeles' } };
const order = [makePantrioOrderLine({ itemId: 2 })];

beforeEach(() => jest.useFakeTimers({ now: NOW }));

test('a meal opens with its order, subsidy, feedback and totals, even if catering is the active product', async () => {
  const own = { id: 3, isPositive: true, name: 'Vera', score: 80, user: 57 };
  const { bodiesOf, modal } = await openMeal({
    meal: { teamFeedback: [{ ...own, id: 2, user: 7 }, own] },
    order,
    user: {
      company: {
        guest_meal_service_limits: [
          { max_budget_cents: 900, meal_type: null },
          { max_budget_cents: 800, meal_type: 'lunch' },
        ],
      },
      locations: [
        makeLocation(61, 'Willow Court', { is_pantrio_location: false }),
        makeLocation(412, 'Harbor Street', { is_guest: true, pantrio_show_prices_fully_loaded: true }),
      ],
      product: 'catering',
    },
  });
  expect(modal()).toMatchObject({
    busy: false,
    guestRemainingBudget: 800,
    inProgressOrder: order,
    isGuestView: true,
    meal: { items: [{ id: 2 }, { id: 1 }], optionNumber: 2, pantrioShowPricesFullyLoaded: true },
    mealFeedbackForm: { expanded: false, id: 3, isPositive: true },
    orderTotalBreakdown: { busy: false, total: 0 },
    subsidyAmountRemaining: 1500,
    subsidyRule: { canOrderInMeal: true, subsidyAmount: 1500, subsidyType: 'full' },
  });
  expect(bodiesOf(TOTAL)).toEqual([{ items: [{ item_id: 2, quantity: 1 }], meal_id: 12 }]);
});

test.each([
  ['2026-03-10T08:00', false, order, false, 1],
  ['2026-03-11T12:30', false, [], true, 0],
  ['2026-03-11T12:30', true, [], false, 1],
  ['2026-03-11T12:30', true, order, true, 1],
])(
  'at %s, with last-minute orders: %p and the order %j, rating: %p',
  async (now, isEnabled, lines, isRating, totals) => {
    jest.setSystemTime(new Date(`${now}:00-07:00`));
    const meal = { isLastMinuteOrderingEnabled: isEnabled, lastMinuteEndTime: '2026-03-11T14:00:00-07:00' };
    const { bodiesOf, modal } = await openMeal({ meal, order: lines });
    expect(modal().isModalInRatingState).toBe(isRating);
    expect(bodiesOf(TOTAL)).toHaveLength(totals);
  },
);

test.each([
  ['leaves the dishes where they are', '2026-03-10T08:00', [1, 2]],
  ['puts the ordered dish first once the meal is closed', '2026-03-11T08:00', [2, 1]],
])('a load of the open meal %s', async (_, now, ids) => {
  const { answers, dispatch, modal } = await openMeal();
  answers['GET /api/v4/pantrio/meals/12/user_orders'] = camel_to_snake(order);
  jest.setSystemTime(new Date(`${now}:00-07:00`));
  await dispatch(loadMealDetail({ mealId: 12 }));
  expect(modal().meal?.items.map(({ id }) => id)).toEqual(ids);
});

test.each([
  ['takes no orders again', false],
  ['still takes last-minute orders', true],
])('a meal that is served while a dish of it is looked at %s', async (_, isLastMinuteOrderingEnabled) => {
  jest.setSystemTime(new Date('2026-03-11T11:00:00-07:00'));
  const lastMinuteEndTime = '2026-03-11T14:00:00-07:00';
  const { dispatch, modal } = await openMeal({ meal: { isLastMinuteOrderingEnabled, lastMinuteEndTime } });
  jest.setSystemTime(new Date('2026-03-11T12:30:00-07:00'));
  await dispatch(loadMealDetail({ mealId: 12 }));
  expect(modal().meal).toMatchObject({ isDelivered: true, isLocked: !isLastMinuteOrderingEnabled });
});

test('one more box of a meal that is served meanwhile leads back to the order, not to the ratings', async () => {
  jest.setSystemTime(new Date('2026-03-11T11:55:00-07:00'));
  const meal = { isLastMinuteOrderingEnabled: true, lastMinuteEndTime: '2026-03-11T14:00:00-07:00' };
  const { dispatch, modal } = await openMeal({ meal, order });
  jest.setSystemTime(new Date('2026-03-11T12:01:00-07:00'));
  await dispatch(loadMealDetail({ mealId: 12 }));
  expect(modal().isModalInRatingState).toBe(true);
  dispatch(updateItemQuantityForInProgressOrder({ itemId: 2, newQuantity: 2 }));
  expect(modal().isModalInRatingState).toBe(false);
});

test.each([undefined, '0', 'abc'])('the meal %p closes the open one', async (mealId) => {
  const { modal, open } = await openMeal();
  await open(mealId);
  expect(modal()).toMatchObject({ meal: null, mealId: null, visible: false });
});

test('the next meal keeps the feedback reasons, but not the warning about the buffet', async () => {
  const { bodiesOf, modal, open } = await openMeal({
    answers: { [BUFFET]: buffet },
    meal: { hybridOrderId: 90 },
  });
  expect(modal().cateringHybridMealWarningModal).toMatchObject({
    isVisible: true,
    meal: { timezone: { timeZone: 'America/Los_Angeles' } },
  });
  await open('13');
  expect(modal()).toMatchObject({ cateringHybridMealWarningModal: { isVisible: false }, meal: { id: 13 } });
  expect(bodiesOf(REASONS)).toHaveLength(1);
});

test('a meal opens even if its number, buffet, weekly limits and reasons fail to load', async () => {
  const failures = [BUFFET, DAY, LIMITS, REASONS].map((request) => [request, refusal(500)]);
  const { modal } = await openMeal({ answers: Object.fromEntries(failures), meal: { hybridOrderId: 90 } });
  expect(modal()).toMatchObject({
    cateringHybridMealWarningModal: { isVisible: false },
    isLoadDue: false,
    meal: { id: 12, optionNumber: null },
    mealFeedbackReasons: null,
    weeklyMealLimits: [],
  });
});

test("a meal that can't be ordered any more has no warning about the buffet", async () => {
  jest.setSystemTime(new Date('2026-03-11T12:30:00-07:00'));
  const { modal } = await openMeal({ answers: { [BUFFET]: buffet }, meal: { hybridOrderId: 90 } });
  expect(modal().cateringHybridMealWarningModal).toEqual({ isVisible: false, meal: null });
});

test('a failed load rejects, and clears the previous meal', async () => {
  const { errors, modal, open } = await openMeal({ answers: { [getMealRequest(13)]: refusal(503) }, order });
  await expect(open(13)).rejects.toMatchObject({ stack: '503' });
  expect(modal()).toMatchObject({
    busy: false,
    isLoadDue: true,
    inProgressOrder: [],
    meal: null,
    subsidyRule: null,
  });
  expect(errors()).toHaveLength(1);
});

test.each([
  ['its meal', getMealRequest(12), wireMeal({ mealName: 'Old' }), 13],
  ['its meal, for the same meal', getMealRequest(12), wireMeal({ mealName: 'Old' }), 12],
  ['its failure', getMealRequest(12), refusal(500), 13],
  ['its buffet', BUFFET, buffet, 13],
  ['its day', DAY, [], 13],
])('an older load changes nothing when %s comes late', async (_what, request, lateAnswer, nextMeal) => {
  const { answers, errors, modal, open } = serveMeals({ meal: { hybridOrderId: 90 } });
  const [late, usual] = [heldAnswer(), answers[request]];
  answers[request] = late.answer;
  const older = open(12);
  await jest.advanceTimersByTimeAsync(0);
  answers[request] = usual;
  await open(nextMeal);
  const shown = modal();
  late.send(lateAnswer);
  await older;
  expect(shown.meal?.id).toBe(nextMeal);
  expect(modal()).toBe(shown);
  expect(errors()).toEqual([]);
});
