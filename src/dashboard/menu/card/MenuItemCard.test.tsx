import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';

import { navigationRef } from '@/core/navigation/navigation';
import { timeZoneAwareTime } from '@/core/values/dates';
import { setCalendarFilters, updateOrderLocally } from '@/dashboard/data/calendar/calendarActions';
import { selectCalendarMealServices } from '@/dashboard/data/calendar/calendarSelectors';
import { updateOrderLocally as updateMenuOrder } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { DATE, GET_PROFILE, GET_TOTAL, PATCH_ORDER, POST_ORDER } from '@/dashboard/data/testing/calendar';
import { wireOrderTotal } from '@/dashboard/data/testing/wire';
import { selectItemDetailsModal } from '@/dashboard/state/overlays/itemDetailsSlice';
import { makeDish, makeOrder } from '@/dashboard/state/testing/dishes';
import { wireProfile } from '@/dashboard/state/testing/makers';
import { heldAnswer, serve } from '@/dashboard/state/testing/server';
import { useV3Selector } from '@/dashboard/state/v3State';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { makePages, makeService } from '../testing/pages';
import { MenuItemCard } from './MenuItemCard';

/** Called whenever a card is rendered, and only then. */
const mockDrawn = jest.fn();
jest.mock('./useMenuItemCardState', () => {
  const actual = jest.requireActual('./useMenuItemCardState');
  return {
    useMenuItemCardState: (item: { name: string }, isPantrio: boolean) => {
      mockDrawn(item.name);
      return actual.useMenuItemCardState(item, isPantrio);
    },
  };
});

const drawnCards = () => new Set(mockDrawn.mock.calls.flat());

const dishes = Array.from({ length: 200 }, (_, index) =>
  makeDish({
    id: index + 1,
    name: `Dish ${index + 1}`,
    price: { base: 0, effective: index < 100 ? 1000 : 500, priceWithServiceFees: 0 },
  }),
);

/** Like the calendar: dishes come from the store, whose services change with every order. Only some are rendered. */
const Day = () =>
  useV3Selector(selectCalendarMealServices).flatMap(({ items }) =>
    (items.pantrio ?? [])
      .filter(({ id }) => id % 10 === 0)
      .map((item) => <MenuItemCard isPantrio item={item} key={item.id} />),
  );

function open(view: ReactElement, store: ReturnType<typeof makePages>) {
  store.dispatch(setCalendarFilters({ date: DATE }));
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue(undefined);
  render(<Provider store={store}>{view}</Provider>);
  mockDrawn.mockClear();
  return store;
}

/** Waits until the order is sent, which happens after the new quantity is painted. */
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByLabelText(name));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
};

test('of 200 dishes an order re-renders only its own card, and those that the subsidy no longer covers', async () => {
  const { answer, send } = heldAnswer();
  const remaining = (amount: number) => wireOrderTotal({ remaining_orderable_amount: amount });
  const answers = { [GET_PROFILE]: wireProfile(), [GET_TOTAL]: remaining(1000), [POST_ORDER]: answer };
  serve(answers);
  open(<Day />, makePages({ service: makeService({ items: dishes }) }));
  await press('Order Dish 10');
  expect(screen.getByLabelText('Saving')).toBeVisible();
  await act(async () => send(makeOrder(1, { item: 10 })));
  await waitFor(() => expect(screen.queryByLabelText('Saving')).not.toBeOnTheScreen());
  expect([...drawnCards()]).toEqual(['Dish 10']);

  mockDrawn.mockClear();
  answers[GET_TOTAL] = remaining(500);
  answers[POST_ORDER] = Promise.resolve(makeOrder(1, { id: 91, item: 200 }));
  await press('Order Dish 200');
  // Dishes 1 to 100 cost more than what is left of the subsidy. Dish 10 stays as it is, because it was ordered before.
  expect([...drawnCards()]).toEqual([20, 30, 40, 50, 60, 70, 80, 90, 100, 200].map((id) => `Dish ${id}`));
});

