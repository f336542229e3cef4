import { DATE_FORMATS, getToday, skipWeekend } from '@/core/values/dates';
import { removeAllAppErrors, selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { sortMenuItems } from '@/dashboard/state/rules/menuItems';
import { makeLocation, makeOrder } from '@/dashboard/state/testing/dishes';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { setCalendarFilter } from '@/dashboard/state/user/calendarActions';
import { DEFAULT_SCHEDULE } from '@/dashboard/state/user/scheduleSettings';
import { fetchScheduleSettings, saveScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import {
  answersToArrive,
  DATE,
  GET_MENUS,
  GET_ORDERS,
  GET_RATINGS,
  POST_ORDER,
  startCalendar,
} from '../testing/calendar';
import { wireDish, wireLocationEntry, wireMeal, wireService } from '../testing/wire';
import {
  resetCalendarDailyView,
  resetMealServicesOnDateChange,
  setCalendarFilters,
  setRatedMealIdsForCalendar,
  updateOrderLocally,
} from './calendarActions';
import { fetchLocationUserMealServices, fetchRatingsForCalendarPage, loadCalendar } from './calendarLoading';
import { placeOrder } from './calendarOrdering';
import { selectSelectedLocations } from './calendarSelectors';

const menusWith = (dish: object) => [
  wireLocationEntry(wireService({ meals: [wireMeal({ items: [wireDish(dish)] })] })),
];

describe('a refresh', () => {
  test('asks only for the menus and leaves the orders alone', async () => {
    const page = startCalendar({ answers: { [GET_ORDERS]: [makeOrder(1)] } });
    await page.load();
    page.store.dispatch(setRatedMealIdsForCalendar({ mealIds: [7] }));
    page.store.dispatch(updateOrderLocally({ orders: [makeOrder(2)], item: { id: 812, mealId: 7 } }));
    page.answers[GET_MENUS] = menusWith({ name: 'Fresh' });
    page.sent.length = 0;
    await page.load(true);
    expect(page.sent.map(({ request }) => request).toSorted()).toEqual([GET_MENUS, GET_RATINGS].toSorted());
    expect(page.calendar()).toMatchObject({
      isRefreshing: false,
      mealsServices: [{ items: { pantrio: [{ isOrderedWhenFetched: true, name: 'Fresh' }] } }],
      originalUserOrders: [{ quantity: 1 }],
      preRatedMealIds: {},
      // The reloaded last-minute stock already includes the saved box.
      userOrders: [{ originalQuantity: 1, quantity: 2 }],
    });
  });

  test('leaves the question about the menu in sight', async () => {
    const page = startCalendar();
    await page.load();
    await answersToArrive();
    const refresh = page.load(true);
    expect(page.calendar()).toMatchObject({ isRefreshing: true, mealRatings: { isLoading: false } });
    await refresh;
  });

  test('with orders takes those of the backend, but keeps a change that waits to be sent', async () => {
    const page = startCalendar({ answers: { [GET_ORDERS]: [makeOrder(1)] } });
    await page.load();
    const fromElsewhere = makeOrder(3, { id: 91, item: 813 });
    page.answers[GET_ORDERS] = [makeOrder(1), fromElsewhere];
    const load = page.store.dispatch(
      loadCalendar({ date: DATE, locationIds: [12], refresh: true, withOrders: true }),
    );
    page.store.dispatch(updateOrderLocally({ orders: [makeOrder(2)], item: { id: 812, mealId: 7 } }));
    await load;
    expect(page.calendar()).toMatchObject({
      originalUserOrders: [{ quantity: 1 }, { quantity: 3 }],
      userOrders: [{ quantity: 2 }, { quantity: 3 }],
    });
  });

  test.each([
    ['leaves the dishes where they are', 'normal', ['Bagel', 'Curry', 'Apple']],
    ['puts the ordered dish first once the menu is closed', 'locked', ['Curry', 'Bagel', 'Apple']],
  ])('%s, and a thumb moves none', async (_, ordering_phase, names) => {
    const menus = (phase: string, ...dishes: [string, number, number?][]) => {
      const items = dishes.map(([name, menu_item_id, recommendation_score = 0]) =>
        wireDish({ menu_item_id, name, recommendation_score }),
      );
      return [wireLocationEntry(wireService({ meals: [wireMeal({ items, ordering_phase: phase })] }))];
    };
    const page = startCalendar({ answers: { [GET_MENUS]: menus('normal', ['Curry', 2], ['Bagel', 1]) } });
    await page.load();
    const shownNames = () =>
      sortMenuItems({ items: [...page.calendar().mealsServices[0]!.items.pantrio!] }).map(({ name }) => name);

    page.answers[GET_MENUS] = menus(ordering_phase, ['Apple', 3], ['Curry', 2], ['Bagel', 1]);
    page.answers[GET_ORDERS] = [makeOrder(1, { item: 2 })];
    await page.store.dispatch(
      loadCalendar({ date: DATE, locationIds: [12], refresh: true, withOrders: true }),
    );
    expect(shownNames()).toEqual(names);
    page.answers[GET_MENUS] = menus(ordering_phase, ['Apple', 3, 0.9], ['Curry', 2], ['Bagel', 1]);
    await page.load(true);
    expect(shownNames()).toEqual(names);
  });

  test('keeps a dish that has sold out in a list of available ones', async () => {
    const page = startCalendar({ profile: { dashFilterAvailableItemsOnly: true } });
    await page.load();
    page.answers[GET_MENUS] = menusWith({ item_availability: 'sold_out' });
    await page.load(true);
    expect(page.calendar().mealsServices).toMatchObject([
      { items: { pantrio: [{ isAvailableWhenFetched: true, itemAvailability: 'sold_out' }] } },
    ]);
  });

  test('that is overtaken by an order keeps it', async () => {
    const page = startCalendar({ answers: { [POST_ORDER]: makeOrder(1) } });
    await page.load();
    const { answer, send } = heldAnswer();
    page.answers[GET_MENUS] = answer;
    const refresh = page.load(true);
    const itemOrder = makeOrder(1, { id: undefined });
    const mealService = page.calendar().mealsServices[0]!;
    await page.store.dispatch(placeOrder({ itemOrder, mealService, orderQuantityAction: 'increased' }));
    send(menusWith({}));
    await refresh;
    expect(page.calendar()).toMatchObject({
      mealsServices: [{ items: { pantrio: [{ isOrderedWhenFetched: true }] } }],
      originalUserOrders: [{ id: 90 }],
      userOrders: [{ id: 90 }],
    });
  });

  test.each([
    ['while the day is still loading', () => undefined],
    [
      'of a day that was never loaded',
      (page: ReturnType<typeof startCalendar>) => page.store.dispatch(resetMealServicesOnDateChange()),
    ],
  ])('%s loads everything', async (_, prepare) => {
    const page = startCalendar({ answers: { [GET_ORDERS]: [makeOrder(1)] } });
    void page.load();
    prepare(page);
    await page.load(true);
    expect(page.calendar()).toMatchObject({
      isLoading: false,
      isRefreshing: false,
      userOrders: [{ quantity: 1 }],
    });
  });
});

test.each([
  ['', () => undefined],
  [
    ' of a day that was left meanwhile',
    (page: ReturnType<typeof startCalendar>) => page.store.dispatch(resetMealServicesOnDateChange()),
  ],
])('orders%s that were read before a save had ended are read again', async (_, prepare) => {
  const page = startCalendar({ answers: { [POST_ORDER]: makeOrder(1) } });
  await page.load();
  const mealService = page.calendar().mealsServices[0]!;
  prepare(page);
  const { answer, send } = heldAnswer();
  page.answers[GET_ORDERS] = answer;
  const load = page.load();
  const itemOrder = makeOrder(1, { id: undefined });
  await page.store.dispatch(placeOrder({ itemOrder, mealService, orderQuantityAction: 'increased' }));
  page.answers[GET_ORDERS] = [makeOrder(1)];
  send([]);
  await load;
  expect(page.calendar().userOrders).toEqual([makeOrder(1)]);
});

test('of two loads only the newer one counts, and the older one reports nothing', async () => {
  const page = startCalendar();
  const { answer, send } = heldAnswer();
  page.answers[GET_MENUS] = answer;
  const older = page.load();
  page.answers[GET_MENUS] = menusWith({ name: 'Newer' });
  await page.load();
  send(refusal(500));
  await older;
  expect(page.calendar().mealsServices[0]!.items.pantrio?.[0]?.name).toBe('Newer');
  expect(selectAppErrors(page.store.getState())).toEqual([]);
});

test.each([
  [
    'load keeps what was there and blocks with the default message',
    false,
    [{ isBlocker: true, showDefaultMessage: true }],
  ],
  ['refresh leaves what is there, and nobody is told', true, []],
])('a failed %s', async (_, refresh, errors) => {
  const page = startCalendar();
  await page.load();
  const { mealsServices } = page.calendar();
  page.answers[GET_MENUS] = refusal(500);
  await page.load(refresh);
  expect(page.calendar()).toMatchObject({
    isLoading: false,
    loadingLocationsMealServices: {},
    mealsServices,
  });
  expect(selectAppErrors(page.store.getState())).toMatchObject(errors);
});

test('the failure of a day is reported once, even if it is loaded again, and that of the next day too', async () => {
  const page = startCalendar({ answers: { [GET_MENUS]: refusal(503) } });
  const countErrors = () => selectAppErrors(page.store.getState()).length;
  await page.load();
  expect(countErrors()).toBe(1);
  page.store.dispatch(removeAllAppErrors());
  await page.load(true);
  expect(countErrors()).toBe(0);
  await page.store.dispatch(loadCalendar({ date: '2024-05-07', locationIds: [12] }));
  expect(countErrors()).toBe(1);
  page.answers[GET_MENUS] = menusWith({});
  await page.load(true);
  expect(page.calendar()).toMatchObject({ loadedDate: DATE, mealsServices: [{}] });
});

test('after the calendar is left, a running load is ignored, and the next visit starts today at the same location', async () => {
  const page = startCalendar();
  page.store.dispatch(setCalendarFilter(['selectedLocation', 12]));
  const load = page.load();
  page.store.dispatch(resetCalendarDailyView());
  await load;
  const date = skipWeekend(getToday(DATE_FORMATS.YYYYMMDD));
  expect(page.calendar()).toMatchObject({
    filters: { date, selectedLocation: 12 },
    isLoading: true,
    mealsServices: [],
  });
  page.store.dispatch(setCalendarFilters({ date: DATE }));
  page.store.dispatch(resetCalendarDailyView({ doNotClearDate: true }));
  expect(page.calendar()).toMatchObject({ filters: { date: DATE }, isFirstLoad: false });
});

test.each([
  ['the primary location', true, 12],
  ['all locations without a primary one', false, 'All'],
])('the first load shows %s', async (_, isPrimaryLocation, selectedLocation) => {
  const page = startCalendar({ profile: { assignedLocations: [makeLocation({ isPrimaryLocation })] } });
  await page.load();
  expect(page.calendar().filters.selectedLocation).toBe(selectedLocation);
  expect(selectSelectedLocations(page.store.getState())).toEqual([12]);
});

test.each([
  ['the new primary location in place of the old one', 12, 13],
  ['the new primary location, when none was chosen yet', null, 13],
  ['another chosen location', 14, 14],
  ['all locations', 'All', 'All'],
] as const)('after a change of the schedule "My Locations" shows %s', async (_, chosen, shown) => {
  const assignedLocations = [12, 13, 14].map((locationId) =>
    makeLocation({ isPrimaryLocation: locationId === 12, locationId }),
  );
  const page = startCalendar({
    answers: { 'POST /api/v5/dashboard/user_schedule': { id: 9, primary_location_id: '13' } },
    profile: { assignedLocations },
  });
  page.store.dispatch(setCalendarFilter(['selectedLocation', chosen]));
  await page.store.dispatch(
    saveScheduleSettings({ payload: { ...DEFAULT_SCHEDULE, primaryLocationId: 13 } }),
  );
  await page.load();
  expect(page.calendar().filters.selectedLocation).toBe(shown);
});

test('another day switches the quick filter off, unless a new one comes with it', () => {
  const { calendar, store } = startCalendar();
  const quickFilter = { type: 'cuisine', value: 40 } as const;
  store.dispatch(setCalendarFilters({ quickFilter }));
  store.dispatch(setCalendarFilter(['date', '2024-05-07']));
  expect(calendar().filters.quickFilter).toEqual({ type: null, value: 'All' });
  store.dispatch(setCalendarFilters({ date: DATE, quickFilter }));
  expect(calendar().filters.quickFilter).toEqual(quickFilter);
});

test('the ratings of the newest request count', async () => {
  const page = startCalendar();
  const { answer, send } = heldAnswer();
  const ask = (mealIds: number[]) =>
    page.store.dispatch(fetchRatingsForCalendarPage({ date: DATE, mealIds }));
  page.answers[GET_RATINGS] = answer;
  const older = ask([7]);
  page.answers['GET /api/v5/dashboard/ratings/get_ratings_for_meals?meal_ids=8'] = [{ meal: 8, items: [] }];
  await ask([8]);
  send([{ meal: 7, items: [] }]);
  await older;
  expect(page.calendar().mealRatings).toMatchObject({ data: [{ meal: 8 }], isLoading: false });
});

describe('the days of a week', () => {
  const week = (startDate: string, endDate: string, useUserSchedule = false) => ({
    startDate,
    endDate,
    locationId: useUserSchedule ? undefined : '12',
    useUserSchedule,
  });
  const first = week('2024-05-06', '2024-05-07');
  const second = week('2024-05-13', '2024-05-13');
  const request = ({ endDate, locationId, startDate, useUserSchedule }: ReturnType<typeof week>) =>
    `GET /api/v5/dashboard/location_user_meal_services/?start_date=${startDate}&end_date=${endDate}` +
    `${locationId ? `&location_id=${locationId}` : ''}&use_user_schedule=${useUserSchedule}`;

  test('are empty if the answer lacks them; other weeks stay, even if this answer comes late', async () => {
    const { answer, send } = heldAnswer();
    const day = { 12: ['Lunch'] };
    const page = startCalendar({
      answers: { [request(first)]: answer, [request(second)]: { '2024-05-13': day } },
    });
    const older = page.store.dispatch(fetchLocationUserMealServices(first));
    await page.store.dispatch(fetchLocationUserMealServices(second));
    send({ '2024-05-06': day });
    await older;
    expect(page.calendar()).toMatchObject({ isLoadingLocationUserMealServices: false });
    expect(page.calendar().locationUserMealServices).toEqual({
      '2024-05-06': day,
      '2024-05-07': {},
      '2024-05-13': day,
    });
  });

  test('by location are replaced by those of the schedule', async () => {
    const schedule = week('2024-05-06', '2024-05-06', true);
    const { answer, send } = heldAnswer();
    const scheduled = { '2024-05-06': { day_on_schedule: true } };
    const page = startCalendar({
      answers: { [request(first)]: answer, [request(second)]: {}, [request(schedule)]: scheduled },
    });
    await page.store.dispatch(fetchLocationUserMealServices(second));
    const late = page.store.dispatch(fetchLocationUserMealServices(first));
    await page.store.dispatch(fetchLocationUserMealServices(schedule));
    send({ '2024-05-06': { 12: ['Lunch'] } });
    await late;
    expect(page.calendar().locationUserMealServices).toEqual(scheduled);
  });

  test('keep the mark of an order that was saved while they were loading', async () => {
    const { answer, send } = heldAnswer();
    const ordered = { [DATE]: { user: [{ meal_type: 'Lunch' }] } };
    const held: unknown[] = [answer];
    const page = startCalendar({
      answers: { [POST_ORDER]: makeOrder(1), [request(first)]: () => held.shift() ?? ordered },
    });
    await page.load();
    const late = page.store.dispatch(fetchLocationUserMealServices(first));
    const itemOrder = makeOrder(1, { id: undefined });
    const mealService = page.calendar().mealsServices[0]!;
    await page.store.dispatch(placeOrder({ itemOrder, mealService, orderQuantityAction: 'increased' }));
    await answersToArrive();
    send({ [DATE]: { user: [] } });
    await late;
    expect(page.calendar().locationUserMealServices).toMatchObject(ordered);
  });

  test('are loaded again only if they have been loaded before', async () => {
    const page = startCalendar({ answers: { [request(first)]: {} } });
    await page.store.dispatch(fetchLocationUserMealServices({ refetch: true }));
    expect(page.sent).toEqual([]);
    await page.store.dispatch(fetchLocationUserMealServices(first));
    await page.store.dispatch(fetchLocationUserMealServices({ refetch: true }));
    expect(page.sent.map((sent) => sent.request)).toEqual([request(first), request(first)]);
  });
  test.each([
    ['an office day', { scheduled_location: ['Lunch'] }, 2],
    ['a day with an order', { user: [{ meal_type: 'Lunch' }] }, 1],
    ['nothing', {}, 0],
  ])('let the first load of the schedule choose %s', async (_, laterDay, daysLater) => {
    const inDays = (days: number) => getToday().add(days, 'day').format(DATE_FORMATS.YYYYMMDD);
    const schedule = week(inDays(0), inDays(3), true);
    const orderedDay = daysLater === 1 ? laterDay : { user: [{ meal_type: 'Lunch' }] };
    const days = daysLater === 0 ? {} : { [inDays(1)]: orderedDay, [inDays(2)]: laterDay };
    const page = startCalendar({
      answers: {
        'GET /api/v5/dashboard/user_schedule/5': { id: 5, work_days: [] },
        [request(schedule)]: days,
      },
      profile: { dash3ViewMenuBy: 'daily_schedule', mySchedule: 5 },
    });
    await page.store.dispatch(fetchScheduleSettings());
    await page.store.dispatch(fetchLocationUserMealServices(schedule));
    const isChosen = daysLater > 0;
    expect(page.calendar()).toMatchObject({
      filters: { date: isChosen ? inDays(daysLater) : DATE },
      isFirstLoad: !isChosen,
    });
    page.store.dispatch(setCalendarFilters({ date: DATE }));
    await page.store.dispatch(fetchLocationUserMealServices(schedule));
    expect(page.calendar().filters.date).toBe(DATE);
  });
});
