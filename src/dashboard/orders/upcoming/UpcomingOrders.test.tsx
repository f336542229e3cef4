import { act, fireEvent, screen } from '@testing-library/react-native';

import { navigationRef } from '@/core/navigation/navigation';
import { getAllDatesInTheRange, isDateAWeekend } from '@/core/values/dates';
import { deleteUserOrder } from '@/dashboard/data/ordering/orderSavingApi';
import { session } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { beAway } from '@/platform/testing/beAway';
import { GET_UPCOMING, goBack, press, settle, showOrders } from '../testing/showOrders';

const order = (name: string, fields: object = {}) => ({
  order_date: '2024-05-08',
  meal_time: '2024-05-08T19:00:00Z',
  timezone: 'America/Los_Angeles',
  meal_type: 'Lunch',
  location_id: 12,
  location_name: 'Harbour Office',
  item_name: name,
  item_category: 'Entrees',
  item_weight: 12,
  quantity: 1,
  cp_name: 'Green Fork',
  is_meal_locked: false,
  pickup_codes: [],
  box_info: [],
  ...fields,
});

const dinner = order('Stew', {
  meal_time: '2024-05-09T02:30:00Z',
  meal_type: 'Dinner',
  quantity: 2,
  pickup_codes: ['K47', 'K48'],
  box_info: [
    { box_name: 'Ann', pickup_code: 'K47' },
    { box_name: 'Guest Gil', pickup_code: 'K48' },
  ],
});

const texts = (pattern: RegExp) => screen.queryAllByText(pattern).map(({ props }) => props.children);

async function pull() {
  fireEvent(screen.getByTestId('order-list'), 'refresh');
  await settle();
}

test('a day counts its lines and shows them by meal type, then by the number of the location', async () => {
  const annex = { is_meal_locked: true, location_id: 7, location_name: 'Annex' };
  const { requests } = await showOrders({
    [GET_UPCOMING]: [dinner, order('Soup', { quantity: 3 }), order('Salad', annex), order('Bread')],
  });
  expect(requests(GET_UPCOMING)).toHaveLength(1);
  expect(texts(/^(Week of .*|Wednesday.*|\d Items?|Lunch|Dinner|Annex|Harbour Office)$/)).toEqual([
    'Week of May 6th',
    'Wednesday, 05/08',
    '4 Items',
    'Lunch',
    'Annex',
    'Lunch',
    'Harbour Office',
    'Dinner',
    'Harbour Office',
  ]);
  expect(screen.getAllByLabelText('Locked')).toHaveLength(1);
});

test("on the phone's Monday an office's Sunday is still to come", async () => {
  jest.setSystemTime(new Date('2024-05-06T05:00:00Z'));
  const sunday = order('Poke', { meal_time: '2024-05-06T04:30:00Z', timezone: 'Pacific/Honolulu' });
  await showOrders({ [GET_UPCOMING.replace('05-06', '05-05')]: [sunday, dinner] });
  expect(texts(/^(Week of .*|.*day, .*)$/)).toEqual([
    'Week of April 29th',
    'Sunday, 05/05',
    'Week of May 6th',
    'Wednesday, 05/08',
  ]);
});

test('the codes open in a drawer, whose card closes it and leads to the meal in its own zone', async () => {
  const { requests } = await showOrders({ [GET_UPCOMING]: [dinner] });
  await press('K47, +1');
  expect(navigationRef.getCurrentRoute()?.name).toBe('Orders');
  expect(texts(/^(BOX \d|Ann|Guest Gil|K48)$/)).toEqual(['BOX 1', 'Ann', 'BOX 2', 'Guest Gil', 'K48']);

  fireEvent.press(screen.getAllByText('2x Stew').at(-1)!);
  await settle();
  expect(navigationRef.getCurrentRoute()?.params).toEqual({
    date: '2024-05-08',
    locationId: 12,
    mealType: 'Dinner',
    previousScreenName: 'orders',
    time: '19:30:00',
  });
  await goBack();
  expect(screen.queryByText('Pickup Codes')).not.toBeOnTheScreen();
  expect(requests(GET_UPCOMING)).toHaveLength(2);
});

