/*
 * Sorts small lists with the comparators and compares the result with the expected order. The
 * lists start in another order than the expected one, so a comparator that told nothing apart
 * would leave them as they are and fail.
 */
import { makeOrder } from '../testing/dishes';
import {
  sortByCaseInsensitiveString,
  sortByDateStrings,
  sortByName,
  sortDietaryTagsByMajorDietariesAndAlphabetically,
  sortMealServicesForLocations,
  sortMealsByOrderCountAndByCpLabel,
} from './comparators';

test('neither case nor accents count, and a missing text goes first', () => {
  // The texts differ at index 0, where é has no rank, so the collator decides and finds them
  // equal.
  expect(sortByCaseInsensitiveString('Ecole', 'école')).toBe(0);
  expect([{ name: 'b' }, { name: 'A' }, { name: null }].sort(sortByName)).toEqual([
    { name: null },
    { name: 'A' },
    { name: 'b' },
  ]);
});

test('names go in the order of the collator', () => {
  // The character codes 32 to 126. Each character then stands alone, between two letters and at
  // the end of a name, so it is also compared with the end of a shorter text.
  const characters = Array.from({ length: 95 }, (_, index) => String.fromCharCode(32 + index));
  const names = [
    ...characters.flatMap((one) => [one, `a${one}b`, `a${one}`]),
    'Ørsted',
    'zest',
    'éclair',
    'Eclair',
  ];
  const sorted = [...names].sort(new Intl.Collator('en', { sensitivity: 'base' }).compare);
  // Both sorts start from the same list. Ties such as "A" and "a", or "éclair" and "Eclair", keep
  // their order because sorting is stable, so the results can be compared name by name.
  expect([...names].sort(sortByCaseInsensitiveString)).toEqual(sorted);
});

test('meal services go by the course of the day, then by time; a type without a rank goes first', () => {
  const service = (mealType: string, time = '2024-05-06T19:00:00Z') => ({ mealType, time });
  const sorted = [
    service('Brunch'),
    service('Breakfast'),
    service('Lunch', '2024-05-06T18:00:00Z'),
    service('Lunch'),
    service('Dinner'),
    service('Happy Hour'),
  ];
  // A type that the order lacks gets the index -1, which puts it before rank 0. The two lunches
  // tie on type, so 18:00 goes before 19:00.
  expect([...sorted].reverse().sort(sortMealServicesForLocations)).toEqual(sorted);
});

test('the meals from which the user ordered most go first, the others by partner', () => {
  const meals = [
    { id: 1, vendor: { name: 'taco Town' } },
    { id: 2, vendor: { name: 'Green Fork' } },
    { id: 3, vendor: { name: 'Zest' } },
  ];
  // By name Zest would come last, so only this order can bring meal 3 to the front.
  const lines = [makeOrder(2, { meal: 3 })];
  meals.sort((a, b) => sortMealsByOrderCountAndByCpLabel(a, b, lines));
  expect(meals.map(({ id }) => id)).toEqual([3, 2, 1]);
});

test('major diets go first, by name within their group', () => {
  // By name alone Halal would stand between the other two.
  const tags = [
    { id: 361, name: 'Halal' },
    { id: 365, name: 'Vegan' },
    { id: 379, name: 'Dairy Free' },
  ];
  tags.sort(sortDietaryTagsByMajorDietariesAndAlphabetically);
  expect(tags.map(({ name }) => name)).toEqual(['Dairy Free', 'Vegan', 'Halal']);
});

test('the newest date goes first, whatever zone it is written in', () => {
  // 23:30 at -07:00 is 06:30 UTC on 7 May, one minute before the second date.
  const dates = ['2024-05-06T23:30:00-07:00', '2024-05-07T06:31:00Z'];
  expect(dates.sort(sortByDateStrings)[0]).toBe('2024-05-07T06:31:00Z');
});
