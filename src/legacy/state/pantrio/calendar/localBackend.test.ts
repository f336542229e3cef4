import { logout } from '@/core/session/logout';
import { disturb, send, runLocalBackend } from '@/dashboard/data/testing/localBackend';
import { selectLocation, set_location } from '../../app/header';
import { selectCookies, selectProductRecord } from '../../app/user';
import { signInAtLocalBackend } from '../../testing/localBackend';
import { getMeal, getMealOrder, getSubsidyAmountsUsed, saveMealOrder } from '../pantrioApi';
import { selectCalendarState, selectFilteredMeals } from '../pantrioSelectors';
import { loadData, setPantrioFilter, setPantrioInterval } from './calendarOperations';
import { setMyOrders } from './myOrdersOperations';
import { getAdminPickupCodes } from './pickupCodesOperations';

/** Tests the calendar's loads over HTTP, with the local backend. */

// `logout` would restart the app if the backend refused the session.
jest.mock('@/core/session/logout', () => ({ logout: jest.fn(async () => undefined) }));

const NOW = '2026-03-10T08:00:00-07:00';
const WEEK = { start: '2026-03-09', end: '2026-03-15' };
const FRIDAY = '2026-03-13';
const ADMINISTRATOR = 'aldo@fernhill.example';

runLocalBackend();
beforeEach(async () => {
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse(NOW));
  await send('/dev/reset', { now: NOW });
});

async function start() {
  const store = await signInAtLocalBackend(ADMINISTRATOR);
  return { dispatch: store.dispatch, store, calendar: () => selectCalendarState(store.getState()) };
}

test('a saved order shows in the calendar, the subsidy, the orders of the week and the pickup codes', async () => {
  const { calendar, dispatch, store } = await start();
  await dispatch(setPantrioInterval(WEEK));
  dispatch(setPantrioFilter({ onlyMealsWithoutOrders: true }));
  expect(calendar().meals.filter(({ focused }) => focused)).toMatchObject([{ mealDate: '2026-03-10' }]);

  const lunch = selectFilteredMeals(store.getState()).find(
    (meal) => meal.mealDate === FRIDAY && meal.mealType === 'Lunch' && meal.isOpenForOrders,
  )!;
  const request = { cookies: selectCookies(store.getState()), mealId: lunch.id };
  const dish = (await getMeal(request)).items.find(
    ({ itemAvailability }) => itemAvailability === 'available',
  )!;
  const userId = selectProductRecord(store.getState(), 'pantrio')!.id;
  const line = { itemId: dish.id, mealId: lunch.id, namesOnBoxes: ['Box of Aldo'], quantity: 1, userId };
  const before = await getSubsidyAmountsUsed(request);
  expect(await saveMealOrder({ ...request, edit: () => [line] })).toMatchObject([line]);

  await dispatch(loadData({ skipFilterReset: true }));
  await dispatch(setMyOrders(FRIDAY));
  await dispatch(getAdminPickupCodes(FRIDAY));
  expect(await getMealOrder(request)).toMatchObject([line]);
  expect((await getSubsidyAmountsUsed(request)).subsidyRemaining).toBeLessThan(before.subsidyRemaining);
  expect(calendar().ordersByMealId[lunch.id]).toMatchObject([line]);
  expect(selectFilteredMeals(store.getState()).map(({ id }) => id)).not.toContain(lunch.id);
  expect(calendar().subsidyAmountUsedDaily[WEEK.start]?.[FRIDAY]?.['Lunch']).toBeGreaterThan(0);
  expect(calendar().myOrdersModal.orders[FRIDAY]?.['Lunch']?.locations).toMatchObject([
    { vendors: [{ cpName: lunch.vendor.name, items: [{ itemName: dish.name }] }] },
  ]);
  expect(
    calendar().pickupCodesModal.meals.filter(({ eaterName }) => eaterName === 'Box of Aldo'),
  ).toMatchObject([
    { locationName: selectLocation(store.getState(), 'pantrio')?.label, menuItem: dish.name },
  ]);
});

test('the office that was chosen last stays, although the first one answers later', async () => {
  const { calendar, dispatch, store } = await start();
  const [first, second] = selectProductRecord(store.getState(), 'pantrio')!.company.locations;
  await disturb({ path: `address_id=${first!.id}`, delay: 500 });
  const late = dispatch(setPantrioInterval(WEEK));
  dispatch(set_location({ pantrio: second }));
  await dispatch(loadData());
  const shown = calendar();
  expect(shown.meals).not.toEqual([]);

  await late;
  expect(calendar()).toBe(shown);
});

test.each([
  ['a 500 with an HTML body', { status: 500, html: '<h1>Oops</h1>' }],
  ['a garbled answer', { garble: true }],
  ['a dropped connection', { drop: true }],
])('%s fails each load and signs nobody out', async (_title, disturbance) => {
  const { calendar, dispatch } = await start();
  for (const path of ['/pantrio/meals', '/v5/user_orders', '/pickup_codes']) {
    await disturb({ path, ...disturbance });
  }
  await expect(dispatch(setPantrioInterval(WEEK))).rejects.toBeDefined();
  await dispatch(setMyOrders(FRIDAY));
  await dispatch(getAdminPickupCodes(FRIDAY));
  expect(calendar()).toMatchObject({
    busy: false,
    hasFailed: true,
    myOrdersModal: { hasFailed: true, isBusy: false },
    pickupCodesModal: { busy: false, hasFailed: true },
  });
  expect(logout).not.toHaveBeenCalled();
});

test('an expired token signs the user out', async () => {
  const { dispatch } = await start();
  await send('/dev/expire', { email: ADMINISTRATOR });
  await expect(dispatch(setPantrioInterval(WEEK))).rejects.toMatchObject({ stack: '401' });
  expect(logout).toHaveBeenCalled();
});
