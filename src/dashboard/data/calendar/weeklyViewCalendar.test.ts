/*
 * Runs the weekly calendar's loads and actions against prepared server answers, looked up by the
 * full text of the request. A test starts a page with the week of 6 May 2024 selected at location
 * 12, dispatches to its store, and reads the result through the selectors or from the slice's
 * state. Answers can be replaced between two dispatches, so the same request can first succeed and
 * then fail. The list of sent requests shows which loads really went out.
 */
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { setCalendarFilter } from '@/dashboard/state/user/calendarActions';
import { updateViewByMenus } from '@/dashboard/state/user/userSlice';
import { setUserVendorFavorite } from '../meal_details/mealDetailsFeedback';
import { placeOrder } from '../meal_details/mealDetailsOrdering';
import { startCalendar } from '../testing/calendar';
import { selectWeeklyMealServices, selectWeeklyUserMealServicesInfo } from './weeklyViewCalendarSelectors';
import {
  fetchWeeklyLocationUserMealServicesInfo,
  loadWeeklyCalendar,
  loadWeeklyOrderTotal,
  onNextWeek,
  onPrevWeek,
  refreshWeeklyViewCalendar,
  resetWeeklyViewCalendar,
  setUserVendorFavoriteWeeklyView,
  setWeekEndAndStartForWeeklyView,
  setWeeksInViewForSelectedDay,
} from './weeklyViewCalendarSlice';

const DASHBOARD = '/api/v5/dashboard';
const week = { startDate: '2024-05-06', endDate: '2024-05-12', locationId: 12, useUserSchedule: false };
const nextWeek = { ...week, startDate: '2024-05-13', endDate: '2024-05-19' };
/**
 * The answers are found by the literal request line, so the order of the query parameters matters:
 * `location_id` comes first for the menus and after the dates for the counts.
 */
const request = (kind: string, { endDate, startDate }: typeof week) =>
  kind === 'weekly_meal_service_details'
    ? `GET ${DASHBOARD}/${kind}/?location_id=12&start_date=${startDate}&end_date=${endDate}&use_user_schedule=false`
    : `GET ${DASHBOARD}/${kind}/?start_date=${startDate}&end_date=${endDate}&location_id=12&use_user_schedule=false`;
const getMenus = (of: typeof week) => request('weekly_meal_service_details', of);

/**
 * Meals share partner 4 unless a test passes another id, which gives it a dish that a change to
 * partner 4 must leave alone.
 */
const meal = (id: number, vendorId = 4) => ({
  id,
  product_type: 'pantrio',
  vendor: { id: vendorId, name: 'Fork' },
});
/**
 * Puts all the meals into a single Lunch service, so tests can find them in the first service of
 * the week.
 */
const answer = (...meals: object[]) => [
  {
    location_id: 12,
    meal_services: [{ meal_type: 'Lunch', time: '2024-05-06T19:00:00Z', timezone: '', meals }],
  },
];

function start(answers: Record<string, unknown> = {}) {
  const page = startCalendar({ answers, profile: { dash3ViewMenuBy: 'weekly_locations' } });
  // The slice starts from today's date. Choosing a day and a week here makes the results
  // independent of when the tests run.
  page.store.dispatch(setWeeksInViewForSelectedDay('2024-05-08'));
  page.store.dispatch(
    setWeekEndAndStartForWeeklyView({ weekStartDay: '2024-05-06', weekEndDay: '2024-05-12' }),
  );
  // The location is part of the key under which loaded lists are looked up, so the menus stored
  // for location 12 are found only once it is selected.
  page.store.dispatch(setCalendarFilter(['selectedLocation', 12]));
  const state = () => page.store.getState().dashboard.weeklyViewCalendar;
  return {
    ...page,
    // Goes through the selector, so it sees only the meals of the selected week, even if other
    // weeks are loaded too.
    mealIds: () => selectWeeklyMealServices(page.store.getState()).data.flatMap((service) => service.mealIds),
    state,
    weeks: () => state().filters.weeksInView.map(({ startDate }) => startDate),
  };
}

