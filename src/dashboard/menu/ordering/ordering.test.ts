import { catchUp } from '@/core/http/catchUp';
import { sendWaitingRequests } from '@/core/http/waitingRequests';
import { navigationRef, PAGE_NAME } from '@/core/navigation/navigation';
import { calendarPage } from '@/dashboard/common/dishPage';
import {
  resetMealServicesOnDateChange,
  setCalendarFilters,
  updateSubsidyRemainingAmount,
} from '@/dashboard/data/calendar/calendarActions';
import { loadCalendar } from '@/dashboard/data/calendar/calendarLoading';
import { selectCalendar, selectCalendarMealServices } from '@/dashboard/data/calendar/calendarSelectors';
import {
  selectOrderConflictWarningModal,
  selectPTHybridWarningModal,
} from '@/dashboard/data/ordering/warningModalsSlice';
import { finishRequests } from '@/dashboard/data/savingRequests';
import {
  DATE,
  DELETE_ORDER,
  GET_ORDERS,
  GET_PROFILE,
  GET_TOTAL,
  PATCH_ORDER,
  POST_ORDER,
} from '@/dashboard/data/testing/calendar';
import { wireOrderTotal } from '@/dashboard/data/testing/wire';
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { fetchBillingPaymentMethod, selectBilling } from '@/dashboard/state/billing/billingSlice';
import { selectIsOrderPlacedModalVisible } from '@/dashboard/state/overlays/orderPlacedModalSlice';
import type { MenuItem, UserOrder, UserSubsidyInformation } from '@/dashboard/state/records';
import { makeDish, makeLocation, makeOrder } from '@/dashboard/state/testing/dishes';
import { wireProfile } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makePages, makeService } from '../testing/pages';
import { decreaseOrder, increaseOrder, type OrderNotices } from './orderingGates';
import { saveItemOrder } from './placeItemOrder';

jest.mock('@/core/http/catchUp');

const GET_CARD = 'GET /api/v4/pantrio/me/payment_method';
const wireCard = { id: 5, brand: 'Visa', obscured_number: '4242', exp_month: '1', exp_year: '2030' };

const THIRTY_DOLLARS = { lowestLevelSubsidyRuleAmount: 3000, remainingOrderableAmount: 3000 };
const PARTLY_PAID = { subsidyPct: 70, subsidyType: 'partial_percentage' } as const;

type Route = ReturnType<typeof navigationRef.getCurrentRoute>;
type Routes = ReturnType<typeof navigationRef.getRootState>;
/** The last screen lies above the others. */
function open(...names: string[]): void {
  const routes = names.map((name) => ({ key: name, name }));
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue(routes.at(-1) as Route);
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes } as Routes);
}

interface Start {
  answers?: Record<string, unknown>;
  /** The user's answer to the dish's notices. */
  confirm?: (notices: OrderNotices) => Promise<boolean>;
  /** Other dishes of the meal, which stand before this one. */
  firstItems?: MenuItem[];
  hasBothRFAndPT?: boolean;
  isAdministrator?: boolean;
  item?: MenuItem;
  orders?: UserOrder[];
  subsidy?: UserSubsidyInformation;
}

