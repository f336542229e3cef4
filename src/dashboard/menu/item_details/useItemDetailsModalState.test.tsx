import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import type { MenuItem } from '@/dashboard/state/records';
import { makeDish } from '@/dashboard/state/testing/dishes';
import { makePages, makeService } from '../testing/pages';
import { arrangeLikeMealDetails, useItemDetailsModalState } from './useItemDetailsModalState';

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

test('a dish on two menus opens in the tapped one', () => {
  // A line without an id of its own is named by its dish and its place in the menu.
  const onMenu = (mealId: number) => makeDish({ itemId: '812-0', mealId });
  const store = makePages({ service: makeService({ items: [onMenu(6), onMenu(7)], mealIds: [6, 7] }) });
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  const tapped = { isPantrio: true, itemId: '812-0', mealId: 7 };
  const { result } = renderHook(useItemDetailsModalState, { initialProps: tapped, wrapper });
  const { filteredItems, index } = result.current;
  expect(filteredItems[index]?.mealId).toBe(7);
});
