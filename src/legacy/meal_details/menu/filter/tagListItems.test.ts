import { filterMealItems } from '../../../state/pantrio/rules/mealItems';
import { getTagListItems } from './tagListItems';

const [peanut, soy] = [
  { id: 40, name: 'Peanut' },
  { id: 41, name: 'Soy' },
];
const [vegan, halal] = [
  { id: 50, name: 'Vegan' },
  { id: 51, name: 'Halal' },
];
const known = { allergen: { 40: peanut, 41: soy }, cuisine: {}, dietary: { 50: vegan, 51: halal } };
const allItems = [{ tags: [15, 40, 50] }, { tags: [15] }, { tags: [22, 40] }];

const ordinary = {
  allergens: [] as number[],
  diets: [] as number[],
  metatags: known as Parameters<typeof getTagListItems>[0]['metatags'],
  profile: [] as { category?: number; id: number }[],
};

test.each<[string, Partial<typeof ordinary>, string[], string[]]>([
  ["the meal's tags", {}, ['Peanut (1)'], ['Vegan (1)']],
  ['what a chosen allergen leaves', { allergens: [40] }, ['Peanut (1)'], ['Vegan (0)']],
  [
    "the profile's tags",
    { profile: [soy, halal, { id: 99 }] },
    ['Peanut (1)', 'Soy (3)'],
    ['Halal (0)', 'Vegan (1)'],
  ],
  [
    'tags kept from another meal',
    { allergens: [41], diets: [51] },
    ['Peanut (0)', 'Soy (0)'],
    ['Halal (0)', 'Vegan (0)'],
  ],
  [
    'the profile alone when the dictionaries are missing',
    {
      allergens: [40],
      metatags: { allergen: {}, cuisine: {}, dietary: {} },
      profile: [{ ...peanut, category: 13 }],
    },
    ['Peanut (1)'],
    [],
  ],
])('the filter lists and counts %s', (_what, changes, allergenTexts, dietTexts) => {
  const { allergens, diets, ...rest } = { ...ordinary, ...changes };
  const activeFilters = { allergenTagIds: allergens, dietaryRestrictionTagIds: diets };
  const filteredMealItems = filterMealItems({ filters: activeFilters, mealItems: allItems });
  const entries = getTagListItems({ ...rest, activeFilters, allItems, filteredMealItems });
  expect(entries.allergenListItems.map(({ text }) => text)).toEqual(allergenTexts);
  expect(entries.dietaryRestrictionListItems.map(({ text }) => text)).toEqual(dietTexts);
});