/** A calendar with one lunch, ready for a tap. */
function start({
  answers = {},
  confirm = async () => true,
  firstItems = [],
  hasBothRFAndPT = false,
  isAdministrator = false,
  item = makeDish(),
  orders = [],
  subsidy,
}: Start = {}) {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const given: Record<string, unknown> = {
    [GET_PROFILE]: wireProfile(),
    [GET_TOTAL]: wireOrderTotal(),
    [GET_CARD]: refusal(404),
    [POST_ORDER]: () => ({ ...lastBody(POST_ORDER), id: 90 }),
    [PATCH_ORDER]: () => lastBody(PATCH_ORDER),
    [DELETE_ORDER]: {},
    ...answers,
  };
  const sent = serve(given);
  const lastBody = (name: string) => Object(sent.findLast(({ request }) => request === name)?.body);
  const location = makeLocation({ isCompanyAdmin: isAdministrator });
  const items = [...firstItems, item];
  const service = makeService({
    hasBothRFAndPT,
    items,
    mealIds: items.map(({ mealId }) => mealId),
    subsidy: { ...THIRTY_DOLLARS, ...subsidy },
  });
  const store = makePages({ profile: { assignedLocations: [location] }, service });
  store.dispatch(setCalendarFilters({ date: DATE }));
  const day = {
    mealsServices: selectCalendarMealServices(store.getState()),
    orderTotal: {},
    unreadableAt: [],
    userOrders: orders,
  };
  store.dispatch(loadCalendar.pending('load', { date: DATE }));
  store.dispatch(loadCalendar.fulfilled(day, 'load', { date: DATE }));
  const dish = { item, page: calendarPage };
  const onAskingForCard = jest.fn();
  open(PAGE_NAME.calendar);
  return {
    add: () => void store.dispatch(increaseOrder({ ...dish, confirm, onAskingForCard })),
    calendar: () => selectCalendar(store.getState()),
    onAskingForCard,
    remove: () => store.dispatch(decreaseOrder(dish)),
    /** The orders sent so far. */
    saves: () =>
      sent
        .filter(({ request }) => [POST_ORDER, PATCH_ORDER, DELETE_ORDER].includes(request))
        .map(({ body, request }) => [request, Object(body).quantity]),
    sent,
    store,
  };
}

const wait = (ms = 50) => jest.advanceTimersByTimeAsync(ms);
const quantities = (orders: UserOrder[]) => orders.map(({ quantity }) => quantity);

afterEach(() => jest.useRealTimers());

test('an order shows at once with what is left of the subsidy, is saved, and ends with the new total', async () => {
  const { answer, send } = heldAnswer();
  const page = start({ answers: { [POST_ORDER]: answer } });
  page.add();
  expect(page.calendar()).toMatchObject({
    mealsServices: [{ userSubsidyInformation: { remainingOrderableAmount: 1800 } }],
    orderingItem: { id: 812, mealId: 7 },
    userOrders: [{ names: ['Ann Lee'], quantity: 1 }],
  });
  await wait();
  // Everything waits for the answer.
  page.add();
  await wait();
  send(makeOrder(1));
  await wait();
  expect(page.saves()).toEqual([[POST_ORDER, 1]]);
  expect(page.calendar()).toMatchObject({
    isPlacingOrderLoading: null,
    mealsServices: [{ userSubsidyInformation: { remainingOrderableAmount: 3000 } }],
    orderingItem: null,
    userOrders: [{ id: 90, quantity: 1 }],
  });
  expect(selectIsOrderPlacedModalVisible(page.store.getState())).toBe(true);
});

test('a dish on two menus of a meal is ordered from the tapped one', async () => {
  const page = start({ firstItems: [makeDish({ mealId: 6 })] });
  page.add();
  await wait();
  expect(page.sent.find(({ request }) => request === POST_ORDER)?.body).toMatchObject({ item: 812, meal: 7 });
});

test('two taps before the save has started order two boxes, once', async () => {
  const page = start();
  page.add();
  page.add();
  await wait();
  expect(page.saves()).toEqual([[POST_ORDER, 2]]);
});

const saved = (quantity: number) => [makeOrder(quantity)];

test.each<[string, Start, ('add' | 'remove')[], unknown[][]]>([
  ['a burst of taps is one order', {}, ['add', 'add'], [[POST_ORDER, 2]]],
  ['back at the saved quantity nothing is sent', { orders: saved(1) }, ['add', 'remove'], []],
  [
    'the last box is given back at once',
    { orders: saved(2) },
    ['add', 'remove', 'remove', 'remove'],
    [[DELETE_ORDER, undefined]],
  ],
])('for an administrator, %s', async (_, given, taps, saves) => {
  const page = start({ ...given, isAdministrator: true });
  for (const tap of taps) page[tap]();
  await wait(1050);
  expect(page.saves()).toEqual(saves.filter(([request]) => request === DELETE_ORDER));
  await wait(100);
  expect(page.saves()).toEqual(saves);
  expect(page.calendar()).toMatchObject({ isPlacingOrderLoading: null, orderingItem: null });
});