test('a failure never reads as "no orders"; pulling loads again and opens every week', async () => {
  const { answers, countErrors } = await showOrders({ [GET_UPCOMING]: refusal(500) });
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();
  expect(countErrors()).toBe(0);

  answers[GET_UPCOMING] = [order('Soup')];
  await press('Refresh');
  await press('Week of May 6th');
  expect(screen.queryByText('1x Soup')).not.toBeOnTheScreen();

  answers[GET_UPCOMING] = refusal(500);
  await pull();
  expect(screen.getByText('1x Soup')).toBeOnTheScreen();
  expect(countErrors()).toBe(1);

  answers[GET_UPCOMING] = [];
  await pull();
  expect(screen.getByText('No upcoming orders')).toBeOnTheScreen();
});

test('a dish whose cancellation is saved only after the return leaves the list then', async () => {
  const { answer, send } = heldAnswer();
  const { answers } = await showOrders({
    [GET_UPCOMING]: [order('Soup')],
    'DELETE /api/v5/dashboard/orders/5': answer,
  });
  await press(/Soup/);
  void deleteUserOrder({ cookies: session, orderId: 5 });
  await goBack();
  expect(screen.getByText('1x Soup')).toBeOnTheScreen();

  const reload = heldAnswer();
  answers[GET_UPCOMING] = reload.answer;
  send({});
  await settle();
  expect(screen.getByText('1x Soup')).toBeVisible();
  reload.send([]);
  await settle();
  expect(screen.getByText('No upcoming orders')).toBeOnTheScreen();
});

test('an empty list that fails to load after a save says so', async () => {
  const { answer, send } = heldAnswer();
  const { answers } = await showOrders({ [GET_UPCOMING]: [], 'DELETE /api/v5/dashboard/orders/5': answer });
  void deleteUserOrder({ cookies: session, orderId: 5 });
  await pull();
  answers[GET_UPCOMING] = refusal(500);
  send({});
  await settle();
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();
});

test('of fourteen full weeks only the first are drawn', async () => {
  const days = getAllDatesInTheRange({
    startDate: '2024-05-07',
    endDate: '2024-08-11',
    format: 'YYYY-MM-DD',
  });
  const lunches = days
    .filter((day) => !isDateAWeekend(day))
    .map((day) => order('Soup', { meal_time: `${day}T19:00:00Z` }));
  await showOrders({ [GET_UPCOMING]: lunches });
  expect(texts(/^Week of/)).toEqual(['Week of May 6th', 'Week of May 13th']);
});

test('after an absence the list is renewed in place, and a failure leaves it as it is', async () => {
  const { answers, countErrors } = await showOrders({ [GET_UPCOMING]: [order('Soup'), dinner] });
  await press(/^Week of May 6th/);
  expect(screen.queryByText(/Soup/)).toBeNull();
  const { answer, send } = heldAnswer();
  answers[GET_UPCOMING] = answer;
  act(() => beAway(5));
  await settle();
  expect(screen.queryByLabelText('Loading')).toBeNull();
  send([order('Salad'), order('Bread', { meal_time: '2024-05-15T19:00:00Z' })]);
  await settle();
  // The week stays folded.
  expect(texts(/Soup|Salad|Bread/)).toHaveLength(1);

  answers[GET_UPCOMING] = refusal(500);
  act(() => beAway(5));
  await settle();
  expect(texts(/Bread/)).toHaveLength(1);
  expect(countErrors()).toBe(0);
});

test('codes that were left open are renewed after an absence, and close with their order', async () => {
  const { answers } = await showOrders({ [GET_UPCOMING]: [dinner] });
  await press('K47, +1');
  answers[GET_UPCOMING] = [{ ...dinner, box_info: [{ box_name: 'Ann', pickup_code: 'K52' }] }];
  act(() => beAway(5));
  await settle();
  expect(texts(/^K\d+$/)).toEqual(['K52']);

  answers[GET_UPCOMING] = [];
  act(() => beAway(5));
  await settle();
  expect(screen.queryByText('Pickup Codes')).toBeNull();

  answers[GET_UPCOMING] = refusal(500);
  act(() => beAway(5));
  await settle();
  expect(screen.getByText('No upcoming orders')).toBeOnTheScreen();
});

test('codes that were left open stay those of their own order, when two menus had the same dish', async () => {
  const other = {
    ...dinner,
    box_info: [{ box_name: 'Ann', pickup_code: 'M3' }],
    pickup_codes: ['M3'],
  };
  await showOrders({ [GET_UPCOMING]: [dinner, other] });
  await press('M3');
  act(() => beAway(5));
  await settle();
  expect(texts(/^BOX \d$/)).toEqual(['BOX 1']);
});
