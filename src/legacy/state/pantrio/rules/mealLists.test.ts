/*
 * Checks the grouping of meals into past, today and future, the numbering of alternatives, and the
 * calendar filters. The last two share four meals, and one table checks both which meals a filter
 * keeps and whether it counts as active.
 */
import { makePantrioMeal } from '../../testing/pantrioMakers';
import type { CalendarFilters } from '../pantrioRecords';
import {
  addOptionNumberToMeals,
  areFiltersActive,
  categorizeMealsByDate,
  filterMeals,
  getFiltersFromQuery,
} from './mealLists';

// Only the first test replaces the clock, and the real one must be back for the others.
afterEach(() => jest.useRealTimers());

test("today is the date in the meals' time zone, although it is already tomorrow in UTC", () => {
  // 18:00 on the 10th at UTC-7 is 01:00 on the 11th in UTC, so grouping by UTC dates would move
  // the 10th's morning meal to the past.
  jest.useFakeTimers({ now: Date.parse('2026-03-10T18:00:00-07:00') });
  const [yesterday, morning, night, tomorrow] = ['09T23:30', '10T08:00', '10T23:30', '11T00:30'].map(
    (time) => ({
      time: `2026-03-${time}:00-07:00`,
    }),
  );
  // The input is out of order, so the expected groups also prove that each one is sorted by time.
  const meals = [tomorrow!, night!, yesterday!, morning!];
  expect(categorizeMealsByDate({ meals, timezone: 'America/Los_Angeles' })).toEqual({
    pastMeals: [yesterday],
    todayMeals: [morning, night],
    futureMeals: [tomorrow],
  });
});

const vendorOf = (tags: number[]) => ({ id: 1, name: 'Lotus Kitchen', tags });
/**
 * The meals 9 and 3 share a day and a meal type. The larger id is listed first, so numbering by id
 * would give a different result.
 */
const meals = [
  makePantrioMeal({ id: 9, vendor: vendorOf([3, 5, 9]) }),
  makePantrioMeal({ id: 2, mealType: 'Dinner', vendor: vendorOf([3]) }),
  makePantrioMeal({ id: 3 }),
  makePantrioMeal({ id: 4, mealDate: '2026-03-12' }),
];

test('meals that share a day and a meal type are numbered as they are listed', () => {
  expect(addOptionNumberToMeals(meals).map(({ optionNumber }) => optionNumber)).toEqual([1, null, 2, null]);
});

test.each<[Partial<CalendarFilters>, number[]]>([
  [{ onlyWeeksWithMeals: false }, [9, 2, 3, 4]],
  [{ mealTypes: ['Dinner', 'Breakfast'] }, [2]],
  [{ cuisineTagIds: [3, 5] }, [9]],
  [getFiltersFromQuery({ incompleteOrdersOnly: '' }), [2, 4]],
  [{ onlyMealsWithoutOrders: true, mealTypes: ['Lunch'] }, [4]],
])('the filter %j keeps the meals %j', (chosen, ids) => {
  const filters = {
    cuisineTagIds: [],
    mealTypes: [],
    onlyMealsWithoutOrders: false,
    onlyWeeksWithMeals: true,
    ...chosen,
  };
  // The 12th has no entry, and a day without one counts as having no order. That is why meal 4
  // passes the filter for meals without orders.
  const mealServicesOrders = {
    '2026-03-11': [
      { mealType: 'Lunch', hasOrder: true },
      { mealType: 'Dinner', hasOrder: false },
    ],
  };
  expect(filterMeals({ filters, meals, mealServicesOrders }).map(({ id }) => id)).toEqual(ids);
  // A filter counts as active exactly when it removes a meal here. Turning off onlyWeeksWithMeals
  // removes none, so the first row expects false.
  expect(areFiltersActive(filters)).toBe(ids.length < meals.length);
});