test.each<[string, UserOrder[], unknown[]]>([
  ['a new order', [], [POST_ORDER, 3]],
  ['a saved one', saved(1), [PATCH_ORDER, 4]],
])("an administrator's quick taps add no more to %s than the last-minute stock", async (_, orders, save) => {
  const item = makeDish({ isOpenForLastMinOrders: true, lastMinuteQuantityAvailable: 3 });
  const page = start({ isAdministrator: true, item, orders });
  for (let tap = 0; tap < 5; tap += 1) {
    page.add();
    await wait(10);
  }
  await wait(1100);
  expect(page.saves()).toEqual([save]);
  const created = page.sent.find(({ request }) => request === POST_ORDER)?.body;
  if (created) expect(Object.keys(created)).toEqual(['item', 'meal', 'names', 'quantity']);
});

test("an administrator's order doesn't wait any longer when the application leaves the foreground", async () => {
  const page = start({ isAdministrator: true });
  page.add();
  page.add();
  void sendWaitingRequests();
  await wait(0);
  expect(page.saves()).toEqual([[POST_ORDER, 2]]);
  void sendWaitingRequests();
  await wait(1100);
  expect(page.saves()).toHaveLength(1);
});

test('another page loads only once a waiting order is saved and has its total', async () => {
  const { answer, send } = heldAnswer();
  const page = start({ answers: { [GET_TOTAL]: answer }, isAdministrator: true });
  const load = jest.fn();
  page.add();
  void finishRequests().then(load);
  await wait();
  expect([page.saves(), load.mock.calls]).toEqual([[[POST_ORDER, 1]], []]);
  send(wireOrderTotal());
  await wait();
  expect(load).toHaveBeenCalled();
});

test('the toast compares with the saved quantity, and the last names are removed first', async () => {
  const orders = [makeOrder(3, { names: ['Ann', 'Bo', 'Cy'] })];
  const page = start({ isAdministrator: true, orders });
  page.remove();
  page.remove();
  page.add();
  await wait(1100);
  expect(page.sent.find(({ request }) => request === PATCH_ORDER)?.body).toMatchObject({
    names: ['Ann', 'Ann Lee'],
    quantity: 2,
  });
  expect(page.calendar().orderToast).toMatchObject({ action: 'decreased', oldQuantity: 3, quantity: 2 });
});

type Page = ReturnType<typeof start>;

function rename({ calendar, store }: Page): void {
  const [mealService] = calendar().mealsServices;
  const itemOrder = makeOrder(2, { names: ['Ann', 'Bo'] });
  const request = { itemOrder, mealService: mealService!, orderQuantityAction: 'decreased' } as const;
  void store.dispatch(saveItemOrder(calendarPage, request));
}

test.each<[string, (page: Page) => void, number, unknown, number]>([
  ['a box is given back', ({ remove }) => remove(), 1, wireOrderTotal(), 1],
  ['one gets a new name', rename, 2, wireOrderTotal(), 0],
  ['one is added', ({ add }) => add(), 3, wireOrderTotal(), 0],
  ['one is added whose total fails', ({ add }) => add(), 3, refusal(500), 1],
])('when %s, the menus load again if only they tell what follows', async (...row) => {
  const [, change, quantity, total, loads] = row;
  const page = start({ answers: { [GET_TOTAL]: total }, orders: saved(2) });
  change(page);
  await wait();
  expect(page.calendar()).toMatchObject({ isPlacingOrderLoading: null, orderingItem: null });
  expect(quantities(page.calendar().originalUserOrders)).toEqual([quantity]);
  expect(catchUp).toHaveBeenCalledTimes(loads);
  expect(selectIsOrderPlacedModalVisible(page.store.getState())).toBe(quantity > 2 && loads === 0);
});

test('a refused order is rolled back with its subsidy, and the reason is reported', async () => {
  const page = start({ answers: { [PATCH_ORDER]: refusal(400, { message: 'Too late' }) }, orders: saved(1) });
  page.add();
  expect(quantities(page.calendar().userOrders)).toEqual([2]);
  await wait();
  expect(page.calendar()).toMatchObject({
    isPlacingOrderLoading: null,
    mealsServices: [{ userSubsidyInformation: { remainingOrderableAmount: 3000 } }],
    orderingItem: null,
  });
  expect(quantities(page.calendar().userOrders)).toEqual([1]);
  expect(selectAppErrors(page.store.getState())).toMatchObject([{ message: 'Too late' }]);
});

