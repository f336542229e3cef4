import { DATE_FORMATS, getMonthYearFromDate, getToday } from '@/core/values/dates';
import { makeUser, session } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { deleteUserOrder } from '../ordering/orderSavingApi';
import { addMealExperienceFeedback } from '../quick_rate/ratingsSaving';
import { answersToArrive } from '../testing/calendar';
import { closeOrderSummaryModal, loadOrderSummary } from './orderSummarySlice';
import { setPastOrders, setSelectedMonthYear, updateMealRatingsOnPastOrdersPage } from './pastOrdersSlice';
import { setUpUpcomingOrders } from './upcomingOrdersSlice';

const past = (month: string, last: number) =>
  `GET /api/v5/dashboard/ratings/get_ratings_for_meals?start_date=${month}-01&end_date=${month}-${last}&exclude_unordered_pt_meals=True&only_ordered_items=true`;
const GET_MAY = past('2024-05', 31);
const GET_JUNE = past('2024-06', 30);
const UPCOMING = { startDate: '2024-05-06', endDate: '2024-08-11' };
const GET_UPCOMING = 'GET /api/v5/user_orders?start_date=2024-05-06&end_date=2024-08-11';
const total = (date: string) => `GET /api/v5/dashboard/order_total?date=${date}`;

function start(answers: Record<string, unknown>) {
  serve(answers);
  const store = makeStore({ user: makeUser() });
  const show = (day: string) => store.dispatch(setSelectedMonthYear(getMonthYearFromDate(day)));
  show('2024-05-06');
  return { answers, orders: () => store.getState().dashboard.orders, show, store };
}

const NEW_YORK = 'America/New_York';
const LOS_ANGELES = 'America/Los_Angeles';

const eaten = (meal: number, fields: object = {}) => ({
  meal,
  id: null,
  meal_time: '2024-05-06T16:00:00Z',
  address_timezone: NEW_YORK,
  meal_type: 'Lunch',
  delivery_address_id: 12,
  delivery_address: 'Harbour Office',
  items: [],
  ...fields,
});

test('past meals are grouped by day and meal service, in the time zone of each', async () => {
  const late = { meal_time: '2024-05-07T05:00:00Z', address_timezone: LOS_ANGELES, meal_type: 'Dinner' };
  const page = start({
    [GET_MAY]: [eaten(4, late), eaten(1), eaten(2), eaten(3, { delivery_address_id: 34 })],
  });
  await page.store.dispatch(setPastOrders());
  const { meals } = page.orders().pastOrders;
  expect(Object.keys(meals)).toEqual(['2024-05-06']);
  expect(meals['2024-05-06']!.map((group) => group.meals.map(({ meal }) => meal))).toEqual([
    [1, 2],
    [3],
    [4],
  ]);
  expect(meals['2024-05-06']![0]!).toMatchObject({ location: 12, locationName: 'Harbour Office' });

  const happy = { comment: 'Yes', id: 60, isPositive: true, reasons: [], uneatenMealId: null };
  const rate = (date: string) =>
    page.store.dispatch(updateMealRatingsOnPastOrdersPage({ date, mealIdExperienceMap: { 2: happy } }));
  rate('2024-05-07');
  expect(page.orders().pastOrders.meals).toBe(meals);
  rate('2024-05-06');
  expect(page.orders().pastOrders.meals['2024-05-06']![0]!.meals).toMatchObject([
    { id: null },
    { id: 60, isPositive: true },
  ]);
});

test('a first face that is saved after the modal has closed gets its id', async () => {
  const { answer, send } = heldAnswer();
  const POST = 'POST /api/v5/dashboard/meal_experience_feedback';
  const page = start({ [GET_MAY]: [eaten(1), eaten(2)], [POST]: answer });
  await page.store.dispatch(setPastOrders());
  const saving = page.store.dispatch(addMealExperienceFeedback({ isPositive: true, meal: 2 }));
  const face = { comment: '', id: null, isPositive: true, reasons: [], uneatenMealId: null };
  const handedBack = { date: '2024-05-06', mealIdExperienceMap: { 2: face } };
  page.store.dispatch(updateMealRatingsOnPastOrdersPage(handedBack));
  send({ id: 60, is_positive: true, meal: 2 });
  await saving;
  const { meals } = page.orders().pastOrders.meals['2024-05-06']![0]!;
  expect(meals).toMatchObject([{ id: null }, { id: 60, isPositive: true }]);
});

