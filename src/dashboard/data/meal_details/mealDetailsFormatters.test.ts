import { snakeToCamel } from '@/core/values/keyCase';
import { makeLocation, makeOrder } from '@/dashboard/state/testing/dishes';
import { makeCompany } from '@/dashboard/state/testing/makers';
import { wireDish, wireLocationEntry, wireMeal, wireService } from '../testing/wire';
import {
  formatMealDetailsMealServiceWithSubsidy,
  formatMealServiceForMealDetailsPage,
  type MealDetailsMealService,
} from './mealDetailsFormatters';

type Options = Partial<Parameters<typeof formatMealServiceForMealDetailsPage>[0]>;

function format(meals: object[], options: Options = {}): MealDetailsMealService {
  const service = formatMealServiceForMealDetailsPage({
    companies: [makeCompany()],
    location: makeLocation(),
    mealServicesResponse: snakeToCamel([wireLocationEntry(wireService({ meals }))]),
    orderTotal: {},
    userOrders: [],
    ...options,
  });
  if (!service) throw new Error('The answer holds a service.');
  return service;
}

const buffet = (fields: object = {}) =>
  wireMeal({ id: 8, product_type: 'refectra', portioning: {}, ...fields });

test('a service holds its meals, and their dishes once more by product type', () => {
  const service = format([wireMeal({ vendor_favorite_id: 5 }), buffet()], { userOrders: [makeOrder(1)] });
  expect(service).toMatchObject({
    hasBothRFAndPT: true,
    locationId: 12,
    mealIds: [7, 8],
    mealVendors: [{ id: 4, isFavorite: true }, { isFavorite: false }],
    numPeople: 40,
    portioningMap: { 8: {} },
  });
  expect(service.meals[0]).toMatchObject({ isOpenForLastMinOrders: false, vendor: { vendorFavoriteId: 5 } });
  expect(service.meals[0]!.items.pantrio).toEqual(service.items.pantrio);
  const { pantrio = [], refectra = [] } = service.items;
  expect([...pantrio, ...refectra]).toMatchObject([
    { id: 812, isAvailableWhenFetched: true, isOrderedWhenFetched: true, mealId: 7 },
    { isAvailableWhenFetched: true, isOrderedWhenFetched: false, mealId: 8 },
  ]);
});

test.each([
  ['all meals have come', ['Delivered', 'Delivered'], [wireDish()], true],
  ['one is on its way', ['Delivered', 'In Transit'], [wireDish()], false],
  ['there are no dishes', ['In Transit', 'In Transit'], [], true],
])('delivered when %s', (_, statuses, items, expected) => {
  const meals = statuses.map((dashboard_status) => wireMeal({ dashboard_status, items }));
  expect(format(meals).isDelivered).toBe(expected);
});

test('a refresh keeps the scores that the page has shown, zeros too', () => {
  const dishes = [1, 2, 3].map((id) => wireDish({ menu_item_id: id, recommendation_score: 9 }));
  const shown = { entree: { 1: 7, 2: 0 }, sides: {} };
  const { items, recommendationMap } = format([wireMeal({ items: dishes })], {
    paramRecommendationScore: shown,
  });
  expect(items.pantrio?.map(({ recommendationScore }) => recommendationScore)).toEqual([7, 0, 9]);
  expect(recommendationMap.entree).toEqual({ 1: 7, 2: 0, 3: 9 });
});

test('a new order total moves the subsidy; a figure that it lacks keeps its value', () => {
  const orderTotal = { remaining_orderable_amount: 500, subsidy_remaining: 500, full_subsidy_days_used: 1 };
  const service = format([wireMeal()], { orderTotal });
  expect(service).toMatchObject({
    subsidyAvailable: { remainingOrderableAmount: 500, subsidyRemaining: 500 },
    userSubsidyInformation: { remainingOrderableAmount: 500, subsidyType: 'full' },
    weeklyMealLimits: { fullSubsidyDaysUsed: 1 },
  });
  const later = formatMealDetailsMealServiceWithSubsidy(service, { remaining_orderable_amount: 0 });
  expect(later.subsidyAvailable).toEqual({ remainingOrderableAmount: 0 });
  expect(later.userSubsidyInformation).toMatchObject({ remainingOrderableAmount: 0, subsidyRemaining: 500 });
  expect([later.weeklyMealLimits, later.items]).toEqual([null, service.items]);
});
