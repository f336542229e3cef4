import { logout } from '@/core/session/logout';
import { disturb, send, runLocalBackend } from '@/dashboard/data/testing/localBackend';
import { signInAtLocalBackend } from '../../testing/localBackend';
import { selectCalendarState, selectOrderModal } from '../pantrioSelectors';
import { applyDietaryProfileFilters } from './dietaryProfile';
import { updateItemQuantityForInProgressOrder } from './orderEditing';
import { submitMealFeedback, submitUserFeedback } from './orderFeedback';
import { loadMealDetail, setupPantrioCalendar } from './orderLoading';
import { updateMealFeedbackForm } from './orderModalSlice';
import { checkIfPaymentMethodExists, saveOrder } from './orderSaving';

/** Tests ordering over HTTP, with the local backend. */

// `logout` would restart the app if the backend refused the session.
jest.mock('@/core/session/logout', () => ({ logout: jest.fn(async () => undefined) }));

const NOW = '2026-03-10T08:00:00-07:00';
const MEALS = {
  besideBuffet: 8020104,
  delivered: 7980102,
  lunch: 7990101,
  otherOffice: 7991101,
  paid: 8010201,
};

runLocalBackend();
beforeEach(async () => {
  jest.useFakeTimers({
    advanceTimers: true,
    doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'],
    now: new Date(NOW),
  });
  await send('/dev/reset', { now: NOW });
});

/** `waitFor` can't be used here: with fake timers it gives up before an answer comes over HTTP. */
async function until(isReached: () => boolean): Promise<void> {
  while (!isReached()) await new Promise((next) => setTimeout(next, 10));
}

async function start(email?: string) {
  const store = await signInAtLocalBackend(email);
  const { dispatch } = store;
  const modal = () => selectOrderModal(store.getState());
  const settled = () => until(() => !modal().busy && !modal().orderTotalBreakdown.busy);
  const open = (meal: number) => dispatch(setupPantrioCalendar({ query: { meal } }));
  return {
    calendar: () => selectCalendarState(store.getState()),
    /** Opens the meal and sets the quantity of its first dish. */
    choose: async (meal: number, newQuantity = 1) => {
      await open(meal);
      const dish = modal().meal!.items[0]!;
      dispatch(updateItemQuantityForInProgressOrder({ itemId: dish.id, newQuantity }));
      await settled();
      return dish;
    },
    dispatch,
    modal,
    open,
    save: () => dispatch(saveOrder(jest.fn())).then(settled),
  };
}

test('an order is placed and cancelled, and the subsidy is the same as calculated before the save', async () => {
  const { calendar, choose, modal, save } = await start();
  for (const quantity of [1, 0]) {
    const { price } = await choose(MEALS.paid, quantity);
    const left = 2500 - quantity * price.effective;
    expect(modal().subsidyAmountRemaining).toBe(left);
    await save();
    expect(calendar().orderSavedNotification.success).toBe(true);
    expect(modal().subsidyAmountRemaining).toBe(left);
    expect(modal().order!.flatMap((line) => line.boxDisplayLabels)).toHaveLength(quantity);
  }
});

test('if two devices order for one meal, each changes only its own dishes', async () => {
  const [desk, phone] = [await start(), await start()];
  for (const device of [desk, phone]) await device.open(MEALS.lunch);
  const dishes = desk
    .modal()
    .meal!.items.slice(0, 4)
    .map(({ id }) => id);
  const order = async (device: typeof desk, quantities: Record<number, number>) => {
    for (const [dish, newQuantity] of Object.entries(quantities))
      device.dispatch(updateItemQuantityForInProgressOrder({ itemId: dishes[Number(dish)]!, newQuantity }));
    await device.save();
    const stored = new Map(device.modal().order!.map(({ itemId, quantity }) => [itemId, quantity]));
    return dishes.map((id) => stored.get(id) ?? 0);
  };
  expect(await order(desk, { 0: 1, 1: 1 })).toEqual([1, 1, 0, 0]);
  expect(await order(phone, { 2: 1 })).toEqual([1, 1, 1, 0]);
  expect(await order(desk, { 0: 0, 1: 2 })).toEqual([0, 2, 1, 0]);
  expect(await order(phone, { 3: 1 })).toEqual([0, 2, 1, 1]);
  expect(await order(desk, { 1: 0 })).toEqual([0, 0, 1, 1]);
});

