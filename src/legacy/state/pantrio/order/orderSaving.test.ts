import { camel_to_snake } from '@/core/values/keyCase';
import { heldAnswer, noNetwork, refusal } from '@/dashboard/state/testing/server';
import { noteInSight, selectUnsaidError } from '../../app/appErrors';
import { setupPantrioSummary } from '../../summary/pantrioSummaryOperations';
import { selectSummaryState } from '../../summary/summarySelectors';
import { makePantrioOrderLine } from '../../testing/pantrioMakers';
import { upcomingMealsRequest } from '../../testing/summaryRequests';
import { intervalSelected, setOrders } from '../calendar/mealListSlice';
import { selectCalendarState, selectDidOrderChange } from '../pantrioSelectors';
import { updateItemQuantityForInProgressOrder } from './orderEditing';
import { loadMealDetail } from './orderLoading';
import { mealPageClosed, updateItemNameOnBoxesForInProgressOrder } from './orderModalSlice';
import { checkIfPaymentMethodExists, nameOrder, saveOrder } from './orderSaving';
import {
  getMealRequest,
  getSubsidyRequest,
  NOW,
  openMeal,
  serveMeals,
  wireMeal,
  wireSubsidy,
} from './testing/openMeal';

const ORDER = 'GET /api/v4/pantrio/meals/12/user_orders';
const SAVE = 'PUT /api/v4/pantrio/meals/12/user_orders';
const kept = makePantrioOrderLine({ itemId: 2 });
const lines = [kept, makePantrioOrderLine()];

beforeEach(() => jest.useFakeTimers({ now: NOW }));

/** Opens meal 12 with a saved dish, and adds another one. */
async function editOrder(answer: unknown = camel_to_snake(lines)) {
  const page = await openMeal({ answers: { [SAVE]: answer }, order: [kept] });
  page.dispatch(updateItemQuantityForInProgressOrder({ itemId: 1, newQuantity: 1 }));
  const [track, onClosed] = [jest.fn(), jest.fn()];
  return {
    ...page,
    calendar: () => selectCalendarState(page.store.getState()),
    onClosed,
    save: (closeAfterSave = false) => page.dispatch(saveOrder(track, closeAfterSave, onClosed)),
    track,
  };
}

test('a save sends the whole order once, updates the calendar and loads the meal again', async () => {
  const { bodiesOf, calendar, dispatch, modal, onClosed, open, save, track } = await editOrder();
  dispatch(intervalSelected({ end: '2026-03-31', start: '2026-03-01' }));
  dispatch(setOrders({ 13: [kept] }));
  await Promise.all([save(), save()]);
  expect(bodiesOf(SAVE)).toEqual([camel_to_snake(lines)]);
  expect(calendar()).toMatchObject({
    busy: true,
    orderModal: { busy: true, mealId: 12 },
    ordersByMealId: { 12: lines, 13: [kept] },
    orderSavedNotification: { error: false, meal: { id: 12 }, success: true },
  });
  expect(track.mock.calls).toEqual([
    ['menu_viewed_with_placing_order', { mealId: 12, product: 'pantrio', userId: 7 }],
  ]);
  expect(onClosed).not.toHaveBeenCalled();

  await jest.advanceTimersByTimeAsync(0);
  expect(modal()).toMatchObject({ busy: false, isEventTracked: true, isSaving: false });
  await open(13);
  expect(modal().isEventTracked).toBe(false);
  expect(calendar().orderSavedNotification.success).toBe(false);
});

