/*
 * Runs the calendar's order saving against a store with scripted server answers and checks the
 * resulting state and requests. Most tests start with `startWithChange`, which loads a day, makes
 * a local change as a tap would, and returns an `order` function that saves it. `page.answers` can
 * be swapped between steps to script the next response, and `page.sent` lists the requests made.
 * Where timing matters, a held answer keeps a request open while the test changes something else.
 * The tests cover saved lines, refusals, uncertain outcomes, day marks and the order total.
 */
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import type { UserOrder } from '@/dashboard/state/records';
import { getLastMinuteQuantityLeft } from '@/dashboard/state/rules/availability';
import { sortMenuItems } from '@/dashboard/state/rules/menuItems';
import { makeOrder } from '@/dashboard/state/testing/dishes';
import { heldAnswer, noNetwork, refusal } from '@/dashboard/state/testing/server';
import { placeOrder as placeOrderInMenu } from '../meal_details/mealDetailsOrdering';
import { restoreSavedOrder } from '../ordering/orderSaving';
import { selectOrderConflictWarningModal } from '../ordering/warningModalsSlice';
import {
  DATE,
  DELETE_ORDER,
  GET_MENUS,
  GET_ORDERS,
  GET_TOTAL,
  GET_WEEK,
  PATCH_ORDER,
  POST_ORDER,
  startCalendar,
} from '../testing/calendar';
import { startMealDetails } from '../testing/mealDetails';
import { wireDish, wireLocationEntry, wireMeal, wireOrderTotal, wireService } from '../testing/wire';
import { onItemOrderComplete, setCalendarFilters, updateOrderLocally } from './calendarActions';
import { fetchLocationUserMealServices } from './calendarLoading';
import { loadOrderTotalBreakdown, placeOrder } from './calendarOrdering';
import { selectCalendar } from './calendarSelectors';

/**
 * A line without an id is one that the server hasn't confirmed, so saving it normally creates an
 * order and doesn't update one.
 */
const newLine = (quantity: number) => makeOrder(quantity, { id: undefined });

/** A calendar after a tap: the change shows, but isn't saved yet. */
async function startWithChange(line: UserOrder, answers: Record<string, unknown> = {}) {
  const page = startCalendar({ answers });
  await page.load();
  const { mealsServices, userOrders } = page.calendar();
  // The old line is found by dish and meal, because a new line has no id to compare.
  const others = userOrders.filter(({ item, meal }) => item !== line.item || meal !== line.meal);
  // A quantity of zero means that the line disappears from the list, as it does when the user
  // removes the last piece.
  const orders = line.quantity > 0 ? [...others, line] : others;
  page.store.dispatch(updateOrderLocally({ orders, item: { id: line.item, mealId: line.meal } }));
  // Saves the line given at the start. Each call sends the same line again, which lets a test
  // repeat an attempt.
  const order = (orderQuantityAction: 'increased' | 'decreased' = 'increased') =>
    page.store.dispatch(placeOrder({ itemOrder: line, mealService: mealsServices[0]!, orderQuantityAction }));
  return { ...page, order };
}

const quantities = (lines: UserOrder[]) => lines.map(({ id, quantity }) => [id, quantity]);

test('a first order is saved and shown in the toast', async () => {
  const page = await startWithChange(newLine(2), { [POST_ORDER]: makeOrder(2) });
  await page.order();
  // The dish had no order when the menus were loaded, so both earlier quantities are 0.
  const saved = { ...makeOrder(2), oldQuantity: 0, originalQuantity: 0 };
  // The dish's id is still in `isPlacingOrderLoading` after the save: it is cleared by a separate
  // `onItemOrderComplete`, which this test doesn't dispatch.
  expect(page.calendar()).toMatchObject({
    isPlacingOrderLoading: 812,
    orderToast: { action: 'increased', mealIds: [7], oldQuantity: 0, quantity: 2 },
    originalUserOrders: [saved],
    userOrders: [saved],
  });
  // The body names the dish and the meal, and the list of names has one entry for each of the two
  // pieces.
  expect(page.sent.find(({ request }) => request === POST_ORDER)?.body).toEqual({
    item: 812,
    meal: 7,
    names: ['Ann Lee', 'Ann Lee'],
    quantity: 2,
  });
});

