import type { MealVendor } from '@/dashboard/state/records';
import { getQuickFilterOptions } from './quickFilterOptions';

const cuisines = { 1: { id: 1, name: 'Thai' }, 2: { id: 2, name: 'Greek' } };

const vendor = (id: number, name: string, fields: Partial<MealVendor> = {}): MealVendor => ({
  id,
  name,
  isFavorite: false,
  targetCuisineTag: 1,
  ...fields,
});

const optionsOf = (vendors: MealVendor[]) =>
  getQuickFilterOptions(
    vendors.map((one) => ({ mealVendors: [one] })),
    cuisines,
  ).filterOptions;

test.each<[what: string, vendors: MealVendor[], labels: string[]]>([
  ['nobody', [], []],
  ['one partner, with nothing to choose', [vendor(1, 'Lantern'), vendor(1, 'Lantern')], ['Lantern', 'Thai']],
  [
    'one partner with two cuisines',
    [vendor(1, 'Lantern'), vendor(1, 'Lantern', { targetCuisineTag: 2 })],
    ['All', 'Lantern', 'Thai', 'Greek'],
  ],
  [
    'partners in any case of letters, one with an unknown cuisine',
    [
      vendor(1, 'Zest', { isFavorite: true }),
      vendor(2, 'eatery', { targetCuisineTag: 9 }),
      vendor(3, 'Basil'),
    ],
    ['All', 'Basil', 'eatery', 'Zest', 'Thai'],
  ],
])('lists the pills for %s', (_what, vendors, labels) => {
  expect(optionsOf(vendors).map(({ label }) => label)).toEqual(labels);
});

test('names the meals only of a partner who serves both a sample and a regular menu', () => {
  const options = optionsOf([
    vendor(1, 'Lantern', { isSample: true, mealName: 'Spring Tasting' }),
    vendor(1, 'Lantern', { mealName: 'Noodles' }),
    vendor(2, 'Olive', { isSample: true, mealName: 'Mezze' }),
  ]);
  expect(options.filter(({ type }) => type === 'cp').map(({ mealName, value }) => [value, mealName])).toEqual(
    [
      ['1-true', 'Spring Tasting'],
      ['1-false', 'Noodles'],
      ['2-true', undefined],
    ],
  );
});