test('boxes without a valid name get the name of a new box, and saved ones keep theirs', async () => {
  const order = [makePantrioOrderLine({ itemId: 2, namesOnBoxes: ['J', 'Ann'], quantity: 2 })];
  const { bodiesOf, dispatch, modal } = await openMeal({ answers: { [SAVE]: refusal(500) }, order });
  dispatch(updateItemQuantityForInProgressOrder({ itemId: 1, newQuantity: 3 }));
  const setNames = (itemId: number, newNameOnBoxes: string[]) =>
    dispatch(updateItemNameOnBoxesForInProgressOrder({ itemId, newNameOnBoxes }));
  setNames(1, ['', ' B ', 'Sam']);
  setNames(2, ['J', '']);
  await dispatch(saveOrder(jest.fn()));
  expect(bodiesOf(SAVE)).toMatchObject([
    [{ names_on_boxes: ['J', 'Vera Castell'] }, { names_on_boxes: ['Vera Castell', 'Vera Castell', 'Sam'] }],
  ]);
  expect(camel_to_snake(modal().inProgressOrder)).toEqual(bodiesOf(SAVE)[0]);
});

test("if the account is missing, the order waits for the user's name", async () => {
  const { answers, bodiesOf, dispatch, modal, store } = await openMeal({
    answers: { 'GET /me': refusal(500), [SAVE]: camel_to_snake([makePantrioOrderLine()]) },
    user: { isAccountMissing: true },
  });
  dispatch(updateItemQuantityForInProgressOrder({ itemId: 1, newQuantity: 1 }));
  await dispatch(saveOrder(jest.fn()));
  expect(bodiesOf(SAVE)).toEqual([]);
  expect(selectCalendarState(store.getState()).orderSavedNotification.error).toBe(true);

  answers['GET /me'] = { data: { id: '7', attributes: { name: 'Vera Castell' } } };
  await dispatch(saveOrder(jest.fn()));
  expect(bodiesOf(SAVE)).toMatchObject([[{ names_on_boxes: ['Vera Castell'] }]]);
  await jest.advanceTimersByTimeAsync(0);
  expect(modal().isSaving).toBe(false);
});

test('a lost answer to an order that stands is a success', async () => {
  const { answers, bodiesOf, calendar, save } = await editOrder(noNetwork);
  answers[ORDER] = camel_to_snake([...lines].reverse());
  await save();
  expect(calendar()).toMatchObject({
    ordersByMealId: { 12: [...lines].reverse() },
    orderSavedNotification: { success: true },
  });
  expect(bodiesOf(SAVE)).toHaveLength(1);
});

test('an order that was saved in spite of an error appears in the calendar', async () => {
  const { answers, bodiesOf, calendar, save } = await editOrder(refusal(500));
  answers[ORDER] = () => bodiesOf(SAVE)[0] ?? camel_to_snake([kept]);
  await save();
  await jest.advanceTimersByTimeAsync(0);
  expect(calendar().ordersByMealId).toEqual({ 12: lines });
});

test("if the stored order can't be read, nothing is sent, because that could cancel dishes", async () => {
  const { answers, bodiesOf, calendar, save } = await editOrder();
  answers[ORDER] = noNetwork;
  await save();
  expect(bodiesOf(SAVE)).toEqual([]);
  expect(calendar()).toMatchObject({
    orderModal: { isSaving: false },
    orderSavedNotification: { error: true, success: false },
  });
});

test('an answer with the order from before the save has no effect if it arrives later', async () => {
  const { answers, dispatch, modal, save } = await editOrder();
  const { answer, send } = heldAnswer();
  answers[ORDER] = answer;
  // Loads the meal again, as it happens when the user returns to the unsaved dish.
  void dispatch(loadMealDetail({ mealId: 12 }));
  await jest.advanceTimersByTimeAsync(0);
  answers[ORDER] = camel_to_snake(lines);
  await save();
  await jest.advanceTimersByTimeAsync(0);
  // Dish 3 was cancelled on another device just before the save.
  send(camel_to_snake([kept, makePantrioOrderLine({ itemId: 3 })]));
  await jest.advanceTimersByTimeAsync(0);
  expect(modal()).toMatchObject({ inProgressOrder: lines, order: lines });
});