test('later changes are counted from the quantity at the time when the menus were loaded', async () => {
  const loaded = { [GET_ORDERS]: [makeOrder(1)] };
  const page = await startWithChange(makeOrder(2), { ...loaded, [PATCH_ORDER]: makeOrder(2) });
  await page.order();
  // One piece was loaded and the tap made it two, so both earlier quantities are 1 while the new
  // one is 2.
  expect(page.calendar().userOrders).toMatchObject([{ oldQuantity: 1, originalQuantity: 1, quantity: 2 }]);
});

test('a deleted line goes from both lists; a change of names shows no toast', async () => {
  const loaded = { [GET_ORDERS]: [makeOrder(1)] };
  // Quantity 0 on a line with an id is sent as a deletion.
  const emptied = await startWithChange(makeOrder(0), { ...loaded, [DELETE_ORDER]: {} });
  await emptied.order('decreased');
  expect(emptied.calendar()).toMatchObject({
    orderToast: { action: 'decreased', oldQuantity: 1, quantity: 0 },
    originalUserOrders: [],
    userOrders: [],
  });

  // The quantity stays at 1 and only the name differs, so the line is saved as an update of order
  // 90.
  const renamed = makeOrder(1, { names: ['Bo'] });
  const named = await startWithChange(renamed, { ...loaded, [PATCH_ORDER]: renamed });
  await named.order('decreased');
  expect(named.calendar()).toMatchObject({ orderToast: {}, userOrders: [{ names: ['Bo'] }] });
});

test('a change without an id updates the line that the dish has by now', async () => {
  // The tapped line has no id, while the loaded orders already contain order 90 for the same dish.
  // This is the situation after an earlier save that the line doesn't know about.
  const page = await startWithChange(newLine(2), {
    [GET_ORDERS]: [makeOrder(1)],
    [PATCH_ORDER]: makeOrder(2),
  });
  await page.order();
  // The line takes over id 90 with the new quantity, instead of standing next to the old one as a
  // second order.
  expect(quantities(page.calendar().userOrders)).toEqual([[90, 2]]);
  expect(page.sent.some(({ request }) => request === POST_ORDER)).toBe(false);
});

test("saving one dish doesn't count another dish's unsaved change as saved", async () => {
  const page = await startWithChange(newLine(1), { [POST_ORDER]: makeOrder(1) });
  // A second dish with a local change that isn't sent during this test.
  const unsaved = makeOrder(3, { id: undefined, item: 900 });
  const { userOrders } = page.calendar();
  page.store.dispatch(updateOrderLocally({ orders: [...userOrders, unsaved], item: { id: 900, mealId: 7 } }));
  await page.order();
  const { originalUserOrders, userOrders: shown } = page.calendar();
  expect(quantities(shown)).toEqual([
    [90, 1],
    [undefined, 3],
  ]);
  // Only the saved dish enters the saved list. If the unsaved 3 pieces got in as well, a later
  // rollback would restore an order that doesn't exist.
  expect(quantities(originalUserOrders)).toEqual([[90, 1]]);
  // Dish 900 has no saved version, so restoring it removes its line and leaves the other dish
  // alone.
  expect(quantities(restoreSavedOrder({ originalUserOrders, userOrders: shown }, unsaved))).toEqual([
    [90, 1],
  ]);
});

