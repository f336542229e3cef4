import {
  categorize_meal_items,
  categorizeMealItemsByBaseItemAndWeight,
  categorizeMealItemsToArray,
  get_delivery_destination_datetime,
  get_meal_item_category,
  get_portioning_breakdown,
  shorten_meal_name,
} from './menuItemKinds';

const dish = (id: number, base_id: number, total_oz: number, tags: number[] = []) => ({
  id,
  base_id,
  total_oz,
  tags,
});
const ids = (items: { id: number }[]) => items.map((item) => item.id);

it.each([
  [[15, 22], 'entree'],
  [[22], 'side'],
  [[31, 577], 'other'],
])('takes a dish with the tags %j for: %s', (tags, category) => {
  expect(get_meal_item_category({ tags })).toBe(category);
});

it('keeps the portions of a dish together, the heaviest first', () => {
  const items = [dish(1, 9, 8), dish(2, 5, 10), dish(3, 7, 8), dish(4, 5, 5), dish(5, 5, 7), dish(6, 5, 7)];
  expect(ids(categorizeMealItemsByBaseItemAndWeight(items))).toEqual([2, 5, 6, 4, 3, 1]);
});

it('sorts a menu into entrees, sides and the rest', () => {
  const menu = [dish(1, 1, 4), dish(2, 2, 6, [22]), dish(3, 3, 9, [15]), dish(4, 4, 12, [15])];
  expect(ids(categorizeMealItemsToArray(menu))).toEqual([4, 3, 2, 1]);
  expect(get_portioning_breakdown(menu)).toEqual({ entrees: 21, sides: 6, other: 4 });
  expect(categorize_meal_items(null)).toEqual({ entrees: [], sides: [], other: [] });
});

it('shortens only names that are too long', () => {
  expect(shorten_meal_name('x'.repeat(25))).toHaveLength(25);
  expect(shorten_meal_name('x'.repeat(26))).toBe(`${'x'.repeat(25)}...`);
});

it('tells the delivery by the clock of the location', () => {
  const meal = { time: '2024-01-09T01:05:00Z', timezone: { time_zone: 'America/Los_Angeles' } };
  expect(get_delivery_destination_datetime(meal)).toEqual({
    month: 'January',
    day_of_month: '8',
    day_of_week_full: 'Monday',
    day_of_week_short: 'Mon',
    time: '5:05pm',
  });
});
