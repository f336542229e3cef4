/*
 * Feeds answers in the backend's spelling to the formatters and checks the records that come out.
 * The `wire…` and `make…` helpers build complete fixtures, so each test spells out only the fields
 * it is about. `format` and `formatOne` run a whole day through `formatMealServices`, and the
 * tests of a fresh order total pass such a result on to `formatMealServicesWithSubsidy`. Error
 * reporting is mocked, which lets the tests read what was reported.
 */
import { notifySentry } from '@/core/reporting/errorReports';
import { snakeToCamel } from '@/core/values/keyCase';
import { makeLocation, makeOrder } from '@/dashboard/state/testing/dishes';
import { wireDish, wireLocationEntry, wireMeal, wireOrderTotal, wireService } from '../testing/wire';
import {
  formatMealServices,
  formatMealServicesWithSubsidy,
  formatWeeklyMealServices,
  type WeeklyLocationEntry,
  type WireLocationEntry,
} from './mealServicesFormatters';

jest.mock('@/core/reporting/errorReports');

// The clock stands still before the delivery times written in these tests, so whether a dish can
// still be ordered doesn't depend on the day of the run.
beforeEach(() => jest.useFakeTimers({ now: new Date('2024-05-05T12:00:00Z') }));

const assignedLocations = [makeLocation()];

/**
 * `day` is spread last, so a test can replace the order total, the user's orders or any other
 * default.
 */
const format = (mealServicesResponse: WireLocationEntry[], day: object = {}) =>
  formatMealServices({
    assignedLocations,
    companies: [],
    mealServicesResponse,
    orderTotal: {},
    userOrders: [],
    ...day,
  }).mealsServices;

/**
 * For tests of a single service at the assigned location. If that service were unreadable the list
 * would be empty and the result undefined, despite the `!`.
 */
const formatOne = (service: object = {}, day?: object) =>
  format([wireLocationEntry(wireService(service))], day)[0]!;

test("a meal service has the dishes of all its meals, by product type and in the backend's order", () => {
  const service = formatOne({
    meals: [
      wireMeal({ items: [wireDish(), wireDish({ id: undefined, menu_item_id: 900 })] }),
      wireMeal({ id: 8, num_people: null, items: [wireDish({ id: 5003 })] }),
      wireMeal({ id: 9, product_type: 'refectra', vendor_favorite_id: 66, items: [] }),
    ],
  });
  const dishes = service.items.pantrio?.map(({ id, itemId, mealId }) => [id, itemId, mealId]);
  // Dish 812 is listed twice because meals 7 and 8 both serve it: the list follows the order of
  // the meals and doesn't merge duplicates. The dish that arrives without an id of its own gets
  // '900-1'.
  expect(dishes).toEqual([
    [812, 5001, 7],
    [900, '900-1', 7],
    [812, 5003, 8],
  ]);
  // Meal 9 has no dishes, yet its product type gets an empty list, and that is enough for
  // `hasBothRFAndPT`. The null head count of meal 8 adds nothing to the 40 people.
  expect(service).toMatchObject({
    hasBothRFAndPT: true,
    items: { refectra: [] },
    locationId: 12,
    locationNameToDisplay: 'Harbour Office',
    mealIds: [7, 8, 9],
    mealVendors: [
      { isFavorite: false },
      { isFavorite: false },
      { id: 4, isFavorite: true, vendorFavoriteId: 66 },
    ],
    numPeople: 40,
  });
});

test('a dish copies fields of its meal, but keeps its own', () => {
  const meal = {
    dashboard_status: 'Delivered',
    ordering_phase: 'lmo',
    is_last_minute_ordering_enabled: true,
  };
  const lastMinuteEnd = '2024-05-06T18:00:00Z';
  // The favorite mark belongs to the dish alone: `isFavorite` becomes true for the dish while its
  // vendor, which has no favorite id, stays false.
  const items = [wireDish({ item_favorite_id: 5 })];
  const service = formatOne({ meals: [wireMeal({ ...meal, items, last_minute_end_time: lastMinuteEnd })] });
  const dish = service.items.pantrio?.[0];
  expect(dish).toMatchObject({
    isDelivered: true,
    isFavorite: true,
    isOpenForLastMinOrders: true,
    location: assignedLocations[0],
    mealType: 'Lunch',
    name: 'Lentil Bowl',
    price: { priceWithServiceFees: 1350 },
    vendor: { isFavorite: false, name: 'Green Fork' },
  });
  // The end of last-minute ordering has become the lock time. The values are compared in
  // milliseconds because `lockTime` is an object.
  expect(dish?.lockTime?.valueOf()).toBe(Date.parse(lastMinuteEnd));
});