test('a dish ordered on the full menu goes first in the calendar, unless its first box is refused', async () => {
  // The ids follow the alphabet, so Curry, with id 2, is last unless an order moves it up.
  const items = ['Apple', 'Bagel', 'Curry'].map((name, id) => wireDish({ menu_item_id: id, name }));
  const menus = [wireLocationEntry(wireService({ meals: [wireMeal({ items })] }))];
  const page = startCalendar({ answers: { [GET_MENUS]: menus } });
  await page.load();
  const shownNames = () =>
    sortMenuItems({ items: [...page.calendar().mealsServices[0]!.items.pantrio!] }).map(({ name }) => name);
  const order = (quantity: number, answer: unknown) => {
    // Both requests get the same answer, as the first piece creates the order and the second
    // updates it.
    page.answers[POST_ORDER] = page.answers[PATCH_ORDER] = answer;
    // Only the first piece goes without an id; from the second on, the line is order 90.
    const itemOrder = makeOrder(quantity, { id: quantity === 1 ? undefined : 90, item: 2 });
    const [service] = page.calendar().mealsServices;
    const mealService = { ...service!, isAfterMealAndOrderingClosed: false, isDelivered: false, meals: [] };
    return page.store.dispatch(
      placeOrderInMenu({ itemOrder, mealService, orderQuantityAction: 'increased' }),
    );
  };
  const soldOut = () => refusal(409, { code: 'sold_out' });

  // Deliberately not awaited: the next check needs the moment when the request is still open and
  // the dish has already moved to the front.
  const ordering = order(1, soldOut());
  expect(shownNames()).toEqual(['Curry', 'Apple', 'Bagel']);
  await ordering;
  // The refusal takes back the move, because nothing of this dish was ordered.
  expect(shownNames()).toEqual(['Apple', 'Bagel', 'Curry']);

  await order(1, makeOrder(1, { item: 2 }));
  // This refusal concerns only the second piece. The first is still ordered, so Curry stays in
  // front.
  await order(2, soldOut());
  expect(shownNames()).toEqual(['Curry', 'Apple', 'Bagel']);
});

test('an order that is saved after a change of day does not appear on the new day', async () => {
  // The save stays open until `send` is called, which leaves room for the reload in between.
  const { answer, send } = heldAnswer();
  const page = await startWithChange(newLine(1), { [POST_ORDER]: answer });
  const saving = page.order();
  // The new menu contains meal 50 and no longer meal 7, to which the open order belongs.
  page.answers[GET_MENUS] = [wireLocationEntry(wireService({ meals: [wireMeal({ id: 50 })] }))];
  await page.load();
  send(makeOrder(1));
  await saving;
  // The late answer is ignored in both lists, so a later rollback can't bring the order onto the
  // wrong day either.
  expect(page.calendar()).toMatchObject({ originalUserOrders: [], userOrders: [] });
});

test('an order that a reloaded last-minute stock already includes is not subtracted again', async () => {
  const { answer, send } = heldAnswer();
  const page = await startWithChange(newLine(1), { [POST_ORDER]: answer });
  const saving = page.order();
  // The server has already stored the order when the menus are reloaded, although its answer to
  // the save arrives only afterwards.
  page.answers[GET_ORDERS] = [makeOrder(1)];
  await page.load();
  send(makeOrder(1));
  await saving;
  const [itemOrder] = page.calendar().userOrders;
  // The reloaded stock of 2 is what remains after this order. Subtracting the piece once more
  // would give 1.
  expect(getLastMinuteQuantityLeft({ itemOrder, lastMinuteQuantityAvailable: 2 })).toBe(2);
});

test('the ordered mark appears once, on the local day of the order', async () => {
  // In UTC this dinner is on May 8, but west of it the local day can be earlier: at UTC-7, 05:00
  // is 22:00 on May 7.
  const dinner = wireService({ meal_type: 'Dinner', time: '2024-05-08T05:00:00Z' });
  const page = await startWithChange(newLine(1), {
    [GET_MENUS]: [wireLocationEntry(dinner)],
    // A function, so that each of the two saves below gets an answer of its own.
    [POST_ORDER]: () => makeOrder(1),
    [GET_WEEK]: { '2024-05-07': { 12: ['Dinner'] } },
  });
  const week = { startDate: '2024-05-06', endDate: '2024-05-12', locationId: '12', useUserSchedule: false };
  await page.store.dispatch(fetchLocationUserMealServices(week));
  // Another request for the week would fail, so the mark has to come from the save itself.
  page.answers[GET_WEEK] = new Error('The mark must not wait for this.');
  await page.order();
  // The second save must find the mark in place and not add another.
  await page.order();
  expect(page.calendar().locationUserMealServices['2024-05-07']!.user).toEqual([{ meal_type: 'Dinner' }]);
});

