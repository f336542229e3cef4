import { NavigationContainer, useIsFocused } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { catchUp } from '@/core/http/catchUp';
import { type LegacyRoutes, navigate, navigationRef } from '@/core/navigation/navigation';
import { setDataInLocalStorage, STORAGE_KEYS } from '@/core/session/storage';
import { heldAnswer, noNetwork, refusal } from '@/dashboard/state/testing/server';
import { beAway } from '@/platform/testing/beAway';
import { useReload } from '@/ui/pages/useReload';
import { API_TIMEOUT_DEFAULT_MESSAGE, DEEP_LINKS_DEFAULT_MESSAGE, GONE_MEAL_MESSAGE } from '../../constants';
import { LeaveQuestion } from '../../ordering/leaving/LeaveQuestion';
import { selectUnsaidError } from '../../state/app/appErrors';
import { selectLocation, set_location } from '../../state/app/header';
import {
  reloadInProgressOrder,
  updateItemQuantityForInProgressOrder,
} from '../../state/pantrio/order/orderEditing';
import { loadMealDetail } from '../../state/pantrio/order/orderLoading';
import { resetOrderModal, setOrderModalFilters } from '../../state/pantrio/order/orderModalSlice';
import {
  getMealRequest,
  getSubsidyRequest,
  NOW,
  type Scene,
  serveMeals,
  TOTAL,
  wireMeal,
  wireSubsidy,
  wireTotal,
} from '../../state/pantrio/order/testing/openMeal';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { CANAL, makeLocation } from '../../state/testing/makeLegacyStore';
import { makePantrioItem, makePantrioOrderLine } from '../../state/testing/pantrioMakers';
import { PantrioMealDetails } from './PantrioMealDetails';

const mockTrack = jest.fn();
jest.mock('@/core/reporting/analytics', () => ({ useTrackAnalytics: () => mockTrack }));

const SAVE = 'PUT /api/v4/pantrio/meals/12/user_orders';
const ORDER = 'GET /api/v4/pantrio/meals/12/user_orders';
const CARD = 'GET /api/v4/pantrio/me/payment_method';
const TOAST = 'Your Wednesday, Mar 11 Lunch order has been placed.';
const SAVE_ERROR = 'An unexpected error has occurred while saving your meal.';
const QUESTION = /Do you want to abandon/;
const BUY_IN = { [getSubsidyRequest(12)]: wireSubsidy(1500, 300) };
const PARTIAL = {
  userSubsidyInformation: { canOrderInMeal: true, subsidyPct: 70, subsidyType: 'partial_percentage' },
} as const;
const GUEST = [makeLocation(412, 'Harbor Street', { is_guest: true })];
const Stack = createNativeStackNavigator<LegacyRoutes>();
const Blank = () => null;
const loadCalendar = jest.fn();
const Calendar = () => {
  useReload(useIsFocused(), loadCalendar);
  return null;
};

beforeEach(() => jest.useFakeTimers({ now: NOW }));

const pass = (milliseconds = 500) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const route = () => navigationRef.getCurrentRoute()?.name;
/** The last match, because the review repeats the footer's buttons above them. */
const button = (name: string | RegExp) => screen.getAllByRole('button', { name }).at(-1)!;

async function run(step: () => unknown) {
  act(() => void step());
  await pass();
  // Lets the timers run that were started by the first pass.
  await pass();
}
const press = (name: string | RegExp) => run(() => fireEvent.press(button(name)));
const goBack = () => run(() => navigationRef.goBack());

async function show(scene: Scene = {}, params: LegacyRoutes['PantrioMealDetails'] = { mealId: 12 }) {
  const page = serveMeals({ ...scene, answers: { [SAVE]: [makePantrioOrderLine()], ...scene.answers } });
  render(
    <Provider store={page.store}>
      <LeaveQuestion>
        <NavigationContainer ref={navigationRef}>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen component={Calendar} name="PantrioCalendar" />
            <Stack.Screen component={Blank} name="PantrioOverview" />
            <Stack.Screen component={Blank} name="MyAccount" />
            <Stack.Screen component={PantrioMealDetails} name="PantrioMealDetails" />
          </Stack.Navigator>
        </NavigationContainer>
      </LeaveQuestion>
    </Provider>,
  );
  await run(() => navigate('PantrioMealDetails', params));
  return {
    ...page,
    loads: () => page.bodiesOf(getMealRequest(12)).length,
    setQuantity: (newQuantity: number) =>
      run(() => page.dispatch(updateItemQuantityForInProgressOrder({ itemId: 1, newQuantity }))),
  };
}

