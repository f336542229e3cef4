import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { updateOrderLocally, updateSubsidyRemainingAmount } from '@/dashboard/data/calendar/calendarActions';
import { setCommonFilters } from '@/dashboard/data/calendar/commonFiltersSlice';
import type { MenuItem, UserOrder } from '@/dashboard/state/records';
import { makeDish, makeOrder } from '@/dashboard/state/testing/dishes';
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

function open(
  menu: MenuItem[],
  { itemId, mealId }: MenuItem,
  { allergen = [] as number[], orders = [] as UserOrder[] } = {},
) {
  const toService = (dishes: MenuItem[]) => makeService({ items: dishes, mealIds: [6, 7] });
  const store = makePages({ orders, service: toService(menu) });
  store.dispatch(setCommonFilters({ allergen }));
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  const initialProps = { isPantrio: true, itemId, mealId };
  const { result } = renderHook(useItemDetailsModalState, { initialProps, wrapper });
  return {
    cancelOrders: () => act(() => void store.dispatch(updateOrderLocally({ item: null, orders: [] }))),
    load: (dishes: MenuItem[]) => {
      const services = [{ ...toService(dishes), deliveryStatus: {} }];
      act(() => void store.dispatch(updateSubsidyRemainingAmount(services)));
    },
    result,
  };
}

test('a dish on two menus opens in the tapped one', () => {
  // A line without an id of its own is named by its dish and its place in the menu.
  const onMenu = (mealId: number) => makeDish({ itemId: '812-0', mealId });
  const { filteredItems, index } = open([onMenu(6), onMenu(7)], onMenu(7)).result.current;
  expect(filteredItems[index]?.mealId).toBe(7);
});

test('a menu that closes meanwhile leaves the open dish where it is', () => {
  const [curry, soup] = [makeDish({ itemId: 1, name: 'Curry' }), makeDish({ itemId: 2, name: 'Soup' })];
  const { load, result } = open([curry, soup], curry);
  load([
    { ...curry, isLocked: true },
    { ...soup, isLocked: true, place: -1 },
    makeDish({ itemId: 3, name: 'Bun' }),
  ]);
  expect(result.current.filteredItems.map(({ name }) => name)).toEqual(['Curry', 'Soup', 'Bun']);
});

test('a cancelled dish stays open when a filter hides it on the page', () => {
  const NUTS = 201;
  const dish = (id: number, name: string, tags: number[] = []) => makeDish({ id, itemId: id, name, tags });
  const stew = dish(1, 'Nut stew', [NUTS]);
  const { cancelOrders, result } = open([stew, dish(2, 'Nut bar', [NUTS]), dish(3, 'Soup')], stew, {
    allergen: [NUTS],
    orders: [makeOrder(1, { item: 1 })],
  });
  cancelOrders();
  expect(result.current.filteredItems.map(({ name }) => name)).toEqual(['Nut stew', 'Soup']);
});