test("a meal loses its ordered mark when its last dish is cancelled, even from another day's menu", async () => {
  // Two dishes from different meals, 7 and 8, so that cancelling one leaves the other.
  const lines = [makeOrder(1), makeOrder(1, { id: 91, meal: 8 })];
  const { details, store } = await startMealDetails({
    [DELETE_ORDER]: {},
    [DELETE_ORDER.replace('90', '91')]: {},
    [GET_ORDERS]: lines,
    [GET_WEEK]: { [DATE]: { user: [{ meal_type: 'Dinner' }, { meal_type: 'Lunch' }] } },
  });
  const week = { startDate: '2024-05-06', endDate: '2024-05-12', locationId: '12', useUserSchedule: false };
  await store.dispatch(fetchLocationUserMealServices(week));
  const mealService = details().mealsServiceDetails!;
  const cancel = async (line: UserOrder) => {
    // The id is kept, as the deletion needs it; the zero makes it a cancellation.
    const itemOrder = { ...line, quantity: 0 };
    await store.dispatch(placeOrderInMenu({ itemOrder, mealService, orderQuantityAction: 'decreased' }));
    return selectCalendar(store.getState()).locationUserMealServices[DATE]!.user;
  };
  // Meal 8 still has an order after the first cancellation, so the Lunch mark remains.
  expect(await cancel(lines[0]!)).toEqual([{ meal_type: 'Dinner' }, { meal_type: 'Lunch' }]);
  // Now nothing is left for Lunch and its mark goes. The Dinner mark is independent of these
  // lines.
  expect(await cancel(lines[1]!)).toEqual([{ meal_type: 'Dinner' }]);
});

// Only a readable refusal with a reason of its own changes the text; server failures and
// unreadable pages get the general message.
test.each([
  ['an error page', new Response('<h1>Oops</h1>', { status: 500 }), 'Failed to save order.'],
  ['a server that is down', refusal(503), 'Failed to save order.'],
  ['an unreadable refusal', new Response('<h1>Oops</h1>', { status: 400 }), 'Failed to save order.'],
  ['a refusal with a reason', refusal(400, { message: 'No card' }), 'No card'],
  ['a dish that is gone', refusal(409, { code: 'sold_out' }), expect.stringContaining('beat you to it')],
])('%s leaves the saved orders alone and shows a blocking error', async (_, answer, message) => {
  const page = await startWithChange(newLine(1), { [POST_ORDER]: answer });
  // Taken after the tap, so it includes the unsaved line. The comparison below shows that a failed
  // save doesn't roll the line back by itself.
  const before = page.calendar();
  await page.order();
  expect(page.calendar()).toEqual(before);
  expect(selectAppErrors(page.store.getState())).toMatchObject([{ isBlocker: true, message }]);
});

// In these cases the client can't tell whether the server stored the order, unlike after a clear
// refusal.
test.each([
  ['a lost connection', noNetwork],
  ['a garbled answer', new Response('{"id": ')],
  ['an answer without the order', {}],
  ['a gateway that gave up', refusal(504)],
])('after %s the order is looked up, and not placed a second time', async (_, answer) => {
  const page = await startWithChange(newLine(2), { [POST_ORDER]: answer, [PATCH_ORDER]: makeOrder(2) });
  const before = page.calendar();
  await page.order();
  expect(page.calendar()).toEqual(before);

  // The server did store an order, here with one piece. The next attempt has to find it and raise
  // it to 2 by an update.
  page.answers[GET_ORDERS] = [makeOrder(1)];
  await page.order();
  expect(quantities(page.calendar().userOrders)).toEqual([[90, 2]]);

  page.answers[GET_ORDERS] = [makeOrder(2)];
  // Two attempts but one creation: a second one could have ordered the dish twice.
  expect(page.sent.filter(({ request }) => request === POST_ORDER)).toHaveLength(1);
  expect(selectAppErrors(page.store.getState())).toEqual([]);
});

test('a cancellation that comes too late shows the reason', async () => {
  const answers = {
    [GET_ORDERS]: [makeOrder(1)],
    [DELETE_ORDER]: refusal(400, { message: 'Lunch is closed' }),
  };
  const page = await startWithChange(makeOrder(0), answers);
  await page.order('decreased');
  // The saved list keeps the loaded piece, so the refused cancellation can be undone from it.
  expect(page.calendar().originalUserOrders).toEqual([makeOrder(1)]);
  expect(selectAppErrors(page.store.getState())).toMatchObject([{ message: 'Lunch is closed' }]);
});