test('meals of a month that the user has left never appear under another month', async () => {
  const { answer, send } = heldAnswer();
  const page = start({ [GET_MAY]: answer, [GET_JUNE]: [] });
  const may = page.store.dispatch(setPastOrders());
  page.show('2024-06-01');
  await page.store.dispatch(setPastOrders());
  send([eaten(1)]);
  await may;
  const look = () => {
    const { hasFailed, isLoading, meals } = page.orders().pastOrders;
    return { hasFailed, isLoading, meals };
  };
  expect(look()).toEqual({ hasFailed: false, isLoading: false, meals: {} });

  page.answers[GET_MAY] = [eaten(1)];
  page.show('2024-05-06');
  await page.store.dispatch(setPastOrders());
  page.answers[GET_JUNE] = refusal(500);
  page.show('2024-06-01');
  await page.store.dispatch(setPastOrders());
  expect(look()).toEqual({ hasFailed: true, isLoading: false, meals: {} });
});

test('upcoming orders are grouped by their local day, disappear when it is over, and stay when a reload fails', async () => {
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2024-05-06T23:00:00-07:00'));
  const order = { item_name: 'Bowl', meal_time: '2024-05-08T05:00:00Z', timezone: LOS_ANGELES };
  const page = start({
    [GET_UPCOMING]: [
      order,
      { ...order, item_name: 'Soup', timezone: NEW_YORK },
      { ...order, item_name: 'Stew', meal_time: '2024-05-06T19:00:00Z', timezone: NEW_YORK },
      { ...order, meal_time: '2024-05-06T19:00:00Z' },
    ],
  });
  await page.store.dispatch(setUpUpcomingOrders(UPCOMING));
  page.answers[GET_UPCOMING] = refusal(500);
  await page.store.dispatch(setUpUpcomingOrders(UPCOMING));
  const { hasFailed, isLoading, orders } = page.orders().upcomingOrders;
  expect([hasFailed, isLoading]).toEqual([true, false]);
  expect(Object.entries(orders).map(([date, lines]) => [date, lines[0]!.itemName])).toEqual([
    ['2024-05-06', 'Bowl'],
    ['2024-05-07', 'Bowl'],
    ['2024-05-08', 'Soup'],
  ]);
});

test('an order summary shows the day that was opened last, and nothing once it is closed', async () => {
  const { answer, send } = heldAnswer();
  const page = start({ [total('2024-05-06')]: answer, [total('2024-05-07')]: { companies: [] } });
  const first = page.store.dispatch(loadOrderSummary({ date: '2024-05-06' }));
  await page.store.dispatch(loadOrderSummary({ date: '2024-05-07' }));
  send({ companies: [{ id: 3 }] });
  await first;
  const shown = { isLoadingOrderSummary: false, isModalVisible: true, selectedDate: '2024-05-07' };
  expect(page.orders().orderSummary).toMatchObject({ ...shown, orderSummary: { companies: [] } });

  const closed = page.store.dispatch(loadOrderSummary({ date: '2024-05-07' }));
  page.store.dispatch(closeOrderSummaryModal());
  await closed;
  expect(page.orders().orderSummary).toMatchObject({ isModalVisible: false, selectedDate: null });
});

test.each([
  ['waits for a change that is still being saved', getToday(DATE_FORMATS.YYYYMMDD), []],
  ["doesn't wait for one on a day that is over", '2024-05-06', [{ id: 3 }]],
])('an order summary %s', async (_, date, companies) => {
  const { answer, send } = heldAnswer();
  const page = start({
    'DELETE /api/v5/dashboard/orders/5': answer,
    [total(date)]: { companies: [{ id: 3 }] },
  });
  void deleteUserOrder({ cookies: session, orderId: 5 });
  const load = page.store.dispatch(loadOrderSummary({ date }));
  await answersToArrive();
  page.answers[total(date)] = { companies: [] };
  send({});
  await load;
  expect(page.orders().orderSummary.orderSummary).toMatchObject({ companies });
});