test('a dish that cannot be shown is left out of its menu and reported', () => {
  // Soup lacks a price and Tart lacks tags. Both are dropped from the pantrio menu, but a refectra
  // menu can show a dish without a price, so Soup stays there.
  const items = [wireDish(), wireDish({ name: 'Soup', price: null }), wireDish({ name: 'Tart', tags: null })];
  const buffet = wireMeal({ id: 8, items, product_type: 'refectra' });
  const { pantrio, refectra } = formatOne({ meals: [wireMeal({ items }), buffet] }).items;
  expect(pantrio?.map(({ name }) => name)).toEqual(['Lentil Bowl']);
  expect(refectra?.map(({ name }) => name)).toEqual(['Lentil Bowl', 'Soup']);
  // There is one report for each meal, naming all the dishes it lost, and not one for each dish.
  expect(jest.mocked(notifySentry).mock.calls.map(([error]) => String(error))).toEqual([
    'Error: Dishes without a price or tags: Soup, Tart',
    'Error: Dishes without a price or tags: Tart',
  ]);
});

test('only dishes that people order themselves remember whether they were ordered and available', () => {
  const meals = [
    wireMeal({ items: [wireDish(), wireDish({ menu_item_id: 900, item_availability: 'sold_out' })] }),
    wireMeal({ id: 8, product_type: 'refectra' }),
  ];
  // The second order is for meal 8, the refectra one. Its dish must still come out as not ordered,
  // with null for the availability.
  const { items } = formatOne({ meals }, { userOrders: [makeOrder(1), makeOrder(1, { id: 91, meal: 8 })] });
  const flags = Object.values(items)
    .flat()
    .map((dish) => [dish.isOrderedWhenFetched, dish.isAvailableWhenFetched]);
  // In order: the ordered dish of meal 7, the sold out dish 900, and the dish of meal 8, where
  // null means that the question doesn't arise.
  expect(flags).toEqual([
    [true, true],
    [false, false],
    [false, null],
  ]);
});

test("for a dish on several menus, the first score that isn't empty counts", () => {
  // The same dish three times: the score 0 counts as empty, 0.4 is taken, and the higher 0.9 comes
  // too late to replace it.
  const scores = [0, 0.4, 0.9].map((score) => wireDish({ recommendation_score: score }));
  const side = wireDish({ menu_item_id: 900, tags: [22], recommendation_score: 0.2 });
  const service = formatOne({ meals: [wireMeal({ items: [...scores, side] })] });
  // The tag 22 puts dish 900 among the sides, and the scores are keyed by the id of the menu item.
  expect(service.recommendationMap).toEqual({ entree: { 812: 0.4 }, sides: { 900: 0.2 } });
});

test('the subsidy of a late dinner is looked up under its local date', () => {
  // 06:30 UTC on 7 May is still 23:30 on 6 May in Los Angeles, so the total has to be found under
  // 2024-05-06.
  const dinner = { meal_type: 'Dinner', time: '2024-05-07T06:30:00Z' };
  const figures = {
    remaining_orderable_amount: 0,
    full_subsidy_days_used: 1,
    full_subsidy_days_available: 4,
  };
  const orderTotal = wireOrderTotal(figures, { date: '2024-05-06', mealType: 'Dinner' });
  // A remaining amount of 0 is a real figure and must replace the 3000 that the service came with.
  // One of four free days is used, so the subsidy stays full.
  expect(formatOne(dinner, { orderTotal })).toMatchObject({
    subsidyAvailable: { remainingOrderableAmount: 0 },
    userSubsidyInformation: {
      lowestLevelSubsidyRuleAmount: 3000,
      remainingOrderableAmount: 0,
      subsidyType: 'full',
    },
    weeklyMealLimits: { fullSubsidyDaysAvailable: 4, fullSubsidyDaysUsed: 1 },
  });
});

// In the first case the order total has no companies at all, in the second the company is there
// but has no figures for the day of the meal. Both must give the same result.
test.each([
  ['no order total', {}],
  [
    'an order total of another day',
    wireOrderTotal({ remaining_orderable_amount: 1 }, { date: '2024-05-07' }),
  ],
])('with %s the subsidy stays as the backend sent it', (_, orderTotal) => {
  const { subsidyAvailable, userSubsidyInformation, weeklyMealLimits } = formatOne({}, { orderTotal });
  expect([subsidyAvailable, userSubsidyInformation.remainingOrderableAmount, weeklyMealLimits]).toEqual([
    {},
    3000,
    null,
  ]);
});

// The empty object spares readers a null check, and the dishes are still listed although nobody
// subsidizes them.
test.each([undefined, null])('a service whose subsidy is %s is not paid by the company', (information) => {
  const { items, userSubsidyInformation } = formatOne({ user_subsidy_information: information });
  expect(userSubsidyInformation).toEqual({});
  expect(items.pantrio).toHaveLength(1);
});

// A null must not wipe out a known amount: 3000 stays, while the 500 next to it is taken over.
test('an amount that is null in the order total stays as the backend sent it', () => {
  const orderTotal = wireOrderTotal({ remaining_orderable_amount: null, subsidy_remaining: 500 });
  expect(formatOne({}, { orderTotal }).userSubsidyInformation).toMatchObject({
    remainingOrderableAmount: 3000,
    subsidyRemaining: 500,
  });
});

