import { inBackground } from '@/core/http/inBackground';
import { isRunningSince, markRequests } from '@/core/http/unansweredRequests';
import { camel_to_snake } from '@/core/values/keyCase';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { set_location } from '../../app/header';
import { CANAL, makeLegacyStore } from '../../testing/makeLegacyStore';
import { makePantrioMealAnswer, makePantrioOrderLine } from '../../testing/pantrioMakers';
import { setOrderConflictModalState } from '../order/orderModalSlice';
import { selectCalendarState, selectFilteredMeals, selectMealOrder } from '../pantrioSelectors';
import { loadData, setPantrioFilter, setPantrioInterval } from './calendarOperations';
import { setWeekAndDaySelected } from './mealListSlice';

const MARCH = { start: '2026-03-01', end: '2026-03-31' };
const APRIL = { start: '2026-04-01', end: '2026-04-30' };

function answersFor({ start, end }: typeof MARCH, meals: unknown, orders: unknown = []) {
  const interval = `start=${start}&end=${end}`;
  return {
    [`GET /api/v4/pantrio/meals?${interval}&address_id=412`]: meals,
    [`GET /api/v4/pantrio/user_orders?${interval}&address_id=412`]: orders,
    [`GET /api/v4/pantrio/weekly_subsidy_used?${interval}`]: {
      results: { '2026-03-09': [{ meal_type: 'Lunch', percent_subsidy_used: 20 }] },
    },
    [`GET /api/v4/pantrio/daily_subsidy_used?${interval}`]: {
      results: { '2026-03-09': { '2026-03-11': { '': 40, 'Happy Hour': 40 } } },
    },
    [`GET /api/v5/company_meal_service_user_has_ordered?company_id=31&start_date=${start}&end_date=${end}`]: {
      '2026-03-11': [{ meal_type: 'Lunch', has_order: true }],
    },
  };
}

const mealsOf = (...ids: number[]) => ids.map((id) => makePantrioMealAnswer({ id }));

function start() {
  // Catering is the active product, because the calendar must load Pantrio's data anyway.
  const store = makeLegacyStore({ product: 'catering' });
  return { dispatch: store.dispatch, store, calendar: () => selectCalendarState(store.getState()) };
}

test('an interval is stored in one step, and its dates and meal types stay as the backend wrote them', async () => {
  const lines = [7, 8, 7].map((mealId, itemId) => makePantrioOrderLine({ itemId, mealId }));
  serve(answersFor(MARCH, mealsOf(8, 7), camel_to_snake(lines)));
  const { calendar, dispatch, store } = start();
  const loading = dispatch(setPantrioInterval(MARCH));
  expect(calendar()).toMatchObject({ busy: true, dataLocationId: 412, selectedInterval: MARCH });

  const onChange = jest.fn();
  store.subscribe(onChange);
  expect(await loading).toBe(true);
  expect(onChange).toHaveBeenCalledTimes(1);
  expect(calendar()).toMatchObject({
    busy: false,
    meals: [
      { id: 8, optionNumber: 1 },
      { id: 7, optionNumber: 2 },
    ],
    mealServicesOrders: { '2026-03-11': [{ mealType: 'Lunch', hasOrder: true }] },
    ordersByMealId: { 7: [lines[0], lines[2]], 8: [lines[1]] },
    subsidyAmountsUsedWeekly: { '2026-03-09': [{ mealType: 'Lunch', percentSubsidyUsed: 20 }] },
    subsidyAmountUsedDaily: { '2026-03-09': { '2026-03-11': { '': 40, 'Happy Hour': 40 } } },
  });
});

test('nothing is loaded before there are an interval and a location', async () => {
  const sent = serve({});
  const { calendar, dispatch } = start();
  expect(await dispatch(loadData())).toBe(false);
  dispatch(set_location({}));
  expect(await dispatch(setPantrioInterval(MARCH))).toBe(false);
  expect(sent).toEqual([]);
  expect(calendar().busy).toBe(false);
});

test('one failed request fails the load, which is noted until the next one starts', async () => {
  const { calendar, dispatch } = start();
  serve(answersFor(MARCH, mealsOf(7), refusal(503)));
  await expect(dispatch(setPantrioInterval(MARCH))).rejects.toMatchObject({ stack: '503' });
  expect(calendar()).toMatchObject({ busy: false, hasFailed: true, meals: [] });

  const repetition = dispatch(inBackground(loadData()));
  expect(calendar()).toMatchObject({ busy: false, hasFailed: true });
  await expect(repetition).rejects.toThrow();

  serve(answersFor(MARCH, mealsOf(7)));
  const loading = dispatch(loadData());
  expect(calendar()).toMatchObject({ busy: true, hasFailed: false });
  await loading;
});