async function showEdited(scene?: Scene) {
  const page = await show(scene);
  await page.setQuantity(1);
  return page;
}

describe('loading', () => {
  test('a meal that was opened without a network appears by itself later', async () => {
    const page = await show({ answers: { [getMealRequest(12)]: refusal(503) } });
    page.answers[getMealRequest(12)] = wireMeal();
    await pass(10_000);
    expect(button('Next meal')).toBeOnTheScreen();
  });

  test('a meal that got no answer after an order also appears by itself', async () => {
    const page = await showEdited();
    await pass(10_000);
    page.answers[getMealRequest(12)] = refusal(503);
    await press('Place Order');
    expect(screen.getByText(API_TIMEOUT_DEFAULT_MESSAGE)).toBeOnTheScreen();
    page.answers[getMealRequest(12)] = wireMeal();
    await pass(10_000);
    expect(button('Next meal')).toBeOnTheScreen();
    expect(page.bodiesOf(SAVE)).toHaveLength(1);
  });

  test.each([
    ['an id that is no number', { mealId: 'soup' }, refusal(404), DEEP_LINKS_DEFAULT_MESSAGE],
    ['an unknown office', { mealId: '12', locationId: '999' }, wireMeal(), DEEP_LINKS_DEFAULT_MESSAGE],
    ['an unknown meal', { mealId: 12 }, refusal(404), DEEP_LINKS_DEFAULT_MESSAGE],
    ['a failing service', { mealId: 12 }, refusal(500), API_TIMEOUT_DEFAULT_MESSAGE],
    ['a busy service', { mealId: 12 }, refusal(429), API_TIMEOUT_DEFAULT_MESSAGE],
    ['a lost network', { mealId: 12 }, noNetwork, API_TIMEOUT_DEFAULT_MESSAGE],
  ])('%s shows the error view, and going back asks nothing', async (_, params, answer, message) => {
    await show({ answers: { [getMealRequest(12)]: answer } }, params);
    expect(screen.getByText(message)).toBeOnTheScreen();
    await goBack();
    expect(route()).toBe('PantrioCalendar');
  });

  test('a link switches to its office, loads once and shows nothing of the last meal', async () => {
    const page = await show({ user: { product: 'catering' } }, { mealId: 13 });
    await run(() => page.dispatch(setOrderModalFilters({ allergenTagIds: [4] })));
    page.answers[getMealRequest(12)] = wireMeal({ optionNumber: 1 });
    await run(() => navigate('PantrioMealDetails', { locationId: String(CANAL.id), mealId: '12' }));
    expect(selectLocation(page.store.getState(), 'pantrio')?.id).toBe(CANAL.id);
    expect(page.loads()).toBe(1);
    expect(page.modal()).toMatchObject({ filters: { allergenTagIds: [4] }, meal: { id: 12 } });
  });

  test('an allergy that was added on the web filters the menu, also after returning to an unsaved dish', async () => {
    await setDataInLocalStorage(STORAGE_KEYS.dashboard.orderModal.isDietaryProfileApplied, true);
    const addAllergy = (id: number, name: string) => ({
      'GET /api/v4/catering/me': {
        results: { company: { id: 31 }, dietary_allergen_info: [{ category: 13, id, name }], id: 57 },
      },
    });
    const page = await showEdited({ answers: addAllergy(40, 'Peanut') });
    expect(screen.getByText(/allergen: Peanut$/)).toBeOnTheScreen();
    Object.assign(page.answers, addAllergy(41, 'Sesame'));
    await run(() => beAway(5));
    expect(screen.getByText(/allergen: Sesame$/)).toBeOnTheScreen();
    expect(screen.getByText('1 Selected item')).toBeOnTheScreen();
  });

  test('when an open menu is delivered, it shows the ratings', async () => {
    await show({ order: [makePantrioOrderLine()] });
    jest.setSystemTime(new Date('2026-03-11T13:00:00-07:00'));
    act(() => catchUp('a time in the menus or orders has come'));
    await pass(0);
    expect(screen.getByText('Items Ordered')).toBeOnTheScreen();
  });

  test('"Order More" stays during last-minute ordering, and then the ratings appear by themselves', async () => {
    jest.setSystemTime(new Date('2026-03-11T13:00:00-07:00'));
    const lastMinuteEndTime = '2026-03-11T14:00:00-07:00';
    await show({
      meal: { isLastMinuteOrderingEnabled: true, lastMinuteEndTime },
      order: [makePantrioOrderLine()],
    });
    await press('Order More');
    await run(() => catchUp('somebody came back to old data'));
    expect(button('Rate Now')).toBeOnTheScreen();

    jest.setSystemTime(new Date(lastMinuteEndTime).getTime() + 1000);
    act(() => catchUp('a time in the menus or orders has come'));
    await pass(0);
    expect(screen.getByText('Items Ordered')).toBeOnTheScreen();
  });

  test.each([
    ['beside an unsaved dish', 1],
    ['just before a dish is picked', 0],
  ])('a menu that is served %s turns into ratings once that is dropped', async (_, picked) => {
    const page = await show({ order: [makePantrioOrderLine({ itemId: 2 })] });
    const { answer, send } = heldAnswer();
    page.answers[getMealRequest(12)] = answer;
    await page.setQuantity(picked);
    jest.setSystemTime(new Date('2026-03-11T13:00:00-07:00'));
    await run(() => catchUp('a time in the menus or orders has come'));
    await page.setQuantity(1);
    await run(() => send(wireMeal()));
    expect(screen.getByText('2 Selected items')).toBeOnTheScreen();
    await run(() => page.dispatch(reloadInProgressOrder()));
    expect(screen.getByText('Items Ordered')).toBeOnTheScreen();
  });

  test('when the user returns, unsaved changes stay, and the meal loads only if it was closed or for the profile builder', async () => {
    const page = await showEdited();
    await run(() => navigate('MyAccount'));
    await goBack();
    expect(screen.getByText('1 Selected item')).toBeOnTheScreen();
    expect(page.loads()).toBe(1);

    await run(() => navigate('MyAccount'));
    await run(() => page.dispatch(resetOrderModal()));
    await goBack();
    expect(page.loads()).toBe(2);

    await run(() => navigate('PantrioMealDetails', { mealId: 12, reloadPage: true }));
    expect(page.loads()).toBe(3);
    expect(button('Next meal')).toBeOnTheScreen();
  });

  test('after time away, the menu loads without touching unsaved changes, and the whole meal once they are dropped', async () => {
    const page = await showEdited();
    const dropChanges = () => run(() => page.dispatch(reloadInProgressOrder()));
    const loadMenu = async (meal: Partial<PantrioMeal>) => {
      const { answer, send } = heldAnswer();
      page.answers[getMealRequest(12)] = answer;
      await run(() => beAway(5));
      expect(button('Place Order')).toBeEnabled();
      await run(() => send(wireMeal(meal)));
      expect(screen.getByText('1 Selected item')).toBeOnTheScreen();
    };
    const price = { base: 900, effective: 900, priceWithServiceFees: 950 };
    await loadMenu({ items: [makePantrioItem({ price })], mealName: 'Late Lunch' });
    expect(screen.getByText('Late Lunch')).toBeOnTheScreen();
    expect(page.modal().subsidyAmountRemaining).toBe(600);

    const loads = page.loads();
    await dropChanges();
    expect(page.loads()).toBe(loads + 1);

    const { answer, send } = heldAnswer();
    page.answers[getMealRequest(12)] = answer;
    await run(() => beAway(5));
    await page.setQuantity(1);
    await run(() => send(refusal(503)));
    expect(screen.getByText('1 Selected item')).toBeOnTheScreen();
    page.answers[getMealRequest(12)] = wireMeal({ mealName: 'Last Lunch' });
    await dropChanges();
    expect(screen.getByText('Last Lunch')).toBeOnTheScreen();
  });

  test('after time away, the meal loads once, and not again when the user picks a dish', async () => {
    const page = await show();
    await run(() => beAway(5));
    await page.setQuantity(1);
    expect(page.loads()).toBe(2);
  });

  test('a slow load goes on while the user looks at other dishes', async () => {
    const page = await show();
    page.answers[getMealRequest(12)] = refusal(503);
    await run(() => beAway(5));
    const loads = page.loads();
    await run(() => navigate('MyAccount'));
    page.answers[getMealRequest(12)] = heldAnswer().answer;
    await goBack();
    expect(page.loads()).toBe(loads + 1);
    await run(() => navigate('MyAccount'));
    await goBack();
    expect(page.loads()).toBe(loads + 1);
  });

  test('a meal that is cancelled while it is open disappears, unless it has unsaved dishes, and can come back', async () => {
    const order = [makePantrioOrderLine()];
    const page = await show({ order });
    page.answers[ORDER] = refusal(404);
    await run(() => beAway(5));
    expect(page.modal()).toMatchObject({ isLoadDue: true, meal: { id: 12 }, order });

    const { answer, send } = heldAnswer();
    page.answers[getMealRequest(12)] = answer;
    await run(() => beAway(5));
    await page.setQuantity(2);
    await run(() => send(refusal(404)));
    expect(screen.getByText('2 Selected items')).toBeOnTheScreen();

    await run(() => page.dispatch(reloadInProgressOrder()));
    expect(screen.getByText(GONE_MEAL_MESSAGE)).toBeOnTheScreen();
    expect(page.modal().order).toBe(null);

    Object.assign(page.answers, { [getMealRequest(12)]: wireMeal(), [ORDER]: [] });
    await run(() => beAway(5));
    expect(button('Next meal')).toBeOnTheScreen();

    await page.setQuantity(1);
    page.answers[getMealRequest(12)] = refusal(503);
    await press('Place Order');
    expect(screen.getByText(API_TIMEOUT_DEFAULT_MESSAGE)).toBeOnTheScreen();
  });

  test('a meal that has failed to load is loaded again when it is opened from the overview', async () => {
    const page = await show({ answers: { [getMealRequest(12)]: refusal(503) } });
    await press('Okay');
    page.answers[getMealRequest(12)] = wireMeal();
    await run(() => beAway(5));
    await run(() => navigate('PantrioMealDetails', { mealId: 12 }));
    expect(button('Next meal')).toBeOnTheScreen();
    expect(page.loads()).toBe(2);
  });

  test('a second visit neither shows nor reports what the first has left in the store', async () => {
    const meal = {
      isLastMinuteOrderingEnabled: true,
      lastMinuteEndTime: '2026-03-10T23:00:00-07:00',
      lockTime: '2026-03-09T10:00:00-07:00',
      optionNumber: 1,
      time: '2026-03-10T07:00:00-07:00',
    };
    await show({ meal, order: [makePantrioOrderLine()] });
    await goBack();
    mockTrack.mockClear();
    await run(() => navigate('PantrioMealDetails', { mealId: 12 }));
    expect(mockTrack.mock.calls.map(([name]) => name)).toEqual(['menu_lmo_rate_banner_see']);
  });

  test('a failing total is no longer requested once the screen is closed', async () => {
    const page = await show({ answers: { [TOTAL]: refusal(500) } });
    await goBack();
    await pass(10_000);
    expect(page.bodiesOf(TOTAL)).toHaveLength(1);
  });
});

