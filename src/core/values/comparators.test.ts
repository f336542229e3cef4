import {
  byDateString,
  byMealTime,
  byMealType,
  byNameCaseInsensitive,
  byNumber,
  byString,
  byStringCaseInsensitive,
  byStringReverse,
  sortPure,
} from './comparators';

it('sorts a copy', () => {
  const list = Object.freeze([2, 3, 1]);
  expect(sortPure(list, byNumber)).toEqual([3, 2, 1]);
});

it.each([
  [byString, ['apple', 'Apple', 'Zoe'], ['Apple', 'Zoe', 'apple']],
  [byStringCaseInsensitive, ['zoe', 'apple', 'Apple'], ['apple', 'Apple', 'zoe']],
  [byStringReverse, ['a', 'c', 'b'], ['c', 'b', 'a']],
  [
    byMealType,
    ['Other', 'Dessert', 'Brunch', 'Dinner', 'Lunch', 'Breakfast'],
    ['Breakfast', 'Lunch', 'Dinner', 'Brunch', 'Dessert', 'Other'],
  ],
  [
    byDateString,
    ['2024-05-06', 'soon', '2024-05-06T23:00:00-07:00', '2024-05-07T01:00:00Z'],
    ['2024-05-06T23:00:00-07:00', '2024-05-07T01:00:00Z', '2024-05-06', 'soon'],
  ],
])('orders texts by %p', (comparator, texts, sorted) => {
  expect(sortPure(texts, comparator)).toEqual(sorted);
});

it('orders records by what they hold', () => {
  const names = [{ name: 'zoe' }, { name: 'Adam' }, { name: 'bea' }];
  expect(sortPure(names, byNameCaseInsensitive).map((record) => record.name)).toEqual(['Adam', 'bea', 'zoe']);
  const late = { time: '2024-05-06T12:00:00-07:00', timezone: 'America/Los_Angeles' };
  const early = { time: '2024-05-06T13:00:00-04:00', timezone: 'America/New_York' };
  expect(sortPure([late, early], byMealTime)).toEqual([early, late]);
});