test('an order that was stored although its answer was lost counts as saved', async () => {
  const boxes = makeOrder(2);
  const page = start({
    answers: { [GET_ORDERS]: [boxes], [POST_ORDER]: refusal(500) },
    isAdministrator: true,
  });
  page.add();
  page.add();
  await wait(1200);
  expect(page.saves()).toEqual([[POST_ORDER, 2]]);
  expect(page.calendar().originalUserOrders).toMatchObject([boxes]);
  expect(selectAppErrors(page.store.getState())).toEqual([]);
});

test("an order whose answer was lost is looked up before the next tap, which doesn't create a second one", async () => {
  const posts = [refusal(500)];
  const searches = [refusal(500)];
  const page = start({
    answers: {
      [GET_ORDERS]: () => searches.shift() ?? [makeOrder(1)],
      [POST_ORDER]: () => posts.shift() ?? makeOrder(1),
    },
  });
  page.add();
  await wait();
  expect(quantities(page.calendar().userOrders)).toEqual([]);
  // Before the orders have loaded again.
  page.add();
  await wait();
  expect(page.saves()).toEqual([
    [POST_ORDER, 1],
    [PATCH_ORDER, 1],
  ]);
  expect(quantities(page.calendar().userOrders)).toEqual([1]);
});

test('a refusal after the day was changed leaves the new day alone', async () => {
  const { answer, send } = heldAnswer();
  const page = start({ answers: { [POST_ORDER]: answer } });
  page.add();
  await wait();
  const tomorrow = makeService({ mealIds: [50], subsidy: { remainingOrderableAmount: 900 } });
  page.store.dispatch(updateSubsidyRemainingAmount([{ ...tomorrow, deliveryStatus: {} }]));
  send(refusal(409, { code: 'user_order_conflict', meta: {} }));
  await wait();
  expect(page.calendar()).toMatchObject({ orderingItem: null, userOrders: [] });
  expect(page.calendar().mealsServices[0]!.userSubsidyInformation.remainingOrderableAmount).toBe(900);
  expect(selectOrderConflictWarningModal(page.store.getState()).isOrderConflictModalVisible).toBe(true);
});