test('the strip moves by three weeks, and otherwise only when the selected day lies outside of it', () => {
  const { state, store, weeks } = start();
  expect(weeks()).toEqual(['2024-05-06', '2024-05-13', '2024-05-20']);
  // 26 May is the Sunday of the third week, so the strip stays where it is and the next step
  // starts from 6 May.
  store.dispatch(setWeeksInViewForSelectedDay('2024-05-26'));
  store.dispatch(onNextWeek());
  expect(weeks()).toEqual(['2024-05-27', '2024-06-03', '2024-06-10']);
  // Two steps back from 27 May lead to 6 May and then to 15 April.
  store.dispatch(onPrevWeek());
  store.dispatch(onPrevWeek());
  expect(weeks()[0]).toBe('2024-04-15');
  // The selected week of 6 May now lies outside the strip, which ends on 5 May, so the reset
  // builds a new strip from it.
  store.dispatch(resetWeeklyViewCalendar());
  expect([weeks()[0], state().filters.weekStartDay]).toEqual(['2024-05-06', '2024-05-06']);
});

test('after quick changes of the week only the last one is stored, and the spinner stays until then', async () => {
  // The held answer keeps the older load open until `send`, so it is still running when the newer
  // one starts.
  const { answer: held, send } = heldAnswer();
  const page = start({ [getMenus(week)]: held, [getMenus(nextWeek)]: answer(meal(8)) });
  const older = page.store.dispatch(loadWeeklyCalendar(week));
  const newer = page.store.dispatch(loadWeeklyCalendar(nextWeek));
  // The older load fails after it was replaced. Its error must not reach the state, which belongs
  // to the newer load by then.
  send(refusal(500));
  await older;
  expect(page.state().weeklyMealServices).toMatchObject({ error: null });
  await newer;
  // Meal 8 is stored under the key of the next week, so nothing shows until that week is selected.
  expect(page.mealIds()).toEqual([]);
  page.store.dispatch(
    setWeekEndAndStartForWeeklyView({ weekStartDay: '2024-05-13', weekEndDay: '2024-05-19' }),
  );
  expect(page.mealIds()).toEqual([8]);
  expect(page.state().weeklyMealServices.isLoading).toBe(false);
});

test('a failed load says so and keeps the week that was there', async () => {
  const page = start({ [getMenus(week)]: answer(meal(7)) });
  await page.store.dispatch(loadWeeklyCalendar(week));
  // The same request now fails, after its first answer has filled the week.
  page.answers[getMenus(week)] = refusal(500);
  await page.store.dispatch(loadWeeklyCalendar(week));
  expect(page.mealIds()).toEqual([7]);
  expect(page.state().weeklyMealServices).toMatchObject({
    error: expect.stringContaining('500'),
    isLoading: false,
  });
});

test('when a background load replaces a load that the user waits for, its failure is reported once', async () => {
  const page = start({ [getMenus(week)]: answer(meal(7)) });
  await page.store.dispatch(loadWeeklyCalendar(week));
  // This answer is never sent, so the load stays open with its spinner on until the background
  // load replaces it.
  page.answers[getMenus(week)] = heldAnswer().answer;
  void page.store.dispatch(refreshWeeklyViewCalendar());
  page.answers[getMenus(week)] = refusal(500);
  // The first background load takes over the spinner of the replaced one, so its failure is
  // reported. That failure turns the spinner off, and the second background load fails silently.
  await page.store.dispatch(refreshWeeklyViewCalendar({ isInBackground: true }));
  await page.store.dispatch(refreshWeeklyViewCalendar({ isInBackground: true }));
  expect(selectAppErrors(page.store.getState())).toHaveLength(1);
});

test('a refresh repeats the loads that have run', async () => {
  const total = `GET ${DASHBOARD}/order_total?date=2024-05-06&timespan=weekly`;
  const page = start({ [getMenus(week)]: answer(meal(7)), [total]: { companies: [] } });
  // No load has recorded its arguments yet, so there is nothing to repeat.
  await page.store.dispatch(refreshWeeklyViewCalendar());
  expect(page.sent).toEqual([]);
  await page.store.dispatch(loadWeeklyCalendar(week));
  await page.store.dispatch(loadWeeklyOrderTotal({ date: '2024-05-06' }));
  // This reset keeps the total and its date but forgets the arguments of the menus. The next
  // refresh therefore repeats only the total.
  page.store.dispatch(resetWeeklyViewCalendar({ doNotClearOrderTotal: true }));
  expect(page.state().orderTotal.data).toEqual({ companies: [] });
  await page.store.dispatch(refreshWeeklyViewCalendar());
  expect(page.sent.map((sent) => sent.request)).toEqual([getMenus(week), total, total]);
});