describe('leaving with unsaved changes', () => {
  test('asks before going back, and reports the visit once', async () => {
    await showEdited();
    await goBack();
    await press('No');
    expect(screen.getByText('1 Selected item')).toBeOnTheScreen();
    await goBack();
    await press('Yes');
    expect(route()).toBe('PantrioCalendar');
    expect(mockTrack.mock.calls).toEqual([
      ['menu_viewed_without_placing_order', { mealId: 12, product: 'pantrio', userId: 7 }],
    ]);
  });

  test('asks before the next meal, and lets a link through', async () => {
    const page = await showEdited({ meal: { nextMeal: 13 } });
    await press('Next meal');
    expect(page.modal().mealId).toBe(12);
    await press('Yes');
    expect(page.modal().mealId).toBe(13);

    await page.setQuantity(1);
    await run(() => navigate('PantrioCalendar'));
    expect(route()).toBe('PantrioCalendar');
    expect(screen.queryByText(QUESTION)).not.toBeOnTheScreen();
  });

  test("choosing another office closes the meal, and shows that office's calendar", async () => {
    const page = await show();
    // After a link, there is no calendar below the meal.
    const meal = { name: 'PantrioMealDetails', params: { mealId: 12 } } as const;
    await run(() => navigationRef.resetRoot({ index: 1, routes: [{ name: 'PantrioOverview' }, meal] }));
    await run(() => page.dispatch(set_location({ pantrio: CANAL })));
    expect(page.modal().mealId).toBe(null);
    expect(route()).toBe('PantrioCalendar');
    await goBack();
    expect(route()).toBe('PantrioOverview');
  });
});