test('a failed load cancels the long list, because the next load would wait for it', async () => {
  serve(answersFor(MARCH, heldAnswer().answer, refusal(503)));
  const mark = markRequests();
  await expect(start().dispatch(setPantrioInterval(MARCH))).rejects.toThrow('503');
  expect(isRunningSince(mark)).toBe(false);
});

test('the calendar works without its additional data, and keeps the old one when it loads in the background', async () => {
  const answers: Record<string, unknown> = answersFor(MARCH, mealsOf(7));
  const decorations = Object.entries(answers).filter(([request]) => /subsidy_used|has_ordered/.test(request));
  const refuse = () =>
    decorations.forEach(([request]) => (answers[request] = request.includes('daily') ? {} : refusal(500)));
  serve(answers);
  const { calendar, dispatch } = start();
  await dispatch(setPantrioInterval(MARCH));
  const loaded = calendar();

  refuse();
  await dispatch(inBackground(loadData()));
  expect(calendar()).toMatchObject({
    mealServicesOrders: loaded.mealServicesOrders,
    subsidyAmountUsedDaily: loaded.subsidyAmountUsedDaily,
  });
  await dispatch(loadData());
  expect(calendar()).toMatchObject({ hasFailed: false, meals: [{ id: 7 }] });
  expect(calendar()).toMatchObject({ mealServicesOrders: {}, subsidyAmountUsedDaily: {} });
});

test.each([
  ['answer', mealsOf(3)],
  ['failure', refusal(500)],
])('the %s of a replaced load changes nothing, and the newer load stays busy', async (_title, late) => {
  const [march, april] = [heldAnswer(), heldAnswer()];
  serve({ ...answersFor(MARCH, march.answer), ...answersFor(APRIL, april.answer) });
  const { calendar, dispatch } = start();
  const [first, second] = [dispatch(setPantrioInterval(MARCH)), dispatch(setPantrioInterval(APRIL))];

  march.send(late);
  expect(await first).toBe(false);
  expect(calendar()).toMatchObject({ busy: true, hasFailed: false, meals: [] });
  april.send(mealsOf(4));
  await second;
  expect(calendar()).toMatchObject({ busy: false, meals: [{ id: 4 }] });
});

test('the answer for a location that was left is dropped', async () => {
  serve(answersFor(MARCH, mealsOf(7)));
  const { calendar, dispatch } = start();
  const loading = dispatch(setPantrioInterval(MARCH));
  dispatch(set_location({ pantrio: CANAL }));
  expect(await loading).toBe(false);
  expect(calendar().meals).toEqual([]);
});

test('filters are merged, and a load clears them unless it is told not to', async () => {
  serve(answersFor(MARCH, mealsOf(7)));
  const { calendar, dispatch, store } = start();
  await dispatch(setPantrioInterval(MARCH));
  dispatch(setPantrioFilter({ mealTypes: ['Dinner'] }));
  dispatch(setPantrioFilter({ onlyWeeksWithMeals: false }));

  await dispatch(loadData({ skipFilterReset: true }));
  expect(calendar().filters).toMatchObject({ mealTypes: ['Dinner'], onlyWeeksWithMeals: false });
  expect(selectFilteredMeals(store.getState())).toEqual([]);

  await dispatch(setPantrioInterval(MARCH));
  expect(calendar().filters).toMatchObject({ mealTypes: [], onlyWeeksWithMeals: true });
  expect(selectFilteredMeals(store.getState())).toHaveLength(1);
});

test("the list's data stays the same object while nothing in it changes", async () => {
  serve(answersFor(MARCH, mealsOf(7)));
  const { calendar, dispatch, store } = start();
  await dispatch(setPantrioInterval(MARCH));
  const before = calendar();
  const [meals, order] = [selectFilteredMeals(store.getState()), selectMealOrder(store.getState(), 7)];

  dispatch(setPantrioFilter({ mealTypes: [] }));
  dispatch(setWeekAndDaySelected());
  dispatch({ type: 'unrelated' });
  expect(calendar()).toBe(before);

  dispatch(setOrderConflictModalState({ isVisible: true }));
  expect(selectFilteredMeals(store.getState())).toBe(meals);
  expect(selectMealOrder(store.getState(), 7)).toBe(order);
});
