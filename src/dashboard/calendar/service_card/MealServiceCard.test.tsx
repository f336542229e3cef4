import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { selectCalendarMealServices } from '@/dashboard/data/calendar/calendarSelectors';
import { loadMealDetails } from '@/dashboard/data/meal_details/mealDetailsLoading';
import { updateOrderLocally } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { LUNCH } from '@/dashboard/data/testing/mealDetails';
import { makePages, makeService } from '@/dashboard/menu/testing/pages';
import { ENTREE_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import { makeDish, makeOrder } from '@/dashboard/state/testing/dishes';
import { MealServiceCard } from './MealServiceCard';

test('the chosen kind of dish outlives the time out of sight', () => {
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
  ['a first order', 0, 1, 'Refectra', 'Pantrio'],
  ['a second box', 1, 2, 'Refectra', 'Pantrio'],
  ['a cancelled order', 1, 0, 'Pantrio', 'Refectra'],
  ['no order', 1, 1, 'Refectra', 'Refectra'],
])('%s on the page above (%i, then %i) turns the card from %s to %s', (_, before, after, chosen, shown) => {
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
  const others = screen.queryByLabelText(new RegExp(`switch to ${chosen}$`));
  if (others) fireEvent.press(others);
  const page = {
    defaultProductView: 'refectra',
    orderTotal: noTotal,
    service,
    userOrders: ordersOf(before),
  } as const;
  act(() => void store.dispatch(loadMealDetails.pending('load', LUNCH)));
  act(() => void store.dispatch(loadMealDetails.fulfilled(page, 'load', LUNCH)));
  screen.getByLabelText(new RegExp(`^${chosen} selected`));
  act(() => void store.dispatch(updateOrderLocally({ item: null, orders: ordersOf(after) })));
  screen.getByLabelText(new RegExp(`^${shown} selected`));
});