describe('saving', () => {
  test('two presses send one order, and the notice stays even if the reload fails', async () => {
    const page = await showEdited({ answers: { ...BUY_IN, [CARD]: { id: 1 } } });
    page.answers[getMealRequest(12)] = refusal(500);
    await run(() => [0, 1].forEach(() => fireEvent.press(button('Place Order'))));
    expect(page.bodiesOf(CARD)).toHaveLength(1);
    expect(page.bodiesOf(SAVE)).toHaveLength(1);
    expect(screen.getByText(TOAST)).toBeOnTheScreen();
    expect(screen.getByText(API_TIMEOUT_DEFAULT_MESSAGE)).toBeOnTheScreen();
    await run(() => jest.advanceTimersByTime(5000));
    expect(screen.queryByText(TOAST)).not.toBeOnTheScreen();
  });

  test.each<[string, Scene, string]>([
    ['a buy-in without a card', { answers: BUY_IN }, 'Payment Information Needed'],
    [
      'a share without a card',
      { answers: { [TOTAL]: wireTotal(1) }, meal: PARTIAL },
      'Payment Information Needed',
    ],
    ['a share of nothing', { meal: PARTIAL }, TOAST],
    ["an administrator's buy-in", { answers: BUY_IN, user: { profile: { is_company_admin: true } } }, TOAST],
    ['a failed card look-up', { answers: { ...BUY_IN, [CARD]: refusal(500) } }, SAVE_ERROR],
    ['a conflict', { answers: { [SAVE]: refusal(409, { code: 'user_order_conflict' }) } }, 'OK'],
  ])('%s', async (_, scene, text) => {
    await showEdited(scene);
    await press('Review Order');
    await press('Place Order');
    expect(screen.getByText(text)).toBeOnTheScreen();
    expect(screen.queryByLabelText('Saving your order')).not.toBeOnTheScreen();
  });

  test('after a dish has sold out, "Refresh" keeps the order even if it fails, and the review marks the dish', async () => {
    const page = await showEdited({
      answers: { [SAVE]: refusal(409) },
      order: [makePantrioOrderLine({ itemId: 2 })],
    });
    await press('Review Order');
    await press('Update Order');
    page.answers[getMealRequest(12)] = refusal(503);
    await press('Refresh');
    expect(screen.getByText(API_TIMEOUT_DEFAULT_MESSAGE)).toBeOnTheScreen();

    const { items } = page.modal().meal!;
    const soldOut = items.map((item) => ({ ...item, itemAvailability: 'sold_out' as const }));
    page.answers[getMealRequest(12)] = wireMeal({ items: soldOut });
    await press('Refresh');
    expect(screen.queryByText('Oops')).not.toBeOnTheScreen();
    expect(screen.getByText('2 Selected items')).toBeOnTheScreen();
    const countStamps = () => screen.queryAllByText('Sold Out', { includeHiddenElements: true }).length;
    expect(countStamps()).toBe(2);
    await press('Review Order');
    // In the review, only the unsaved dish has the badge.
    expect(countStamps()).toBe(3);
  });

  test('an order without an answer has no unsaved changes once the backend has it', async () => {
    const page = await showEdited();
    const readOrder = () => (page.bodiesOf(SAVE).length > 0 ? noNetwork : []);
    Object.assign(page.answers, { [SAVE]: noNetwork, [ORDER]: readOrder });
    await press('Place Order');
    await press('Place Order');
    expect(page.bodiesOf(SAVE)).toHaveLength(1);
    // In the meantime, another device has ordered another dish.
    page.answers[ORDER] = [page.bodiesOf(SAVE)[0], makePantrioOrderLine({ itemId: 2 })].flat();
    await run(() => beAway(5));
    // The menu loads while there are changes, and the whole meal once they are dropped.
    expect(page.loads()).toBe(3);
    await goBack();
    expect(route()).toBe('PantrioCalendar');
  });

  test('going back during a save never asks about unsaved changes', async () => {
    const save = heldAnswer();
    const page = await showEdited({ answers: { [SAVE]: save.answer } });
    await press('Place Order');
    await goBack();
    expect(screen.queryByText(QUESTION, { includeHiddenElements: true })).not.toBeOnTheScreen();
    const reload = heldAnswer();
    page.answers[getMealRequest(12)] = reload.answer;
    await run(() => save.send([makePantrioOrderLine()]));
    await run(() => reload.send(wireMeal()));
    expect(screen.getByText(TOAST)).toBeOnTheScreen();
    expect(screen.queryByText(QUESTION, { includeHiddenElements: true })).not.toBeOnTheScreen();
  });

  test("an order without dishes needs no card and isn't reported as placed", async () => {
    const page = await show({ answers: { ...BUY_IN, [SAVE]: [] }, order: [makePantrioOrderLine()] });
    expect(button('Update Order')).toBeDisabled();
    await page.setQuantity(0);
    await press('Update Order');
    expect(page.bodiesOf(SAVE)).toEqual([[]]);
    expect(screen.queryByText(TOAST)).not.toBeOnTheScreen();
  });

  test("an order can't be sent if its deadline passes while the page is open", async () => {
    const page = await showEdited();
    jest.setSystemTime(new Date('2026-03-10T16:01:00-07:00'));
    await press('Place Order');
    expect(page.bodiesOf(SAVE)).toEqual([]);
    await press('Go to Calendar');
    expect(route()).toBe('PantrioCalendar');
  });

  test("if the deadline passes behind the notice about a sold-out dish, the order's footer says so", async () => {
    const page = await showEdited({ answers: { [SAVE]: refusal(409) } });
    await press('Place Order');
    jest.setSystemTime(new Date('2026-03-11T13:00:00-07:00'));
    await press('Refresh');
    expect(page.modal().meal).toMatchObject({ isLocked: true });
    await press('Place Order');
    expect(screen.getByText('Order has Locked')).toBeOnTheScreen();
  });

  test('an order with unsaved changes shows when last-minute ordering begins and ends', async () => {
    const meal = {
      isLastMinuteOrderingEnabled: true,
      lastMinuteEndTime: '2026-03-10T08:02:00-07:00',
      lockTime: '2026-03-10T08:01:00-07:00',
    };
    const page = await show({ meal, order: [makePantrioOrderLine({ itemId: 99 })] });
    await run(() => page.dispatch(updateItemQuantityForInProgressOrder({ itemId: 2, newQuantity: 1 })));
    await press('Review Order');
    expect(button('Remove from the order')).toBeOnTheScreen();
    const dishes = () => page.modal().meal!.items.map(({ id }) => id);
    expect(dishes()).toEqual([1, 2]);
    const { answer, send } = heldAnswer();
    page.answers[getMealRequest(12)] = answer;

    await pass(60_000);
    expect(screen.getByText('All Last Minute orders are final')).toBeOnTheScreen();
    expect(screen.queryByLabelText('Remove from the order')).not.toBeOnTheScreen();
    // The phone's clock may be ahead of the backend's. So the menu doesn't load at the deadline itself, but together
    // with the other screens.
    expect(page.loads()).toBe(1);
    await run(() => catchUp('a time in the menus or orders has come'));
    const items = page.modal().meal!.items.map((item) => ({ ...item, lastMinuteQuantityAvailable: 3 }));
    await run(() => send(wireMeal({ ...meal, items })));
    expect(screen.queryByText('Sold Out')).not.toBeOnTheScreen();
    expect(dishes()).toEqual([1, 2]);

    await pass(60_000);
    expect(page.modal().meal).toMatchObject({ isLocked: true, isOpenForLastMinOrders: false });
    await press('Update Order');
    expect(screen.getByText('Order has Locked')).toBeOnTheScreen();
  });

  test("if a link opens another meal during the card check, the order isn't saved, and a notice says so", async () => {
    const card = heldAnswer();
    const page = await showEdited({ answers: { ...BUY_IN, [CARD]: card.answer } });
    await press('Place Order');
    await run(() => navigate('PantrioMealDetails', { mealId: 13 }));
    await run(() => card.send({ id: 1 }));
    expect([SAVE, SAVE.replace('12', '13')].flatMap(page.bodiesOf)).toEqual([]);
    expect(selectUnsaidError(page.store.getState())).not.toBeNull();
  });

  test('a dish that another device has ordered is added to the order, also during the card check', async () => {
    const card = heldAnswer();
    const page = await showEdited({ answers: { ...BUY_IN, [CARD]: card.answer } });
    await press('Place Order');
    page.answers[ORDER] = [makePantrioOrderLine({ itemId: 2 })];
    await run(() => beAway(5));
    expect(screen.getByText('2 Selected items')).toBeOnTheScreen();
    await run(() => card.send({ id: 1 }));
    expect(page.bodiesOf(SAVE)).toMatchObject([[{ item_id: 2 }, { item_id: 1 }]]);
  });

  const [taken, other] = [makePantrioOrderLine(), makePantrioOrderLine({ itemId: 2 })];
  test.each([
    ['the other one was cancelled elsewhere', [taken, other], [taken], []],
    ['another one was ordered elsewhere', [taken], [taken, other], [other]],
  ])('an order whose last dish is taken out when %s is not called placed', async (_, order, stored, left) => {
    const page = await show({ answers: { [SAVE]: left }, order });
    await page.setQuantity(0);
    page.answers[ORDER] = stored;
    await press('Update Order');
    expect(page.bodiesOf(SAVE)).toMatchObject([left.map(({ itemId }) => ({ item_id: itemId }))]);
    expect(screen.queryByText(TOAST)).not.toBeOnTheScreen();
  });

  test('"Retry" confirms an order that was saved in spite of the error', async () => {
    const page = await showEdited({ answers: { ...BUY_IN, [CARD]: { id: 1 }, [SAVE]: refusal(500) } });
    page.answers[ORDER] = () => page.bodiesOf(SAVE)[0] ?? [];
    await press('Place Order');
    page.answers[SAVE] = [makePantrioOrderLine()];
    await press('Retry');
    expect(screen.getByText(TOAST)).toBeOnTheScreen();
  });

  test('if an order was refused because a dish has left the menu, the user can remove that dish', async () => {
    const page = await showEdited({ answers: { [SAVE]: refusal(400) } });
    page.answers[getMealRequest(12)] = wireMeal({ items: [] });
    await press('Place Order');
    await press('Cancel');
    await press('No');
    await press('Review Order');
    expect(screen.getByText('No longer on the menu')).toBeOnTheScreen();
    await press('Remove from the order');
    expect(page.modal().inProgressOrder).toEqual([]);
  });

  test.each([
    ['a cancelled lunch says so, and offers no "Retry"', refusal(404), GONE_MEAL_MESSAGE, []],
    ['a lunch whose menu fails to load keeps the dishes', refusal(500), SAVE_ERROR, [{ itemId: 1 }]],
    ['a lunch whose menu gets no answer keeps the dishes', noNetwork, SAVE_ERROR, [{ itemId: 1 }]],
  ])('a refused order for %s', async (_, menu, message, dishes) => {
    const page = await showEdited();
    Object.assign(page.answers, { [getMealRequest(12)]: menu, [ORDER]: refusal(404) });
    await press('Place Order');
    expect(screen.getByText(message)).toBeOnTheScreen();
    expect(screen.queryAllByRole('button', { name: 'Retry' })).toHaveLength(dishes.length);
    expect(page.modal().inProgressOrder).toMatchObject(dishes);
  });

  const cancelled = { [getMealRequest(12)]: refusal(404), [ORDER]: refusal(404) };
  test.each([
    ['opened', () => show({ answers: cancelled })],
    [
      'ordered',
      async () => {
        const page = await showEdited();
        Object.assign(page.answers, cancelled);
        await press('Place Order');
      },
    ],
  ])('the calendar that still offers a cancelled lunch loads again once that is %s', async (_, choose) => {
    await choose();
    expect(loadCalendar).not.toHaveBeenCalled();
    await goBack();
    expect(loadCalendar).toHaveBeenCalledTimes(1);
  });

  test('"Cancel" after a refusal asks before the dishes are lost, and "Retry" takes a guest back to the order', async () => {
    const page = await showEdited({ answers: { [SAVE]: refusal(500) }, user: { locations: GUEST } });
    await press('Place Order');
    await press('Cancel');
    expect(screen.getByText(QUESTION)).toBeOnTheScreen();
    await press('No');
    expect(screen.getByText('1 Selected item')).toBeOnTheScreen();
    await press('Place Order');
    page.answers[SAVE] = [];
    await press('Retry');
    expect(page.bodiesOf(SAVE)).toHaveLength(3);
    expect(route()).toBe('PantrioCalendar');
    await run(() => navigate('PantrioMealDetails', { mealId: 13 }));
    expect(screen.queryByText(TOAST)).not.toBeOnTheScreen();
  });
});