test('the counts of the weeks are asked for only in the weekly view', async () => {
  // The counts are loaded for the whole strip with one request, from the first Monday to the last
  // Sunday.
  const strip = { ...week, endDate: '2024-05-26' };
  const counts = request('weekly_user_meal_services_info', strip);
  const page = start({
    [counts]: [{ start_date: '2024-05-06', meal_service_count: 5, order_count: 2 }],
    [`PATCH ${DASHBOARD}/me/`]: {},
  });
  const selectCounts = () => selectWeeklyUserMealServicesInfo(page.store.getState()).data;
  await page.store.dispatch(fetchWeeklyLocationUserMealServicesInfo(strip));
  expect(selectCounts()).toEqual([{ startDate: '2024-05-06', mealServiceCount: 5, orderCount: 2 }]);
  await page.store.dispatch(updateViewByMenus({ dash3ViewMenuBy: 'daily_locations' }));
  // Drops the earlier requests, so whatever is listed afterwards comes from the fetch below.
  page.sent.length = 0;
  await page.store.dispatch(fetchWeeklyLocationUserMealServicesInfo(strip));
  expect(page.sent).toEqual([]);
});

test("a partner's heart changes on all of the partner's days, even if the backend has already deleted it", async () => {
  // Meals 7 and 8 belong to partner 4. Meal 9 belongs to partner 5, and its heart must stay
  // undefined throughout.
  const page = start({
    [getMenus(week)]: answer(meal(7), meal(8), meal(9, 5)),
    [`POST ${DASHBOARD}/user_favorites`]: { id: 66 },
    [`DELETE ${DASHBOARD}/user_favorites/66`]: refusal(500),
  });
  const hearts = () =>
    selectWeeklyMealServices(page.store.getState()).data[0]!.meals.map((of) => of.vendorFavoriteId);
  await page.store.dispatch(loadWeeklyCalendar(week));
  // Not awaited yet, so that the marks of the pending save can be seen.
  const saving = page.store.dispatch(setUserVendorFavoriteWeeklyView({ vendorId: 4 }));
  expect(page.state().loadingWeeklyVendorFavorites).toEqual({ 7: true, 8: true });
  await saving;
  expect(hearts()).toEqual([66, 66, undefined]);
  // The first request was the load of the week, the second is the new heart.
  expect(page.sent[1]!.body).toEqual({ vendor: 4 });
  const removal = setUserVendorFavoriteWeeklyView({ vendorId: 4, vendorFavoriteId: 66 });
  await page.store.dispatch(removal);
  expect(hearts()).toEqual([66, 66, undefined]);
  // A 404 means that the heart is already gone, so it counts as removed, while the 500 before it
  // left the heart in place.
  page.answers[`DELETE ${DASHBOARD}/user_favorites/66`] = refusal(404, { detail: 'Not found' });
  await page.store.dispatch(removal);
  expect(hearts()).toEqual([null, null, undefined]);
  expect(page.state().loadingWeeklyVendorFavorites).toEqual({});

  // As if tapped on the meal details page, which was opened from the week.
  await page.store.dispatch(setUserVendorFavorite({ vendorId: 4 }));
  expect(hearts()).toEqual([66, 66, undefined]);
});

test("an order on the meal details page changes the week's number of orders at once, and so does its cancellation", async () => {
  const page = start({ [getMenus(week)]: answer(meal(7), { ...meal(8), order_count: 1 }) });
  await page.store.dispatch(loadWeeklyCalendar(week));
  const save = (oldQuantity: number, quantity: number) => {
    // The fulfilled action is made by hand, without a request. Each call returns the count of the
    // service, followed by the counts of its meals.
    const meta = {
      arg: { mealService: { mealType: 'Lunch', time: '2024-05-06T19:00:00Z', timezone: 'UTC' } },
    };
    const payload = { meal: 7, oldQuantity, quantity };
    page.store.dispatch({ meta, payload, type: placeOrder.fulfilled.type });
    const [service] = selectWeeklyMealServices(page.store.getState()).data;
    return [service!.orderCount, ...service!.meals.map(({ orderCount }) => orderCount)];
  };
  // The service starts with one order, that of meal 8. Going from 0 to 2 portions adds an order,
  // from 2 to 3 adds none, and from 3 to 0 takes it away.
  expect(save(0, 2)).toEqual([2, 1, 1]);
  expect(save(2, 3)).toEqual([2, 1, 1]);
  expect(save(3, 0)).toEqual([1, 0, 1]);
});
