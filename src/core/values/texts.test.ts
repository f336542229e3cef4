import {
  capitalize,
  getHumanReadableList,
  getPluralText,
  human_readable,
  pathname_to_app_name,
  snakeToTitle,
  to_snake,
} from './texts';

it.each([1, 0, 2, 1.5, '1'])('chooses the word for %p items', (count) => {
  expect(getPluralText(count, 'Items', 'Item')).toBe(count === 1 ? 'Item' : 'Items');
});

it.each([
  [snakeToTitle, 'meal_type', 'Meal Type'],
  [capitalize, 'happyHOUR menu', 'Happy Hour Menu'],
  [human_readable, 'mealType_of day', 'meal Type of day'],
  [to_snake, 'Happy Hour', 'happy_hour'],
  [pathname_to_app_name, '/dashboard/pantrio/12', 'dashboard'],
])('%p turns "%s" into "%s"', (change, text, changed) => {
  expect(change(text)).toBe(changed);
});

it('lists names as they are spoken', () => {
  expect([['a'], ['a', 'b'], ['a', 'b', 'c']].map(getHumanReadableList)).toEqual([
    'a',
    'a and b',
    'a, b and c',
  ]);
});