describe('who has to pay', () => {
  test.each<[string, Start]>([
    ['has stored a card on another device', { answers: { [GET_CARD]: wireCard }, subsidy: PARTLY_PAID }],
    ['orders for the company', { isAdministrator: true, subsidy: PARTLY_PAID }],
    ['pays nothing after all', {}],
  ])('but %s just orders', async (_, given) => {
    const page = start(given);
    page.add();
    await wait(1100);
    expect(selectBilling(page.store.getState()).isModalVisible).toBe(false);
    expect(page.saves()).toEqual([[POST_ORDER, 1]]);
  });

  test.each<[string, Start]>([
    ['a part', { subsidy: PARTLY_PAID }],
    ['the buy-in', { subsidy: { userBuyIn: 300 } }],
    [
      'only taxes, which the price does not show,',
      {
        item: makeDish({ price: { base: 1100, effective: 1400, priceWithServiceFees: 1300 } }),
        subsidy: { remainingOrderableAmount: 1350, subsidyPct: 100, subsidyType: 'partial_dollar' },
      },
    ],
  ])('%s is asked for a card, and the order follows once it is stored', async (_, given) => {
    const page = start(given);
    page.add();
    page.add();
    await wait();
    expect(page.onAskingForCard.mock.calls).toEqual([[true], [false]]);
    expect(page.saves()).toEqual([]);
    const { isModalVisible, onBillingSuccess } = selectBilling(page.store.getState());
    expect(isModalVisible).toBe(true);
    onBillingSuccess?.();
    await wait();
    expect(page.saves()).toEqual([[POST_ORDER, 1]]);
  });

  test('is not asked for a card when the look-up failed, and orders nothing', async () => {
    const page = start({ answers: { [GET_CARD]: refusal(500) }, subsidy: PARTLY_PAID });
    page.add();
    await wait();
    expect(selectBilling(page.store.getState()).isModalVisible).toBe(false);
    expect(selectAppErrors(page.store.getState())).toMatchObject([{ isBlocker: undefined }]);
    expect(page.saves()).toEqual([]);
  });

  test.each<[string, (page: ReturnType<typeof start>) => unknown]>([
    ['another day', ({ store }) => store.dispatch(resetMealServicesOnDateChange())],
    ['the full menu', () => open(PAGE_NAME.mealDetails)],
    ["the full menu's user guide", () => open(PAGE_NAME.mealDetails, PAGE_NAME.userGuide)],
  ])('is told that nothing was ordered when %s has been opened during the look-up', async (_, leave) => {
    const { answer, send } = heldAnswer();
    const page = start({ answers: { [GET_CARD]: answer }, subsidy: PARTLY_PAID });
    page.add();
    await wait();
    leave(page);
    send(wireCard);
    await wait();
    expect(page.onAskingForCard).toHaveBeenLastCalledWith(false);
    expect(selectBilling(page.store.getState()).isModalVisible).toBe(false);
    expect(page.saves()).toEqual([]);
    expect(selectAppErrors(page.store.getState())).toMatchObject([{ notice: "Lentil Bowl wasn't ordered." }]);
  });

  test('gets the dish, and is not asked for a card that was found, if another screen loads it meanwhile', async () => {
    const { answer, send } = heldAnswer();
    const answers = [answer, heldAnswer().answer];
    const page = start({ answers: { [GET_CARD]: () => answers.shift() }, subsidy: PARTLY_PAID });
    page.add();
    await wait();
    open(PAGE_NAME.billingInfo);
    void page.store.dispatch(fetchBillingPaymentMethod());
    send(wireCard);
    await wait();
    expect(selectBilling(page.store.getState()).isModalVisible).toBe(false);
    expect(page.saves()).toEqual([[POST_ORDER, 1]]);
  });

  test('finds the dish in the list of orders that was opened during the look-up', async () => {
    const { answer, send } = heldAnswer();
    const page = start({ answers: { [GET_CARD]: answer }, subsidy: PARTLY_PAID });
    page.add();
    await wait();
    open(PAGE_NAME.orders);
    jest.mocked(catchUp).mockClear();
    send(wireCard);
    await wait();
    expect(page.saves()).toEqual([[POST_ORDER, 1]]);
    expect(catchUp).toHaveBeenCalledTimes(1);
  });

  test('orders nothing if the subsidy was used up while the card was entered', async () => {
    const page = start({ subsidy: { userBuyIn: 300 } });
    page.add();
    await wait();
    const empty = makeService({ subsidy: { remainingOrderableAmount: 100 } });
    page.store.dispatch(updateSubsidyRemainingAmount([{ ...empty, deliveryStatus: {} }]));
    selectBilling(page.store.getState()).onBillingSuccess?.();
    await wait();
    expect(page.saves()).toEqual([]);
  });
});

test('beside a buffet only the first order asks for confirmation', async () => {
  const page = start({ hasBothRFAndPT: true });
  page.add();
  await wait();
  const { isPTHybridWarningModalVisible, mealType, onSuccess } = selectPTHybridWarningModal(
    page.store.getState(),
  );
  expect([isPTHybridWarningModalVisible, mealType]).toEqual([true, 'Lunch']);
  expect(page.saves()).toEqual([]);
  onSuccess?.();
  await wait();
  expect(page.saves()).toEqual([[POST_ORDER, 1]]);
  page.add();
  await wait();
  expect(page.saves()).toEqual([
    [POST_ORDER, 1],
    [PATCH_ORDER, 2],
  ]);
});

/** A menu that was loaded before the deadline, and doesn't know the last-minute stock. */
const justClosed = { lastMinuteStart: Date.now() - 6_000 };

const SALAD = 31;
const ALLERGEN_FREE = 577;
const ENTREE = 15;