describe('the review', () => {
  test("leaves out missing figures, and can't be submitted before the total has loaded", async () => {
    const order = [makePantrioOrderLine({ itemId: 99, quantity: 3 })];
    const page = await showEdited({ answers: { [TOTAL]: refusal(500) }, meal: PARTIAL, order });
    expect(screen.queryByText('Update Order')).not.toBeOnTheScreen();
    await press('Review Order');
    expect(screen.queryByText(/undefined|NaN|Subtotal/)).not.toBeOnTheScreen();
    expect(screen.getByText('3')).toBeOnTheScreen();
    expect(screen.getByText('No longer on the menu')).toBeOnTheScreen();
    expect(button('Update Order')).toBeDisabled();

    page.answers[TOTAL] = wireTotal(315, { highest_governing_rule_type: 'weekly', subsidy: 735 });
    await pass(3000);
    expect(screen.getByText('- $7.35')).toBeOnTheScreen();
    expect(screen.getByText('weekly Lunch Total (Employee Owed)')).toBeOnTheScreen();
    expect(button('Update Order')).toBeEnabled();

    await press('Remove from the order');
    expect(page.modal().inProgressOrder).toMatchObject([{ itemId: 1 }]);

    page.answers[TOTAL] = refusal(500);
    await run(() => page.dispatch(updateItemQuantityForInProgressOrder({ itemId: 1, newQuantity: 1 })));
    expect(screen.queryByText('- $7.35')).not.toBeOnTheScreen();
  });

  test('removes last-minute boxes of a dish that has left the menu, and says how many of the others are left', async () => {
    const meal = {
      isLastMinuteOrderingEnabled: true,
      lastMinuteEndTime: '2026-03-10T23:00:00-07:00',
      lockTime: '2026-03-10T07:00:00-07:00',
    };
    const page = await show({ meal, order: [makePantrioOrderLine({ itemId: 99 })] });
    await press('Review Order');
    expect(screen.queryByLabelText('Remove from the order')).not.toBeOnTheScreen();
    await run(() => page.dispatch(updateItemQuantityForInProgressOrder({ itemId: 99, newQuantity: 3 })));
    await press('Remove from the order');
    expect(page.modal().inProgressOrder).toMatchObject([{ itemId: 99, quantity: 1 }]);

    const { items } = page.modal().meal!;
    const [dish, other] = items.map((item) => ({ ...item, lastMinuteQuantityAvailable: 1 }));
    page.answers[getMealRequest(12)] = wireMeal({ ...meal, items: [dish!, other!] });
    await page.setQuantity(2);
    await run(() => page.dispatch(loadMealDetail({ mealId: 12 })));
    expect(screen.getByText('Limited Supply')).toBeOnTheScreen();
  });

  test('removes a dish that the filters hide from the menu', async () => {
    const page = await showEdited();
    await run(() => page.dispatch(setOrderModalFilters({ dietaryRestrictionTagIds: [50] })));
    await press('Review Order');
    await press('Remove from the order');
    expect(page.modal().inProgressOrder).toEqual([]);
  });

  test('of a fully paid meal shows the number of dishes and the buy-in', async () => {
    const total = { highest_governing_rule_type: 'daily', num_other_items: 1, total_user_buy_in: 300 };
    await showEdited({ answers: { [TOTAL]: wireTotal(300, total) } });
    await press('Review Order');
    for (const text of [
      '1 Total Wednesday Lunch Item',
      '1 Other Item Ordered Today',
      '2 Total Items Ordered Today',
    ])
      expect(screen.getByText(text)).toBeOnTheScreen();
    expect(button('Place Order ($3.00)')).toBeEnabled();
  });

  test('of a fully paid meal shows its total if that is more than the buy-in', async () => {
    const total = { subsidy: 1500, subtotal_all_meals: 5875, total_user_buy_in: 300 };
    await showEdited({ answers: { [TOTAL]: wireTotal(4375, total) } });
    expect(screen.getByText(/Lunch Total : \$43.75$/)).toBeOnTheScreen();
    await press('Review Order');
    expect(screen.getByText('- $15.00')).toBeOnTheScreen();
    expect(button('Place Order')).toBeEnabled();
  });

  /** Another lunch of the week has cost $9.00. */
  const chargedByWeek = (thisMeal: number) =>
    wireTotal(900 + thisMeal, {
      highest_governing_rule_type: 'weekly',
      total_this_meal_with_transaction_fee: thisMeal,
    });

  test.each([
    ['that is over the limit', wireTotal(1050), 1],
    ['that alone is over the limit of one meal', chargedByWeek(1050), 1],
    ['that is the second of a week', chargedByWeek(1000), 0],
  ])('stops a guest only above the limit of one meal: a lunch %s', async (_, total, warnings) => {
    const company = { guest_meal_service_limits: [{ max_budget_cents: 1000, meal_type: 'lunch' }] };
    await showEdited({
      answers: { [TOTAL]: total },
      meal: PARTIAL,
      user: { company, locations: GUEST },
    });
    await press('Review Order');
    expect(screen.queryAllByText('$0.50 over limit')).toHaveLength(warnings);
    const stopped = { disabled: true, name: 'Place Order' };
    expect(screen.queryAllByRole('button', stopped)).toHaveLength(warnings);
  });
});