test("the time that is left for ordering follows the clock, and doesn't draw the whole card", () => {
  jest.useFakeTimers({ now: new Date('2024-05-06T15:50:30Z') });
  const deadline = timeZoneAwareTime({ time: '2024-05-06T16:00:00Z', timezone: 'America/Los_Angeles' });
  open(<MenuItemCard isPantrio item={makeDish({ normalLockTime: deadline })} />, makePages());
  expect(screen.getByLabelText('Ordering ends in 0 hours and 9 minutes')).toBeVisible();
  act(() => jest.advanceTimersByTime(5 * 60_000));
  expect(screen.getByLabelText('Ordering ends in 0 hours and 4 minutes')).toBeVisible();
  expect(mockDrawn).not.toHaveBeenCalled();
  jest.useRealTimers();
});

test('a tap opens the dish, but not one on its controls', async () => {
  const store = open(<MenuItemCard isPantrio item={makeDish()} />, makePages());
  const opened = () => selectItemDetailsModal(store.getState()).itemId;
  await press('Add Lentil Bowl to favorites');
  await press('Order Lentil Bowl');
  expect(opened()).toBeNull();
  fireEvent.press(screen.getByText('Green Fork'));
  expect(opened()).toBe(5001);
});

test('two taps on "Order" that a busy phone hands on together order one box', async () => {
  const sent = serve({
    [GET_PROFILE]: wireProfile(),
    [GET_TOTAL]: wireOrderTotal(),
    [POST_ORDER]: makeOrder(1),
  });
  // The subsidy pays for several.
  const item = makeDish({ price: { base: 0, effective: 500, priceWithServiceFees: 0 } });
  open(<MenuItemCard isPantrio item={item} />, makePages({ service: makeService({ items: [item] }) }));
  const order = screen.getByLabelText('Order Lentil Bowl');
  act(() => {
    fireEvent.press(order);
    fireEvent.press(order);
  });
  await waitFor(() => expect(sent.at(-1)?.request).toBe(GET_TOTAL));
  expect(sent[0]).toMatchObject({ body: { quantity: 1 }, request: POST_ORDER });
});

const ORDER = 'Order Lentil Bowl';
const CANCEL = 'Lentil Bowl: 1 ordered, cancel the order';

test.each([
  ['"Order" cancels nothing when a load has just shown that the dish was ordered', 0, 1, CANCEL, ORDER],
  ['the bin orders nothing when a load has just shown that the dish was cancelled', 1, 0, ORDER, CANCEL],
])('a tap on %s elsewhere', async (_, before, after, shown, next) => {
  const orders = (quantity: number) => (quantity > 0 ? [makeOrder(quantity)] : []);
  serve({ [GET_PROFILE]: wireProfile(), [GET_TOTAL]: wireOrderTotal(), [POST_ORDER]: makeOrder(1) });
  const now = jest.spyOn(performance, 'now').mockReturnValue(10_000);
  const store = open(<MenuItemCard isPantrio item={makeDish()} />, makePages({ orders: orders(before) }));
  act(() => void store.dispatch(updateOrderLocally({ item: null, orders: orders(after) })));
  now.mockReturnValue(10_500);
  await press(shown);
  expect(screen.getByLabelText(shown)).toBeVisible();
  now.mockReturnValue(10_700);
  await press(shown);
  expect(screen.getByLabelText(next)).toBeVisible();
  now.mockRestore();
});

test('a box too many can be given back at once', async () => {
  const orders = [makeOrder(2), makeOrder(1)];
  const sent = serve({
    [GET_PROFILE]: wireProfile(),
    [GET_TOTAL]: wireOrderTotal(),
    [POST_ORDER]: makeOrder(1),
    [PATCH_ORDER]: () => orders.shift(),
  });
  const now = jest.spyOn(performance, 'now').mockReturnValue(10_000);
  const item = makeDish({ price: { base: 0, effective: 500, priceWithServiceFees: 0 } });
  open(<MenuItemCard isPantrio item={item} />, makePages({ service: makeService({ items: [item] }) }));
  await press(ORDER);
  await press('Lentil Bowl: 1 ordered, add one more');
  await press('Lentil Bowl: 2 ordered, remove one');
  now.mockRestore();
  const changes = sent.filter(({ request }) => request === PATCH_ORDER);
  expect(changes).toMatchObject([{ body: { quantity: 2 } }, { body: { quantity: 1 } }]);
});