test.each<[string, Partial<MenuItem>, Partial<OrderNotices> | null]>([
  ['an ordinary dish', {}, null],
  ['an allergen-free box', { tags: [ALLERGEN_FREE] }, { isItemAllergenFree: true }],
  ['a cold entree', { isServedAtRoomTemperature: true }, { showRoomTemperatureWarning: true }],
  ['a salad', { isServedAtRoomTemperature: true, tags: [ENTREE, SALAD] }, null],
  [
    'a last-minute box',
    { isOpenForLastMinOrders: true, lastMinuteQuantityAvailable: 3 },
    { isLastMinuteOrdering: true },
  ],
  ['a dish whose deadline has just passed', justClosed, { isLastMinuteOrdering: true }],
  ['a dish before its deadline', { lastMinuteStart: Date.now() + 300_000 }, null],
])('the first unit of %s shows the notices that apply', async (_, fields, notices) => {
  const confirm = jest.fn(async () => false);
  const page = start({ confirm, item: makeDish(fields) });
  page.add();
  await wait();
  const none = { isItemAllergenFree: false, isLastMinuteOrdering: false, showRoomTemperatureWarning: false };
  expect(confirm.mock.calls).toEqual(notices ? [[{ ...none, ...notices }]] : []);
  expect(page.saves()).toEqual(notices ? [] : [[POST_ORDER, 1]]);
});

describe('a dish that is confirmed late', () => {
  const item = makeDish({ tags: [ALLERGEN_FREE] });
  const confirm = () => new Promise<boolean>((answer) => setTimeout(answer, 100, true));

  function reload({ calendar, store }: ReturnType<typeof start>, dish: MenuItem) {
    const [service] = calendar().mealsServices;
    const mealsServices = [{ ...service!, items: { pantrio: [dish] } }];
    const day = { mealsServices, orderTotal: {}, unreadableAt: [], userOrders: [] };
    store.dispatch(loadCalendar.pending('reload', { date: DATE, refresh: true }));
    store.dispatch(loadCalendar.fulfilled(day, 'reload', { date: DATE, refresh: true }));
  }

  test('asks again when it has become a last-minute order by then', async () => {
    const ask = jest.fn<Promise<boolean>, [OrderNotices]>(confirm);
    const page = start({ confirm: ask, item });
    page.add();
    reload(page, { ...item, isOpenForLastMinOrders: true, lastMinuteQuantityAvailable: 3 });
    await wait(300);
    expect(ask.mock.calls.map(([{ isLastMinuteOrdering }]) => isLastMinuteOrdering)).toEqual([false, true]);
    expect(page.saves()).toEqual([[POST_ORDER, 1]]);
  });

  test('asks again, once, when its deadline passes meanwhile', async () => {
    const ask = jest.fn<Promise<boolean>, [OrderNotices]>(confirm);
    const page = start({ confirm: ask, item: { ...item, lastMinuteStart: Date.now() + 60 } });
    page.add();
    await wait(300);
    expect(ask.mock.calls.map(([{ isLastMinuteOrdering }]) => isLastMinuteOrdering)).toEqual([false, true]);
    expect(page.saves()).toEqual([[POST_ORDER, 1]]);
  });

  test("keeps the user's name when the menu says by then that the deadline hasn't passed", async () => {
    const page = start({ confirm, item: { ...item, ...justClosed } });
    page.add();
    reload(page, item);
    await wait(200);
    expect(page.sent.find(({ request }) => request === POST_ORDER)?.body).toMatchObject({
      names: ['Ann Lee'],
    });
  });

  test('is left alone while it is being ordered already', async () => {
    const { answer, send } = heldAnswer();
    const page = start({ answers: { [POST_ORDER]: answer }, confirm, item });
    page.add();
    await wait(50);
    page.add();
    await wait(200);
    send(makeOrder(1));
    await wait();
    expect(page.saves()).toEqual([[POST_ORDER, 1]]);
    expect(selectAppErrors(page.store.getState())).toEqual([]);
  });
});

test.each<[string, Partial<MenuItem>]>([
  ['', { isOpenForLastMinOrders: true, lastMinuteQuantityAvailable: 3 }],
  [' just after the deadline', justClosed],
])("a last-minute box is not labelled with the user's name%s", async (_, fields) => {
  const page = start({ item: makeDish(fields) });
  page.add();
  await wait();
  expect(page.sent.find(({ request }) => request === POST_ORDER)?.body).toMatchObject({
    names: ['Last Minute Order'],
  });
});
