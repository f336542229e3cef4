import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { Provider } from 'react-redux';

import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { loadOrderTotalBreakdown, placeOrder } from '@/dashboard/data/calendar/calendarOrdering';
import type {
  OrderTotal,
  OrderTotalCompany,
  UserCompanyInfo,
  UserSubsidyInformation,
} from '@/dashboard/state/records';
import { makeLocation, makeOrder } from '@/dashboard/state/testing/dishes';
import { makePages, makeService } from '../testing/pages';
import { OrderFlyout } from '../totals/OrderFlyout';
import { ItemDetailsOrderToast, OrderToast } from '../totals/OrderToast';

const TODAY = getToday(DATE_FORMATS.YYYYMMDD);

const makeMeal = (num_items: number, subtotal = 1200) => ({
  items: [
    { id: 1, location_id: 12, location_name: 'Harbour Office', name: 'Lentil Bowl', quantity: num_items },
  ],
  num_items,
  subtotal,
});

const makeCompany = (charges: object, fields: Partial<OrderTotalCompany> = {}): OrderTotalCompany => ({
  days: { [TODAY]: { meal_types: { Lunch: makeMeal(1) }, subsidy: 450, subtotal: 1200, ...charges } },
  id: 3,
  name: 'Acme',
  subsidy: 450,
  subtotal: 1200,
  ...fields,
});

const acme = makeCompany({ daily_user_charge: 750 });

/** Opens the calendar with its own toast, or with the one above the item details. */
function openPage({
  isInItemDetails = false,
  profile,
  subsidy = { remainingOrderableAmount: 1120 },
}: { isInItemDetails?: boolean; profile?: Partial<UserCompanyInfo>; subsidy?: UserSubsidyInformation } = {}) {
  const service = makeService({ subsidy });
  const store = makePages({ profile, service });
  render(
    <Provider store={store}>
      {isInItemDetails ? <ItemDetailsOrderToast /> : <OrderToast />}
      {!isInItemDetails && <OrderFlyout />}
    </Provider>,
  );
  let requests = 0;
  return {
    /** A change of an order's quantity that the backend has confirmed. */
    save: (oldQuantity: number, quantity: number) => {
      const orderQuantityAction = quantity > oldQuantity ? 'increased' : 'decreased';
      const itemOrder = makeOrder(quantity);
      const request = {
        itemOrder,
        mealService: { ...service, deliveryStatus: {} },
        orderQuantityAction,
      } as const;
      const { id: item, meal } = itemOrder;
      const saved =
        quantity > 0
          ? { ...itemOrder, oldQuantity }
          : { hasOthers: false, isDeleting: true as const, item, meal, oldQuantity, quantity: 0 as const };
      act(() => void store.dispatch(placeOrder.fulfilled(saved, 'save', request)));
    },
    /** The day's total after the order. */
    loadTotal: (orderTotal: OrderTotal = { companies: [acme] }) => {
      const id = `total ${(requests += 1)}`;
      const answer = { assignedLocations: [makeLocation()], date: TODAY, orderTotal };
      act(() => void store.dispatch(loadOrderTotalBreakdown.pending(id)));
      act(() => void store.dispatch(loadOrderTotalBreakdown.fulfilled(answer, id)));
    },
    store,
  };
}

beforeEach(() => jest.useFakeTimers());

it.each([
  [0, 1, '1 Item Ordered'],
  [1, 3, '2 Items Ordered'],
  [1, 0, '1 Item Deleted'],
])('shows a change from %d to %d boxes for three seconds, once its price is known', (before, after, text) => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
  const page = openPage();
  page.save(before, after);
  expect(screen.queryByText(text)).toBeNull();
  act(() => jest.advanceTimersByTime(10_000));
  page.loadTotal();
  screen.getByText(text);
  expect(announce).toHaveBeenLastCalledWith(text, { queue: true });
  act(() => jest.advanceTimersByTime(2900));
  screen.getByText(text);
  act(() => jest.advanceTimersByTime(200));
  expect(screen.queryByText(text)).toBeNull();
});