test('after a refused order, the app shows that another menu of the same lunch has used up the subsidy', async () => {
  const { answers, modal, save } = await editOrder(refusal(400));
  answers[getSubsidyRequest(12)] = wireSubsidy(0);
  await save();
  await jest.advanceTimersByTimeAsync(0);
  expect(modal()).toMatchObject({ inProgressOrder: lines, order: [kept], subsidyAmountRemaining: 0 });
});

test('a user whose free days were used up on another device can still order, and pays', async () => {
  const { answers, dispatch, modal } = await editOrder();
  answers[getMealRequest(12)] = wireMeal({
    userSubsidyInformation: { canOrderInMeal: true, subsidyPct: 0, subsidyType: 'none' },
  });
  answers[getSubsidyRequest(12)] = wireSubsidy(0);
  void dispatch(loadMealDetail({ mealId: 12 }));
  await jest.advanceTimersByTimeAsync(0);
  expect(modal()).toMatchObject({ inProgressOrder: lines, subsidyRule: { subsidyType: 'none' } });
});

test('boxes that another device has also ordered are no change once the others are removed', async () => {
  const { answers, dispatch, store } = await editOrder();
  const setQuantity = (itemId: number, newQuantity: number) =>
    dispatch(updateItemQuantityForInProgressOrder({ itemId, newQuantity }));
  const didChange = () => selectDidOrderChange(store.getState());
  setQuantity(2, 2);
  setQuantity(3, 1);
  // Only stored boxes have pickup codes.
  answers[ORDER] = camel_to_snake(
    [makePantrioOrderLine({ itemId: 2, quantity: 3 }), lines[1]!].map((line) => ({
      ...line,
      boxDisplayLabels: [],
    })),
  );
  void dispatch(loadMealDetail({ mealId: 12 }));
  await jest.advanceTimersByTimeAsync(0);
  setQuantity(3, 0);
  expect(didChange()).toBe(true);
  setQuantity(2, 3);
  expect(didChange()).toBe(false);
});

test("new pickup codes are added beside an unsaved dish, and don't count as a change", async () => {
  const { answers, dispatch, modal, store } = await editOrder();
  const boxDisplayLabels = [{ eaterName: 'Vera Castell', eaterNumber: 5, letterPrefix: 'A', menuItemId: 2 }];
  answers[ORDER] = camel_to_snake([{ ...kept, boxDisplayLabels }]);
  void dispatch(loadMealDetail({ mealId: 12 }));
  await jest.advanceTimersByTimeAsync(0);
  expect(modal().order).toMatchObject([{ boxDisplayLabels }]);
  dispatch(updateItemQuantityForInProgressOrder({ itemId: 1, newQuantity: 0 }));
  expect(selectDidOrderChange(store.getState())).toBe(false);
});

test("a guest's save closes the meal", async () => {
  const { calendar, onClosed, save } = await editOrder();
  await save(true);
  expect(calendar()).toMatchObject({
    orderModal: { mealId: null },
    orderSavedNotification: { success: true },
  });
  expect(onClosed).toHaveBeenCalledTimes(1);
});

test("a meal whose page has closed during the save isn't loaded again", async () => {
  const { bodiesOf, dispatch, modal, save } = await editOrder();
  const saving = save();
  dispatch(mealPageClosed({ mealId: 12 }));
  await saving;
  expect(modal().mealId).toBeNull();
  expect(bodiesOf(getMealRequest(12))).toHaveLength(1);
});

test('a saved order counts as a success, even if the requests after it fail', async () => {
  const { answers, calendar, dispatch, save, track } = await editOrder();
  dispatch(intervalSelected({ end: '2026-03-31', start: '2026-03-01' }));
  answers[getMealRequest(12)] = refusal(500);
  track.mockImplementation(() => {
    throw new Error('No analytics');
  });
  await save();
  await jest.advanceTimersByTimeAsync(0);
  expect(calendar()).toMatchObject({
    hasFailed: true,
    orderModal: { isLoadDue: true },
    orderSavedNotification: { error: false, success: true },
  });
});

