/*
 * Checks how insights filters become queries, how date ranges follow the calendar, and how program
 * answers become figures. The query tables feed filters and allowed keys to the two builders and
 * compare whole strings, so the order and encoding of parameters count too. The date test freezes
 * the clock; the others depend on their literal input alone.
 */
import {
  getApiQueryParamsFromFilters as getConsumptionQuery,
  type ConsumptionFilters,
} from './consumptionFilters';
import { getStaticDateFilterOptions, getStaticKioskRatingsDateFilterOptions } from './filterOptions';
import { getApiQueryParamsFromFilters as getProgramQuery, type InsightsFilters } from './programFilters';
import { formatPricingAndPortionData, formatSummaryData, mapValuesToPercentages } from './programFormatters';

/**
 * Both filters hold the same days, so a difference between their queries comes from the id alone:
 * `nextWeek` is a future option, `custom` isn't.
 */
const past = { id: 'custom', start: '2024-05-01', end: '2024-05-07' };
const future = { ...past, id: 'nextWeek' };
const KEYS = ['start_date', 'end_date', 'company_ids', 'issues', 'meal_types', 'show_non_oss_meals'];

// An empty `company` list vanishes because it yields no pairs, while an empty `issues` list is
// joined to an empty string and stays as `issues=`.
test.each<[string, ConsumptionFilters, string]>([
  [
    'no restriction',
    { company: 'all', mealType: ['all'], date: past },
    'end_date=2024-05-07&start_date=2024-05-01',
  ],
  [
    'lists',
    { company: [3, 4], mealType: ['lunch', 'dinner'] },
    'company_ids=3&company_ids=4&meal_types=lunch%2Cdinner',
  ],
  ['empty lists', { company: [], issues: [] }, 'issues='],
  ['the past', { showNonOssMeals: true }, 'show_non_oss_meals=true'],
  [
    'the future',
    { showNonOssMeals: true, date: future },
    'end_date=2024-05-07&future=1&start_date=2024-05-01',
  ],
])('the consumption query with %s', (_case, filters, query) => {
  expect(getConsumptionQuery(filters, KEYS)).toBe(query);
});

// An empty key list lets all parameters through. With `address_id` as the only key, the range is
// dropped but `future=1` remains.
test.each<[string, InsightsFilters, string[], string]>([
  [
    'no restriction',
    { company: 'all', mealType: ['all'], date: past },
    [],
    'end=2024-05-07&start=2024-05-01',
  ],
  ['the future, whatever the keys', { date: future, location: 12 }, ['address_id'], 'address_id=12&future=1'],
  ['the option "future", which is no range', { date: { id: 'future' } }, [], ''],
])('the program query with %s', (_case, filters, keys, query) => {
  expect(getProgramQuery(filters, keys)).toBe(query);
  expect(getProgramQuery(filters, keys, true)).toBe(`${query}&show_all_locations=true`);
});

test('date ranges keep to months, quarters and weeks from Sunday', () => {
  // Months count from 0, so this is noon on 31 May. April has no 31st, which makes the day a good
  // test of going back one month. The clock must be set before the options are built, as they read
  // today's date.
  jest.useFakeTimers({ now: new Date(2024, 4, 31, 12) });
  const ranges = [...getStaticDateFilterOptions(), ...getStaticKioskRatingsDateFilterOptions()];
  // Both lists have a `pastMonth`; `find` returns the one from the static options, which come
  // first.
  const rangeOf = (name: string) => ranges.find(({ id }) => id === name)?.value;
  expect(rangeOf('pastMonth')).toEqual({ start: '2024-04-01', end: '2024-04-30' });
  expect(rangeOf('currentQuarter')).toEqual({ start: '2024-04-01', end: '2024-06-30' });
  expect(rangeOf('pastQuarter')).toEqual({ start: '2024-01-01', end: '2024-03-31' });
  expect(rangeOf('pastWeek')).toEqual({ start: '2024-05-19', end: '2024-05-25' });
  jest.useRealTimers();
});

test('figures that say nothing are null', () => {
  // A number of meals alone doesn't make a variety; one known cuisine count does, and the missing
  // figure then stays null.
  const nothing = { totalItemsOffered: null, uniqueCuisines: null, totalMeals: 4 };
  expect(formatSummaryData({ results: nothing }).totalVariety).toBeNull();
  expect(formatSummaryData({ results: { ...nothing, uniqueCuisines: 2 } }).totalVariety).toEqual({
    totalItemsOffered: null,
    uniqueCuisines: 2,
    totalMeals: 4,
  });
  // The counts add up to 4, so 1 is 25 percent and 2 is 50.
  expect(mapValuesToPercentages({ sad: 1, neutral: 1, happy: 2 })).toEqual({
    sad: 25,
    neutral: 25,
    happy: 50,
  });
});

test('a price stands under the meal type of its portion', () => {
  const portion = { id: 1, mealType: 'Lunch', tier: 'light', portionMin: 8, portionMax: 10 };
  // `portionTier` holds the id of a portion, not its tier. Id 1 belongs to Lunch, so Dinner gets
  // no price although its portion is "light" as well.
  const price = { tier: 'budget', portionTier: 1, priceMin: 900, priceMax: 1100 };
  const results = {
    portionTiers: [portion, { ...portion, id: 2, mealType: 'Dinner' }],
    priceTiers: [price],
  };
  expect(formatPricingAndPortionData({ results })).toEqual({
    Lunch: {
      portionTiers: { light: { min: 8, max: 10 } },
      pricingTiers: { budget: { light: { min: 900, max: 1100 } } },
    },
    Dinner: { portionTiers: { light: { min: 8, max: 10 } }, pricingTiers: {} },
  });
});
