import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { calendarPage, mealDetailsPage } from '@/dashboard/common/dishPage';
import { selectCalendarMealServices } from '@/dashboard/data/calendar/calendarSelectors';
import { loadMealDetails } from '@/dashboard/data/meal_details/mealDetailsLoading';
import { DELETE_ORDER, PATCH_ORDER, POST_ORDER } from '@/dashboard/data/testing/calendar';
import { GET_SERVICE_TOTAL, LUNCH } from '@/dashboard/data/testing/mealDetails';
import { createOrUpdateItemOrder } from '@/dashboard/menu/ordering/placeItemOrder';
import { makePages, makeService } from '@/dashboard/menu/testing/pages';
import { ENTREE_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import type { MealService, UserOrder } from '@/dashboard/state/records';
import type { QuickFilter } from '@/dashboard/state/rules/quickFilter';
import { makeDish, makeOrder } from '@/dashboard/state/testing/dishes';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { setCalendarFilter } from '@/dashboard/state/user/calendarActions';
import { MealServiceCard } from './MealServiceCard';

test('a card keeps its filter for sides while it is off the screen', () => {
  const items = [
    makeDish({ id: 1, name: 'Lentil Bowl', tags: [ENTREE_TAG_ID] }),
    makeDish({ id: 2, name: 'Flatbread', tags: [] }),
  ];
  const store = makePages({ service: makeService({ items }) });
  const mealService = selectCalendarMealServices(store.getState())[0]!;
  const draw = (isVisibleOnScreen: boolean) => (
    <Provider store={store}>
      <MealServiceCard isVisibleOnScreen={isVisibleOnScreen} mealService={mealService} />
    </Provider>
  );
  const { rerender } = render(draw(true));
  fireEvent.press(screen.getByLabelText(/sides, show only these$/));
  rerender(draw(false));
  expect(screen.queryByText('Flatbread')).toBeNull();
  rerender(draw(true));
  expect(screen.getByText('Flatbread')).toBeOnTheScreen();
  expect(screen.queryByText('Lentil Bowl')).toBeNull();
});

/** Opens a card with boxes and a buffet. `choose` sets the page's quick filter. */
function openBothProducts({ items, orders }: { items: MealService['items']; orders?: UserOrder[] }) {
  const store = makePages({ orders, service: { ...makeService({ hasBothRFAndPT: true }), items } });
  render(
    <Provider store={store}>
      <MealServiceCard isVisibleOnScreen mealService={selectCalendarMealServices(store.getState())[0]!} />
    </Provider>,
  );
  const choose = (quickFilter: QuickFilter) =>
    act(() => void store.dispatch(setCalendarFilter(['quickFilter', quickFilter])));
  return { choose, store };
}

test("the filter for sides that was chosen on the buffet doesn't hide boxes, which have no sides", () => {
  const tags = [ENTREE_TAG_ID];
  openBothProducts({
    items: {
      pantrio: [makeDish({ name: 'Lentil Bowl', tags })],
      refectra: [
        makeDish({ id: 2, name: 'Pasta Tray', tags }),
        makeDish({ id: 3, name: 'Flatbread', tags: [] }),
      ],
    },
  });
  fireEvent.press(screen.getByLabelText(/sides, show only these$/));
  expect(screen.queryByText('Pasta Tray')).toBeNull();
  fireEvent.press(screen.getByLabelText('Refectra selected, switch to Pantrio'));
  expect(screen.getByText('Lentil Bowl')).toBeOnTheScreen();
  fireEvent.press(screen.getByLabelText('Pantrio selected, switch to Refectra'));
  expect(screen.queryByText('Pasta Tray')).toBeNull();
});

test("a partner's quick filter switches the card to the product with its dishes, and “All” switches it back", () => {
  const items = {
    pantrio: [makeDish({ name: 'Lentil Bowl', targetCuisineTag: 40 })],
    refectra: [
      makeDish({
        name: 'Pasta Tray',
        productType: 'refectra',
        targetCuisineTag: 40,
        vendor: { id: 5, name: 'Mill' },
      }),
    ],
  };
  const { choose } = openBothProducts({ items });
  const toggle = () => screen.queryByLabelText(/, switch to /);
  fireEvent.press(screen.getByLabelText('Refectra selected, switch to Pantrio'));
  choose({ type: 'cp', value: '4-false' });
  expect(screen.getByText('Lentil Bowl')).toBeOnTheScreen();
  expect(toggle()).toBeNull();
  choose({ type: 'cp', value: '5-false' });
  expect(screen.getByText('Pasta Tray')).toBeOnTheScreen();
  expect(toggle()).toBeNull();
  choose({ type: 'cuisine', value: 40 });
  expect(screen.getByText('Lentil Bowl')).toBeOnTheScreen();
  expect(toggle()).toBeOnTheScreen();
  choose({ type: null, value: 'All' });
  expect(screen.getByLabelText('Pantrio selected, switch to Refectra')).toBeOnTheScreen();
});

test.each([
  ['nothing was ordered', 'Refectra'],
  ['an order is on its way', 'Pantrio'],
  ['an order was refused', 'Pantrio'],
])("removing a partner's quick filter when %s leaves the card on %s", async (event, shown) => {
  const { answer, send } = heldAnswer();
  serve({ [POST_ORDER]: answer });
  const mill = { id: 5, name: 'Mill' };
  const items = {
    pantrio: [makeDish()],
    refectra: [makeDish({ id: 2, productType: 'refectra', vendor: mill })],
  };
  const older = makeOrder(1, { id: 91, item: 3 });
  const { choose, store } = openBothProducts({ items, orders: [older] });
  const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  fireEvent.press(screen.getByLabelText('Pantrio selected, switch to Refectra'));
  choose({ type: 'cp', value: '4-false' });
  if (event !== 'nothing was ordered') {
    const order = { item: makeDish(), newQuantity: 1, page: calendarPage };
    act(() => store.dispatch(createOrUpdateItemOrder(order)));
    await settle();
  }
  if (event === 'an order was refused') send(refusal(409));
  await settle();
  choose({ type: null, value: 'All' });
  send(refusal(409));
  await settle();
  expect(screen.getByLabelText(new RegExp(`^${shown} selected`))).toBeOnTheScreen();
});

const noTotal = {
  items: [],
  subsidy: 0,
  subtotal: 0,
  subtotal_other_services: 0,
  taxes_and_fees: 0,
  total: 0,
  total_this_service: 0,
};

test.each([
  ['a first order', 0, 1, 'Pantrio'],
  ['a second box', 1, 2, 'Pantrio'],
  ['no order', 1, 1, 'Refectra'],
])('%s on the meal details page (%i to %i) leaves the card on %s', async (_, before, after, shown) => {
  const { answer, send } = heldAnswer();
  serve({
    [DELETE_ORDER]: answer,
    [GET_SERVICE_TOTAL]: noTotal,
    [PATCH_ORDER]: answer,
    [POST_ORDER]: answer,
  });
  const service = {
    ...makeService({ hasBothRFAndPT: true }),
    items: { pantrio: [makeDish()], refectra: [makeDish({ id: 2 })] },
  };
  const ordersOf = (quantity: number) => (quantity > 0 ? [{ ...makeOrder(quantity), id: 90 }] : []);
  const store = makePages({ orders: ordersOf(before), service });
  render(
    <Provider store={store}>
      <MealServiceCard isVisibleOnScreen mealService={selectCalendarMealServices(store.getState())[0]!} />
    </Provider>,
  );
  const others = screen.queryByLabelText(/switch to Refectra$/);
  if (others) fireEvent.press(others);
  const page = {
    defaultProductView: 'refectra',
    orderTotal: noTotal,
    service,
    userOrders: ordersOf(before),
  } as const;
  act(() => void store.dispatch(loadMealDetails.pending('load', LUNCH)));
  act(() => void store.dispatch(loadMealDetails.fulfilled(page, 'load', LUNCH)));
  screen.getByLabelText(/^Refectra selected/);
  const order = { item: makeDish(), newQuantity: after, page: mealDetailsPage };
  act(() => store.dispatch(createOrUpdateItemOrder(order)));
  await screen.findByLabelText(new RegExp(`^${shown} selected`));
  send(makeOrder(after));
  // The request is sent only once the new quantity is painted.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  await screen.findByLabelText(new RegExp(`^${shown} selected`));
});