test('if the overview was opened before, it shows the order', async () => {
  const { answers, dispatch, save, store } = await editOrder();
  answers[upcomingMealsRequest()] = [wireMeal({ id: 12 })];
  await dispatch(setupPantrioSummary({ isServer: true }));
  answers[upcomingMealsRequest()] = [wireMeal({ id: 12, orderedItems: 2 })];
  await save();
  await jest.advanceTimersByTimeAsync(0);
  expect(selectSummaryState(store.getState()).upcomingMeals).toMatchObject([{ id: 12, orderedItems: 2 }]);
});

const conflict = (code: string) => refusal(409, { code, meta: { meal_type: 'Lunch' } });
const conflictShown = (code: string) => ({
  orderConflictModal: { code, isVisible: true, meta: { mealType: 'Lunch' } },
});
const LIMIT = 'user_meal_service_order_limit_exceeded';

test.each([
  ['a conflict', conflict('user_order_conflict'), conflictShown('user_order_conflict'), false],
  ['a limit', conflict(LIMIT), conflictShown(LIMIT), false],
  ['a sold-out dish', refusal(409), { orderModal: { isMenuItemSoldOutModalVisible: true } }, false],
  ['a page of HTML', new Response('<h1>Oops</h1>', { status: 500 }), {}, true],
  ['a lost answer to an order that never arrived', noNetwork, {}, false],
])('%s is shown, and the edited order can be sent again', async (_what, answer, shown, hasNotice) => {
  const { bodiesOf, calendar, save, store, track } = await editOrder(answer);
  const leave = noteInSight(nameOrder(12));
  await save();
  expect(calendar()).toMatchObject({
    ...shown,
    orderSavedNotification: { error: hasNotice, success: false },
  });
  expect([selectUnsaidError(store.getState()), track.mock.calls]).toEqual([null, []]);
  await save();
  leave();
  expect(bodiesOf(SAVE)[1]).toEqual(camel_to_snake(lines));
});

test.each([
  ['success', camel_to_snake(lines), { 12: lines }],
  ['conflict', conflict(LIMIT), {}],
  ['sold-out dish', refusal(409), {}],
  ['failure', refusal(500), {}],
])(
  'a late %s leaves the next meal alone, and a refusal is said by a notice',
  async (what, answer, ordersByMealId) => {
    const late = heldAnswer();
    const { calendar, onClosed, open, save, store } = await editOrder(late.answer);
    const saving = save(true);
    await open(13);
    const before = calendar();
    late.send(answer);
    await saving;
    expect(calendar()).toEqual({ ...before, ordersByMealId });
    expect(selectUnsaidError(store.getState())).toBe(what === 'success' ? null : 0);
    expect(onClosed).not.toHaveBeenCalled();
  },
);

test("a refused lunch that no longer exists doesn't change the next meal", async () => {
  const { answers, modal, open, save } = await editOrder(refusal(500));
  const { answer, send } = heldAnswer();
  answers[getMealRequest(12)] = answer;
  await save();
  await open(13);
  const next = modal();
  send(refusal(404));
  await jest.advanceTimersByTimeAsync(0);
  expect(modal()).toBe(next);
});

test('a save while the meal is loading sends nothing, because that would cancel the order', async () => {
  const { bodiesOf, open, save } = await editOrder();
  await Promise.all([open(12), save()]);
  expect(bodiesOf(SAVE)).toEqual([]);
});

test.each([
  [{ id: 1, brand: 'Visa' }, true],
  [refusal(404), false],
  [refusal(500), 'unknown'],
])('a card counts as missing only if the backend says so (%#)', async (answer, outcome) => {
  const { dispatch } = serveMeals({ answers: { 'GET /api/v4/pantrio/me/payment_method': answer } });
  expect(await dispatch(checkIfPaymentMethodExists()).catch(() => 'unknown')).toBe(outcome);
});