test('a violated ordering rule opens its own warning and shows no error', async () => {
  const meta = { limit: 4, limit_type: 'entree', meal_type: 'Lunch', meals: [{ vendor: 'Green Fork' }] };
  const code = 'user_meal_service_order_limit_exceeded';
  const page = await startWithChange(newLine(1), { [POST_ORDER]: refusal(409, { code, meta }) });
  await page.order();
  // The keys in the details are converted for the client, for example `limit_type` to `limitType`.
  expect(selectOrderConflictWarningModal(page.store.getState())).toEqual({
    code,
    isOrderConflictModalVisible: true,
    meta: { limit: 4, limitType: 'entree', mealType: 'Lunch', meals: [{ vendor: 'Green Fork' }] },
  });
  expect(selectAppErrors(page.store.getState())).toEqual([]);
  // The dish is released, so the user can order again after closing the warning.
  expect(page.calendar().isPlacingOrderLoading).toBeNull();
});

describe('the order total after a save', () => {
  const spent = wireOrderTotal({ num_items: 1, subtotal: 1200, remaining_orderable_amount: 1800 });

  test('moves the subsidy and completes the toast; the dishes stay the same records', async () => {
    const page = await startWithChange(newLine(1), { [POST_ORDER]: makeOrder(1) });
    await page.order();
    // Remembered before the new total arrives, to compare the identity of the list and not just
    // its content.
    const dishes = page.calendar().mealsServices[0]!.items;
    page.answers[GET_TOTAL] = spent;
    await page.store.dispatch(loadOrderTotalBreakdown());
    const { mealsServices, orderToast, orderTotal } = page.calendar();
    expect(mealsServices[0]!.userSubsidyInformation.remainingOrderableAmount).toBe(1800);
    // `toBe` demands the very same object. Only the subsidy changes, so components that depend on
    // the dishes have no reason to render again.
    expect(mealsServices[0]!.items).toBe(dishes);
    // The toast points to the updated service, so it shows the new remaining amount and not the
    // one from before the order.
    expect(orderToast.mealService).toBe(mealsServices[0]);
    expect(orderTotal).toEqual(spent);
  });

  test('is dropped when the calendar has moved to another day', async () => {
    const { answer, send } = heldAnswer();
    const page = startCalendar();
    await page.load();
    const { mealsServices, orderTotal } = page.calendar();
    page.answers[GET_TOTAL] = answer;
    const reload = page.store.dispatch(loadOrderTotalBreakdown());
    // The date changes while the total is still on its way, so the answer belongs to a day that is
    // no longer selected.
    page.store.dispatch(setCalendarFilters({ date: '2024-05-07' }));
    send(spent);
    await reload;
    // The old services and total remain, but the loading mark must end even though the answer is
    // dropped.
    expect(page.calendar()).toMatchObject({ isOrderTotalLoading: false, mealsServices, orderTotal });
  });

  test('may fail: the order stays, the old total counts as outdated, and the next order can be placed', async () => {
    const page = await startWithChange(newLine(1), { [POST_ORDER]: makeOrder(1) });
    // The request id identifies this order when it is marked as complete below.
    const { meta } = await page.order();
    page.answers[GET_TOTAL] = refusal(500);
    await page.store.dispatch(loadOrderTotalBreakdown());
    // Completing the order releases the dish, although the total has failed.
    page.store.dispatch(onItemOrderComplete(meta.requestId));
    expect(page.calendar()).toMatchObject({
      isOrderTotalLoading: false,
      isOrderTotalOutdated: true,
      isPlacingOrderLoading: null,
      orderingItem: null,
    });
    expect(quantities(page.calendar().userOrders)).toEqual([[90, 1]]);
    // Unlike a failed save, this error doesn't block the page, because the order itself was
    // stored.
    expect(selectAppErrors(page.store.getState())).toMatchObject([{ isBlocker: undefined }]);

    page.answers[GET_TOTAL] = spent;
    await page.store.dispatch(loadOrderTotalBreakdown());
    // A later successful answer removes the outdated mark.
    expect(page.calendar().isOrderTotalOutdated).toBe(false);
  });
});
