/*
 * Checks how meals are grouped into office days and which meal a find-my-order link opens, with
 * small made-up meals.
 */
import { makeCateringMeal } from '../../state/testing/cateringMeals';
import { findUnambiguousMeal, groupMealsByDay } from './cateringDays';

const meal = (id: number, hour: string, meal_type: string, partner: number, day = '10') => ({
  ...makeCateringMeal(id, {
    time: `2026-03-${day}T${hour}:00:00-07:00`,
    meal_type,
    vendor: { id: partner, name: '' },
  }),
  focused: false,
});

test("meals are grouped by the office's day, earliest first", () => {
  // The dinner at 23:00-07:00 is 06:00 on 11 March in UTC, so grouping by the UTC date would put
  // it on the wrong day.
  const days = groupMealsByDay([
    meal(3, '08', 'Breakfast', 1, '11'),
    meal(2, '23', 'Dinner', 1),
    meal(1, '12', 'Lunch', 1),
  ]);
  expect(days.map(({ date, meals }) => [date, meals.map(({ id }) => id)])).toEqual([
    ['2026-03-10', [1, 2]],
    ['2026-03-11', [3]],
  ]);
});

// In the first case the later lunch is listed first, so the answer also depends on sorting by
// time. In the second, partners 1 and 2 rule out both lunches, which leaves dinner.
test.each([
  ['the first of one partner', [meal(2, '13', 'Lunch', 1), meal(1, '12', 'Lunch', 1)], 1],
  [
    'the next type when two partners cook lunch',
    [meal(1, '12', 'Lunch', 1), meal(2, '12', 'Lunch', 2), meal(3, '18', 'Dinner', 1)],
    3,
  ],
  [
    'none when two partners cook the only type',
    [meal(1, '12', 'Lunch', 1), meal(2, '12', 'Lunch', 2)],
    undefined,
  ],
  ['none of another day', [meal(1, '12', 'Lunch', 1, '11')], undefined],
])('a find-my-order link opens %s', (_, meals, expected) => {
  expect(findUnambiguousMeal(groupMealsByDay(meals), '2026-03-10')?.id).toBe(expected);
});
