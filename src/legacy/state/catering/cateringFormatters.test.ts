import { makeCateringDish, makeCateringMeal } from '../testing/cateringMeals';
import { formatMealDetail, formatMeals } from './cateringFormatters';

// 19:00 on Tuesday in Los Angeles, when it is already Wednesday in UTC.
beforeEach(() => jest.useFakeTimers({ now: new Date('2026-03-11T02:00:00Z') }));

const at = (id: number, day: string, hour: string, status: string) =>
  makeCateringMeal(id, { time: `2026-03-${day}T${hour}:00:00-07:00`, status });

test.each([
  [
    'the latest delivered today',
    [at(2, '10', '18', 'Delivered'), at(1, '10', '12', 'Delivered'), at(3, '11', '08', 'Locked')],
    [2],
  ],
  [
    'else the next to come',
    [at(3, '11', '08', 'Locked'), at(2, '10', '20', 'In progress'), at(1, '09', '12', 'Delivered')],
    [2],
  ],
  [
    'else the latest delivered before',
    [at(1, '08', '12', 'Delivered'), at(2, '09', '12', 'Delivered'), at(3, '09', '18', 'Locked')],
    [2],
  ],
  ['else none', [at(1, '09', '12', 'Locked')], []],
  ['none of no meals', [], []],
])('the focused meal is %s', (_, meals, expected) => {
  const formatted = formatMeals(meals);
  expect(formatted.filter(({ focused }) => focused).map(({ id }) => id)).toEqual(expected);
  expect(formatted.map(({ id }) => id)).toEqual(meals.map(({ id }) => id));
});

test('dishes are sorted by name in any case, then heaviest first', () => {
  const items = [
    makeCateringDish(1, 'banana'),
    makeCateringDish(2, 'apple'),
    makeCateringDish(3, 'Apple', { total_oz: 12 }),
  ];
  expect(formatMealDetail(makeCateringMeal(1, { items })).items.map(({ name }) => name)).toEqual([
    'Apple',
    'apple',
    'banana',
  ]);
});

test.each([
  [87, { score: 87 }],
  [0, 0],
  [{ score: 60 }, { score: 60 }],
])('the score %j becomes %j', (savorix, expected) => {
  expect(formatMealDetail({ ...makeCateringMeal(1), savorix }).savorix).toEqual(expected);
});
