import type { MenuItem } from '@/dashboard/state/records';
import { makeDish } from '@/dashboard/state/testing/dishes';
import { arrangeLikeMealDetails } from './useItemDetailsModalState';

const [ENTREE, SIDE] = [[15], []];
const dish = (name: string, mealId: number, tags: number[]): MenuItem => makeDish({ mealId, name, tags });
const items = [
  dish('Naan', 7, SIDE),
  dish('Curry', 7, ENTREE),
  dish('Edamame', 8, SIDE),
  dish('Bento', 8, ENTREE),
];

test.each([
  ['before the meal, entrees of all restaurants first', false, 'All', 'Bento, Curry, Edamame, Naan'],
  ['after it, one restaurant after the other', true, 'All', 'Curry, Naan, Bento, Edamame'],
  ['one chosen restaurant', false, 8, 'Bento, Edamame'],
  ['one that a link has chosen', true, '8', 'Bento, Edamame'],
])('%s', (_, isAfterDelivery, selectedMeal, names) => {
  const arranged = arrangeLikeMealDetails(items, { isAfterDelivery, selectedMeal });
  expect(arranged.map(({ name }) => name).join(', ')).toBe(names);
});