const unsubsidizedGuest = {
  assignedLocations: [makeLocation({ isGuest: true })],
  guestSubsidyType: 'unsubsidized',
};

it.each<[string, Parameters<typeof openPage>[0], string | null]>([
  ['a subsidised meal', {}, '44%'],
  ['a used-up subsidy', { subsidy: { remainingOrderableAmount: 0 } }, '100%'],
  ['a meal with a buy-in', { subsidy: { userBuyIn: 300 } }, null],
  ['a meal without subsidy', { subsidy: { subsidyType: 'none' } }, null],
  ['a meal of which no subsidy is known', { subsidy: { subsidyType: null } }, null],
  ['a guest who pays alone', { profile: unsubsidizedGuest }, null],
])('shows the used subsidy of %s', (_, given, percentage) => {
  const page = openPage(given);
  page.save(0, 1);
  page.loadTotal();
  screen.getByText('1 Item Ordered');
  expect(screen.queryAllByText(percentage ?? /%/)).toHaveLength(percentage ? 1 : 0);
});

const week = { companies: [makeCompany({}, { weekly_user_charge: 300 })] };
const withMeals = (meal_types: object) => ({
  companies: [makeCompany({ daily_user_charge: 750, meal_types })],
});

it.each<[string, OrderTotal, string, string]>([
  ['a lunch', { companies: [acme] }, 'Lunch Total', '$7.50'],
  [
    'a lunch beside an unordered dinner',
    withMeals({ Dinner: makeMeal(0), Lunch: makeMeal(1) }),
    'Lunch Total',
    '$7.50',
  ],
  ['a lunch and a dinner', withMeals({ Dinner: makeMeal(1), Lunch: makeMeal(1) }), 'Daily Total', '$7.50'],
  ['a week', week, 'Weekly Total', '$3.00'],
  [
    'a week beside a company that charges by the day',
    { companies: [makeCompany({ daily_user_charge: 0 }, { id: 4 }), ...week.companies] },
    'Weekly Total',
    '$3.00',
  ],
])('names the total of %s over the large card', (_, orderTotal, label, amount) => {
  const page = openPage({ isInItemDetails: true });
  page.save(0, 1);
  page.loadTotal(orderTotal);
  screen.getByText(label);
  screen.getByText(amount);
});

const unfold = () => fireEvent.press(screen.getByRole('button', { name: /Total/ }));

it('shows what is owed as long as something is ordered, also when that is nothing', () => {
  const page = openPage();
  page.loadTotal();
  expect(screen.queryByText(/Employee Owed/)).toBeNull();
  page.save(0, 1);
  page.loadTotal({ companies: [makeCompany({ daily_user_charge: 0 }, { weekly_user_charge: 250 })] });
  expect(screen.getAllByText(/Total|\$/)).toHaveLength(4);
  for (const text of [/^Daily Total/, '$0.00', /^Weekly Total/, '$2.50']) screen.getByText(text);
  page.save(1, 0);
  page.loadTotal();
  expect(screen.queryByText(/Employee Owed/)).toBeNull();
});

it('sums up a single company without its name', () => {
  const page = openPage();
  page.save(0, 1);
  page.loadTotal();
  unfold();
  for (const text of ['1 Item', '$12.00', 'Harbour Office', 'Company Paid', '$4.50']) {
    expect(screen.getAllByText(text)).not.toHaveLength(0);
  }
  expect(screen.queryByText('Acme')).toBeNull();
  expect(screen.queryByText('You owe')).toBeNull();
});

it('with two companies names each one that has orders, and what is owed to it', () => {
  const page = openPage();
  page.save(0, 1);
  const other = makeCompany({ meal_types: { Lunch: makeMeal(0) } }, { id: 4, name: 'Borealis' });
  page.loadTotal({ companies: [acme, other] });
  unfold();
  for (const text of ['Acme', 'Company Paid (Daily)', 'You owe']) screen.getByText(text);
  expect(screen.queryByText('Borealis')).toBeNull();
  expect(screen.queryByText('Your Daily Total')).toBeNull();
});
