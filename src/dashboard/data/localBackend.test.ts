/*
 * Runs orders through a real store and checks two things: after an order the state agrees with
 * what a new load returns, and a refused order leaves it unchanged. `start` signs in, loads one
 * day and returns helpers that read the current state. Its `order` stands in for the page: it
 * places the order, lets answers arrive and then reports the order as complete. Each test has its
 * own store, but the backend is shared, hence the reset before each one.
 */
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import type { MealService, MenuItem } from '@/dashboard/state/records';
import { makeOrder } from '@/dashboard/state/testing/dishes';
import { makeStore } from '@/dashboard/state/testing/store';
import { selectUserCompanyInfo } from '@/dashboard/state/user/userSelectors';
import { onItemOrderComplete, setCalendarFilters } from './calendar/calendarActions';
import { fetchLocationUserMealServices, loadCalendar } from './calendar/calendarLoading';
import { loadOrderTotalBreakdown, placeOrder } from './calendar/calendarOrdering';
import { selectCalendar } from './calendar/calendarSelectors';
import { selectOrderConflictWarningModal } from './ordering/warningModalsSlice';
import { answersToArrive } from './testing/calendar';
import { disturb, EMAIL, send, signIn, runLocalBackend } from './testing/localBackend';

/** Ordering on the calendar, from the tap to the total, over HTTP against a separate local backend. */

// A refused session signs out, which would restart the application.
jest.mock('@/core/session/logout', () => ({ logout: jest.fn(async () => undefined) }));

runLocalBackend();
// The stock of a dish depends on the day, so each test starts the local backend on the same one.
beforeEach(() => send('/dev/reset', { now: '2026-03-10T08:00:00-07:00' }));

async function start() {
  const store = makeStore();
  await signIn(store.dispatch);

  // The day after the one that the reset sets, so the orders are for tomorrow.
  const date = '2026-03-11';
  const locationIds = selectUserCompanyInfo(store.getState()).assignedLocations?.map(
    (location) => location.locationId,
  );
  // A function, because a selected value would stay the snapshot of the moment it was read.
  const calendar = () => selectCalendar(store.getState());
  const load = async (refresh = false) => {
    await store.dispatch(loadCalendar({ date, locationIds, refresh }));
    // No operation awaits the ratings.
    while (calendar().mealRatings.isLoading) await answersToArrive();
  };
  store.dispatch(setCalendarFilters({ date }));
  await load();
  await store.dispatch(
    fetchLocationUserMealServices({ startDate: date, endDate: date, locationId: locationIds?.join() }),
  );

  const lunches = calendar().mealsServices.filter(({ mealType }) => mealType === 'Lunch');
  // The tests need two lunches on this day, at different offices. With only one, `otherLunch`
  // would be undefined despite the `!`.
  const [lunch, otherLunch] = [lunches[0]!, lunches[1]!];
  // Dishes that were unavailable when fetched are left out, so the positions 0, 1 and 2 used by
  // the tests count only those that could be ordered.
  const getDishes = ({ items }: MealService) =>
    items.pantrio?.filter(({ isAvailableWhenFetched }) => isAvailableWhenFetched) ?? [];
  const order = async (dish: MenuItem, quantity: number, mealService = lunch) => {
    // A dish ordered before keeps its saved line, id included, so ordering it again changes that
    // line. `quantity` is the new total and not an addition: 1 and then 2 ends at 2.
    const saved = calendar().userOrders.find(({ item, meal }) => item === dish.id && meal === dish.mealId);
    const itemOrder = {
      ...makeOrder(quantity, { id: undefined }),
      ...saved,
      item: dish.id,
      meal: dish.mealId,
      quantity,
    };
    // One name for each portion: a quantity of 2 gives Maya twice.
    itemOrder.names = Array<string>(quantity).fill('Maya');
    const result = await store.dispatch(
      placeOrder({ itemOrder, mealService, orderQuantityAction: 'increased' }),
    );
    await answersToArrive();
    // The request id ties the completion to this order.
    store.dispatch(onItemOrderComplete(result.meta.requestId));
    // A refused order doesn't throw: the dispatch resolves either way, so the tests compare the
    // status.
    return result.meta.requestStatus;
  };
  return { calendar, date, getDishes, load, lunch, order, otherLunch, store };
}

type Page = Awaited<ReturnType<typeof start>>;