test('meal services at a location that is no longer assigned to the user are left out', () => {
  const lost = wireLocationEntry(wireService({ location_id: 99 }));
  expect(format([lost, wireLocationEntry(wireService())]).map(({ locationId }) => locationId)).toEqual([12]);
  // The weekly formatter expects camel case, so the same entry is converted first.
  const week: WeeklyLocationEntry[] = snakeToCamel([lost]);
  expect(formatWeeklyMealServices({ assignedLocations, mealServicesResponse: week }).mealsServices).toEqual(
    [],
  );
});

test('a service that cannot be read is reported, and the others of its day and week are shown', () => {
  // The first two cannot be read because their meals are missing or null. The third has readable
  // meals but no time.
  const odd = [{ meals: null }, { meals: [null] }, { time: null }].map(wireService);
  const entry = wireLocationEntry(...odd, wireService());
  const day = { assignedLocations, companies: [], orderTotal: {}, userOrders: [] };
  // `toMatchObject` compares the length of arrays too, so exactly one service is left, and its
  // location is noted once for each of the three failures.
  const rest = { mealsServices: [{ mealIds: [7] }], unreadableAt: [12, 12, 12] };
  expect(formatMealServices({ ...day, mealServicesResponse: [entry] })).toMatchObject(rest);
  const mealServicesResponse: WeeklyLocationEntry[] = snakeToCamel([entry]);
  expect(formatWeeklyMealServices({ assignedLocations, mealServicesResponse })).toMatchObject(rest);
  expect(notifySentry).toHaveBeenCalledWith(new TypeError('A meal service has no time'));
});

test('a new order total changes only the meal services whose figures differ', () => {
  const dinner = wireService({ meal_type: 'Dinner', meals: [wireMeal({ id: 8 })] });
  // The loaded figures are those of lunch. Dinner has none in either total, which is why its
  // record must stay the same one.
  const loadedTotal = wireOrderTotal({ remaining_orderable_amount: 3000, subsidy_remaining: 3000 });
  const loaded = format([wireLocationEntry(wireService(), dinner)], { orderTotal: loadedTotal });
  const [lunch, sameDinner] = formatMealServicesWithSubsidy({
    assignedLocations,
    mealsServices: loaded,
    orderTotal: wireOrderTotal({ remaining_orderable_amount: 1800 }),
  });
  expect(sameDinner).toBe(loaded[1]);
  expect(lunch?.items).toBe(loaded[0]!.items);
  // `subsidyAvailable` holds the figures of the latest total alone, whereas
  // `userSubsidyInformation` keeps the earlier 3000 for `subsidyRemaining`, which the new total
  // lacks.
  expect(lunch?.subsidyAvailable).toEqual({ remainingOrderableAmount: 1800 });
  expect(lunch?.userSubsidyInformation).toMatchObject({
    remainingOrderableAmount: 1800,
    subsidyRemaining: 3000,
  });
});

test.each([
  ['the free days are taken by others', 'full', { full_subsidy_days_used: 3 }, 'none'],
  ['the company still pays a part', 'partial_dollar', { full_subsidy_days_used: 3 }, 'partial_dollar'],
  ['a free day is left', 'full', { full_subsidy_days_used: 2 }, 'full'],
  ['it is a free day', 'full', { full_subsidy_days_used: 3, remaining_orderable_amount: 500 }, 'full'],
])('who pays a meal after a fresh order total: %s', (_, subsidy_type, figures, expected) => {
  // The service is loaded with a remaining amount of 500. In the first row the fresh total has no
  // such amount, and the old 500 must not keep the meal free.
  const loadedTotal = wireOrderTotal({ remaining_orderable_amount: 500 });
  const service = wireService({ user_subsidy_information: { subsidy_type } });
  const [lunch] = formatMealServicesWithSubsidy({
    assignedLocations,
    mealsServices: format([wireLocationEntry(service)], { orderTotal: loadedTotal }),
    orderTotal: wireOrderTotal({ full_subsidy_days_available: 3, ...figures }),
  });
  expect(lunch?.userSubsidyInformation.subsidyType).toBe(expected);
});

test('a week counts people and orders over the meals of each service', () => {
  const meals = [
    {
      id: 7,
      productType: 'pantrio' as const,
      vendor: { id: 4, name: 'Green Fork' },
      numPeople: 5,
      orderCount: 2,
    },
    { id: 8, productType: 'refectra' as const, vendor: { id: 4, name: 'Green Fork' }, numPeople: 30 },
  ];
  const service = { mealType: 'Lunch', time: '2024-05-06T19:00:00Z', timezone: 'America/Los_Angeles', meals };
  const mealServicesResponse = [{ locationId: 12, mealServices: [service] }];
  // 5 and 30 people make 35. The second meal has no `orderCount`, which counts as 0, so the orders
  // stay at 2.
  expect(formatWeeklyMealServices({ assignedLocations, mealServicesResponse }).mealsServices).toMatchObject([
    {
      companyId: 3,
      hasBothRFAndPT: true,
      isGuest: false,
      mealIds: [7, 8],
      meals: [{ timezone: 'America/Los_Angeles' }, {}],
      numPeople: 35,
      orderCount: 2,
    },
  ]);
});