test.each([
  ['', 3],
  [', and leaves one without a name', 4],
])('each row renames or removes its own box%s', async (_, quantity) => {
  const order = makeOrder(quantity, { names: ['Ann', 'Bo', 'Cy'] });
  const sent = serve({ [GET_PROFILE]: wireProfile(), [GET_TOTAL]: wireOrderTotal(), [PATCH_ORDER]: order });
  open(<MenuItemCard isPantrio item={makeDish()} />, makePages({ orders: [order] }));
  await press(/^Names on the boxes of Lentil Bowl:/);
  expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled();
  await press('Delete box 2');
  // An iPhone's keyboard would hide the last boxes.
  const list = within(screen.UNSAFE_getByType(FieldScrollView));
  fireEvent.changeText(list.getByLabelText('Name on box 2'), ' Cleo ');
  await press('Save');
  expect(sent[0]).toMatchObject({
    body: { names: ['Ann', ' Cleo '], old_quantity: quantity, quantity: quantity - 1 },
    request: PATCH_ORDER,
  });
});

test('a box ordered in the whole menu is not cancelled by names that were opened before', async () => {
  const order = makeOrder(1, { names: ['Ann'] });
  const sent = serve({ [GET_PROFILE]: wireProfile(), [GET_TOTAL]: wireOrderTotal(), [PATCH_ORDER]: order });
  const store = open(<MenuItemCard isPantrio item={makeDish()} />, makePages({ orders: [order] }));
  const showInMenu = (item: { id: number; mealId: number } | null) =>
    act(() => void store.dispatch(updateMenuOrder({ item, orders: [] })));
  showInMenu({ id: 812, mealId: 7 });
  await press(/^Names on the boxes of Lentil Bowl:/);
  fireEvent.changeText(screen.getByLabelText('Name on box 1'), 'Bo');
  expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled();

  const orders = [makeOrder(2, { names: ['Ann', 'Ann'] })];
  act(() => void store.dispatch(updateOrderLocally({ item: null, orders })));
  showInMenu(null);
  await press('Save');
  expect(sent[0]).toMatchObject({ body: { names: ['Bo', 'Ann'], quantity: 2 }, request: PATCH_ORDER });
});

test('new names wait until the order of another dish is saved', async () => {
  const { answer, send } = heldAnswer();
  serve({ [GET_PROFILE]: wireProfile(), [GET_TOTAL]: wireOrderTotal(), [POST_ORDER]: answer });
  const service = makeService({ items: dishes.slice(0, 20) });
  open(<Day />, makePages({ orders: [makeOrder(1, { item: 10 })], service }));
  await press('Order Dish 20');
  await press(/^Names on the boxes of Dish 10:/);
  fireEvent.changeText(screen.getByLabelText('Name on box 1'), 'Bo');
  expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled();
  await act(async () => send(makeOrder(1, { id: 91, item: 20 })));
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save' })).toBeEnabled());
  expect(screen.getByLabelText('Name on box 1')).toHaveDisplayValue('Bo');
});

test.each([
  ['is on its way', { id: 1, mealId: 7 }, 0.5],
  ['has come', null, 1],
])('when an order on the meal details page %s, only usable buttons look usable', (_, item, opacity) => {
  const service = makeService({ items: dishes.slice(0, 20) });
  const store = makePages({ orders: [makeOrder(1, { item: 10 })], service });
  store.dispatch(updateMenuOrder({ item, orders: [] }));
  open(<Day />, store);
  for (const name of ['Dish 10: 1 ordered, add one more', 'Order Dish 20']) {
    const button = screen.getByRole('button', { disabled: item !== null, name });
    expect(button).toHaveStyle({ opacity });
  }
});

test('a screen reader hears the price before the crossed-out one', () => {
  const service = makeService({ subsidy: { subsidyPct: 70, subsidyType: 'partial_percentage' } });
  open(<MenuItemCard isPantrio item={makeDish()} />, makePages({ service }));
  expect(screen.getByText('$13.50 $4.05')).toHaveAccessibleName('$4.05, regular price $13.50');
});

test('shows fewer dietary marks beside the names on the boxes, and counts only tags with a mark', () => {
  const VEGETARIAN = 373;
  const item = makeDish({ displayDietaryTags: [VEGETARIAN, 361, 363, 365, 366, 369, 371, 372, 374] });
  const card = <MenuItemCard isPantrio item={item} />;
  const store = open(card, makePages());
  screen.getByText('+1');
  act(() => void store.dispatch(updateOrderLocally({ item: null, orders: [makeOrder(1)] })));
  screen.getByText('+4');
});
