import { camel_to_snake, snakeToCamel } from './keyCase';

test.each([
  ['meal_type', 'mealType'],
  ['dash3_view_menu_by', 'dash3ViewMenuBy'],
  ['Happy Hour', 'happyHour'],
  ['2024-05-06', '20240506'],
  ['HTMLText', 'htmlText'],
  ['the_2nd_box', 'the2ndBox'],
])('the key "%s" becomes "%s"', (wire, camel) => {
  expect(snakeToCamel({ [wire]: 1 })).toEqual({ [camel]: 1 });
});

test.each([
  ['locationId', 'location_id'],
  ['dash3ViewMenuBy', 'dash_3_view_menu_by'],
])('the key "%s" becomes "%s" on the wire', (camel, wire) => {
  expect(camel_to_snake({ [camel]: 1 })).toEqual({ [wire]: 1 });
});

test('records inside lists are converted; other values stay the same value', () => {
  const date = new Date(0);
  const converted = snakeToCamel<{ mealItems: { lockTime: Date }[][] }>({
    meal_items: [[{ lock_time: date }]],
  });
  expect(converted.mealItems[0]![0]!.lockTime).toBe(date);
});