test('lines, total, subsidy and the mark of the day follow an order, and a new load says the same', async () => {
  const page = await start();
  const dish = page.getDishes(page.lunch)[0]!;
  // Read before the first order. `page.lunch` is the snapshot taken by `start`, so later orders
  // don't change it.
  const left = page.lunch.userSubsidyInformation.remainingOrderableAmount ?? 0;
  expect(await page.order(dish, 1)).toBe('fulfilled');
  expect(await page.order(dish, 2)).toBe('fulfilled');
  await page.store.dispatch(loadOrderTotalBreakdown());
  const look = () => {
    const { locationUserMealServices, mealsServices, originalUserOrders } = page.calendar();
    return {
      left: mealsServices[0]!.userSubsidyInformation.remainingOrderableAmount,
      orders: originalUserOrders.map(({ item, names, quantity }) => ({ item, names, quantity })),
      ordered: locationUserMealServices[page.date]!.user,
    };
  };
  // With 20 left and a price of 5, two portions leave 10. There is one line of quantity 2, since
  // the second order replaced the first quantity.
  const expected = {
    left: left - 2 * dish.price.effective,
    orders: [{ item: dish.id, names: ['Maya', 'Maya'], quantity: 2 }],
    ordered: [{ meal_type: 'Lunch' }],
  };
  expect(look()).toEqual(expected);
  // The first comparison sees what the orders wrote into the state, this second one what the
  // server answers.
  await page.load();
  expect(look()).toEqual(expected);
});

test('an order that overtakes a slow refresh stays', async () => {
  const page = await start();
  await disturb({ path: '/meal_service_details', delay: 300 });
  // Not awaited on purpose: the delayed refresh has to be still running while the order is placed,
  // so that its answer arrives afterwards.
  const refresh = page.load(true);
  expect(await page.order(page.getDishes(page.lunch)[0]!, 1)).toBe('fulfilled');
  await refresh;
  // `toMatchObject` also compares the length of an array, so exactly one order must remain.
  expect(page.calendar()).toMatchObject({ isRefreshing: false, userOrders: [{ quantity: 1 }] });
});

// Each row holds a name, the order to be refused and part of the message expected. The dish
// ordered beforehand matters: it is the lunch that the second office conflicts with, and its line
// is the one raised from 1 to 9.
test.each<[string, (page: Page) => Promise<unknown>, object]>([
  [
    'lunch at a second office',
    ({ getDishes, order, otherLunch }) => order(getDishes(otherLunch)[0]!, 1, otherLunch),
    { code: 'user_order_conflict', meta: { mealType: 'Lunch' } },
  ],
  [
    'too many main dishes',
    ({ getDishes, lunch, order }) => order(getDishes(lunch)[0]!, 9),
    { code: 'user_meal_service_order_limit_exceeded', meta: { limitType: 'entree' } },
  ],
  [
    'a dish that is gone',
    async ({ getDishes, lunch, order }) => {
      const dish = getDishes(lunch)[1]!;
      // Taken after the page has loaded, so the store still shows the dish as available and only
      // the server can refuse it.
      await send('/dev/take', { meal: dish.mealId, item: dish.id });
      return order(dish, 1);
    },
    { message: expect.stringContaining('beat you to it') },
  ],
  [
    'an error page',
    async ({ getDishes, lunch, order }) => {
      // The body is HTML, so the message shown can't come from it.
      await disturb({ path: '/orders', method: 'POST', status: 500, html: '<h1>Oops</h1>' });
      return order(getDishes(lunch)[2]!, 1);
    },
    { message: 'Failed to save order.' },
  ],
  [
    'a session that has ended',
    async ({ getDishes, lunch, order }) => {
      await send('/dev/expire', { email: EMAIL });
      return order(getDishes(lunch)[1]!, 1);
    },
    { message: 'Failed to save order.' },
  ],
])('%s leaves the orders as they were', async (_, refuse, told) => {
  const page = await start();
  await page.order(page.getDishes(page.lunch)[0]!, 1);
  const before = page.calendar();
  expect(await refuse(page)).toBe('rejected');
  // Compares the whole calendar, so marks of a running request must be gone too, not just the
  // order.
  expect(page.calendar()).toEqual(before);
  const state = page.store.getState();
  const [error] = selectAppErrors(state);
  // A refusal is told either as an error or in the conflict modal. The modal is looked at only
  // when the list of errors is empty.
  expect(error ?? selectOrderConflictWarningModal(state)).toMatchObject(told);
});