test("after a refused order, the app shows the other device's order, which has used up the subsidy", async () => {
  const [desk, phone] = [await start(), await start()];
  await phone.choose(MEALS.paid);
  await desk.open(MEALS.paid);
  const { items } = desk.modal().meal!;
  desk.dispatch(updateItemQuantityForInProgressOrder({ itemId: items[1]!.id, newQuantity: 1 }));
  await desk.save();
  await phone.save();
  expect(phone.calendar().orderSavedNotification.error).toBe(true);
  await until(() => phone.modal().inProgressOrder.length === 2);
  expect(phone.modal()).toMatchObject({ order: desk.modal().order, subsidyAmountRemaining: 0 });
});

test('a second lunch at another office is a conflict', async () => {
  const { calendar, choose, save } = await start();
  for (const meal of [MEALS.lunch, MEALS.otherOffice]) await choose(meal).then(save);
  expect(calendar().orderConflictModal).toMatchObject({
    code: 'user_order_conflict',
    meta: { mealType: 'Lunch' },
  });
});

test('five main dishes exceed the limit', async () => {
  const { calendar, choose, save } = await start();
  await choose(MEALS.lunch, 5).then(save);
  expect(calendar().orderConflictModal).toMatchObject({
    isVisible: true,
    meta: { limit: 4, limitType: 'entree' },
  });
});

test('a dish that another user took is sold out, and the new menu says so beside the order', async () => {
  const { choose, dispatch, modal, save } = await start();
  const { id } = await choose(MEALS.lunch);
  await send('/dev/take', { item: id, meal: MEALS.lunch });
  await save();
  expect(modal().isMenuItemSoldOutModalVisible).toBe(true);
  await dispatch(loadMealDetail({ mealId: MEALS.lunch }));
  expect(modal().inProgressOrder).toMatchObject([{ itemId: id, quantity: 1 }]);
  expect(modal().meal!.items.find((item) => item.id === id)?.itemAvailability).toBe('sold_out');
});

test('a save that got a web page can be repeated, and one with an expired token signs the user out', async () => {
  const { calendar, choose, save } = await start();
  await choose(MEALS.lunch);
  await disturb({ html: '<h1>Oops</h1>', method: 'PUT', path: '/user_orders', status: 500 });
  await save();
  expect(calendar().orderSavedNotification.error).toBe(true);
  await save();
  expect(calendar().orderSavedNotification.success).toBe(true);
  await send('/dev/expire', { email: 'vera@fernhill.example' });
  await save();
  expect(logout).toHaveBeenCalledTimes(1);
});

test("a late answer for the previous meal doesn't replace the open meal and its buffet", async () => {
  const { modal, open } = await start();
  await disturb({ delay: 300, path: `/meals/${MEALS.lunch}/user_orders` });
  await Promise.all([open(MEALS.lunch), open(MEALS.besideBuffet)]);
  expect(modal()).toMatchObject({
    cateringHybridMealWarningModal: {
      isVisible: true,
      meal: { timezone: { timeZone: 'America/Los_Angeles' } },
    },
    meal: { id: MEALS.besideBuffet },
  });
});

test('a delivered meal is rated, and opens with that feedback the next time', async () => {
  const { dispatch, modal, open } = await start('dora@fernhill.example');
  await open(MEALS.delivered);
  const itemId = modal().meal!.items[0]!.id;
  await dispatch(
    submitUserFeedback({ itemId, mealId: MEALS.delivered, userFeedback: { isPositive: false } }),
  );
  const face = { comment: 'Cold', isPositive: false, reasons: [modal().mealFeedbackReasons![0]!.id] };
  dispatch(updateMealFeedbackForm(face));
  await dispatch(submitMealFeedback());
  await open(MEALS.delivered);
  expect(modal()).toMatchObject({ isModalInRatingState: true, mealFeedbackForm: face });
});

test('each user gets their own card, allergies and guest budget', async () => {
  // One after the other: if several profiles load at the same time, only the newest one is stored.
  const vera = await start();
  const nell = await start('nell@fernhill.example');
  const gus = await start('gus@visitors.example');
  expect(await vera.dispatch(checkIfPaymentMethodExists())).toBe(true);
  expect(await nell.dispatch(checkIfPaymentMethodExists())).toBe(false);
  vera.dispatch(applyDietaryProfileFilters({ shouldApply: true }));
  expect(vera.modal().filters.allergenTagIds).toHaveLength(1);
  await gus.open(MEALS.lunch);
  expect(gus.modal().isGuestView).toBe(true);
  expect(gus.modal().guestRemainingBudget).toBeGreaterThan(0);
});
