import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { catchUp } from '@/core/http/catchUp';
import { build_url, patch } from '@/core/http/http';
import { navigate, navigationRef } from '@/core/navigation/navigation';
import { useCalendarReload } from '@/dashboard/calendar/useCalendarReload';
import { calendarPage, type DishPage, mealDetailsPage, type PageService } from '@/dashboard/common/dishPage';
import { fetchDay } from '@/dashboard/common/useFetchMenus';
import { fetchLocationUserMealServices } from '@/dashboard/data/calendar/calendarLoading';
import { trackSave } from '@/dashboard/data/savingRequests';
import {
  DATE,
  DELETE_ORDER,
  GET_MENUS,
  GET_ORDERS,
  GET_RATINGS,
  GET_TOTAL,
  GET_WEEK,
  POST_ORDER,
  startCalendar,
} from '@/dashboard/data/testing/calendar';
import { GET_SERVICE, GET_SERVICE_TOTAL, LUNCH } from '@/dashboard/data/testing/mealDetails';
import {
  wireDish,
  wireLocationEntry,
  wireMeal,
  wireOrderTotal,
  wireService,
} from '@/dashboard/data/testing/wire';
import { selectCanIncrease } from '@/dashboard/menu/ordering/orderingGates';
import { createOrUpdateItemOrder } from '@/dashboard/menu/ordering/placeItemOrder';
import { scheduleSave } from '@/dashboard/ratings/waitingSaves';
import { selectLmoBanner } from '@/dashboard/state/overlays/lmoBannerSlice';
import { sortMenuItems } from '@/dashboard/state/rules/menuItems';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { heldAnswer, noNetwork, refusal } from '@/dashboard/state/testing/server';
import { onBackButton } from '@/platform/backButton';
import { MealDetails } from './MealDetails';

jest.mock('./menus/MenuItems', () => ({ MenuItems: () => null }));
jest.mock('@/dashboard/ratings/quick_rate/QuickRateModal', () => ({ QuickRateModal: () => null }));
jest.mock('@/platform/backButton');
jest.useFakeTimers({ now: new Date('2024-05-06T15:00:00Z') });

const Stack = createNativeStackNavigator();
const Empty = () => null;
function Calendar() {
  useCalendarReload();
  return null;
}
const backListeners = new Set<() => void>();
jest.mocked(onBackButton).mockImplementation((listener) => {
  backListeners.add(listener);
  return () => backListeners.delete(listener);
});

const pass = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const routes = () => navigationRef.getRootState()?.routes.map(({ name }) => name);
const service = (fields: object = {}) => [wireLocationEntry(wireService(fields))];
/** In the order in which the page shows them. */
const namesOf = (shown?: PageService) =>
  sortMenuItems({ items: [...(shown?.items.pantrio ?? [])] }).map(({ name }) => name);
const savedLine = { id: 90, item: 812, meal: 7, names: ['Ada'], quantity: 1 };
const dishes = [
  { cost: 450, id: 1, name: 'Bowl', quantity: 1 },
  { cost: 0, id: 2, name: 'Soup', quantity: 2 },
];

interface Start extends NonNullable<Parameters<typeof startCalendar>[0]> {
  /** No screen lies below the page. */
  isAlone?: boolean;
  params?: object;
}

async function openPage({ answers, isAlone = false, params, profile }: Start = {}) {
  const calendar = startCalendar({
    answers: { [GET_SERVICE]: service(), [GET_SERVICE_TOTAL]: {}, [POST_ORDER]: savedLine, ...answers },
    profile,
  });
  const { sent, store } = calendar;
  await store.dispatch(fetchDay());
  const page = { name: 'Meal Details', params: { ...LUNCH, ...params } };
  render(
    <Provider store={store}>
      <NavigationContainer
        initialState={{ routes: isAlone ? [page] : [{ name: 'Tabs' }, page] }}
        ref={navigationRef}
      >
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen component={Calendar} name="Tabs" />
          <Stack.Screen component={MealDetails} name="Meal Details" />
          <Stack.Screen component={Empty} name="UserGuide" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  sent.length = 0;
  await pass();
  return {
    ...calendar,
    count: (name: string) => sent.filter(({ request }) => request === name).length,
    errors: () => store.getState().dashboard.APP.errors,
    order: async (on: DishPage = mealDetailsPage, newQuantity = 1) => {
      const item = on.selectServices(store.getState())[0]!.items.pantrio![0]!;
      act(() => store.dispatch(createOrUpdateItemOrder({ item, newQuantity, page: on })));
      await pass();
    },
  };
}

describe('the load', () => {
  test('ratings that get no answer are requested again, and one error reports the failure', async () => {
    const { answers, count, errors } = await openPage({ answers: { [GET_RATINGS]: refusal(503) } });
    await pass(6_000);
    expect(count(GET_RATINGS)).toBe(2);
    answers[GET_RATINGS] = [];
    await pass(60_000);
    expect(count(GET_RATINGS)).toBe(3);
    expect(errors()).toHaveLength(1);
  });

  test.each<[string, Start, number?]>([
    ['a route without a meal type', { params: { mealType: undefined } }, 0],
    ['that route with no screen below', { isAlone: true, params: { mealType: undefined } }, 0],
    ["another company's office", { params: { locationId: '99' } }],
    ["a service that doesn't exist", { answers: { [GET_SERVICE]: [] } }],
    ['the same with no screen below', { answers: { [GET_SERVICE]: [] }, isAlone: true }],
  ])('%s leads to the calendar', async (_, start, notices = 1) => {
    const { errors } = await openPage(start);
    expect(routes()).toEqual(['Tabs']);
    expect(errors()).toHaveLength(notices);
  });

  test.each([[[]], [refusal(500)]])('an answer after the page was left does nothing', async (answer) => {
    const held = heldAnswer();
    const { errors } = await openPage({ answers: { [GET_SERVICE]: held.answer } });
    press('Back from Meal Details');
    act(() => navigate('UserGuide'));
    held.send(answer);
    await pass();
    expect(routes()).toEqual(['Tabs', 'UserGuide']);
    expect(errors()).toEqual([]);
  });

  test.each([
    ['calendar', 'Meal Calendar | My Schedule', true],
    ['orders', 'Orders', false],
  ])('opened from the %s by a user with a schedule', async (previousScreenName, title, bySchedule) => {
    const request = GET_SERVICE.replace('false', String(bySchedule));
    const { count } = await openPage({
      answers: { [request]: service() },
      params: { menusViewType: 'schedule', previousScreenName },
      profile: { mySchedule: 3 },
    });
    expect(screen.getByText(title)).toBeOnTheScreen();
    expect(count(request)).toBe(1);
  });

  test('the next service waits behind the placeholder until an order is saved', async () => {
    const save = heldAnswer();
    const getDinner = GET_SERVICE.replace('Lunch', 'Dinner');
    const next = { date: DATE, location_id: 12, meal_type: 'Dinner', time: '12:00:00' };
    const { count, order } = await openPage({
      answers: {
        [GET_SERVICE]: service({ next_meal_service: next }),
        [getDinner]: service({ meal_type: 'Dinner' }),
        [GET_SERVICE_TOTAL.replace('Lunch', 'Dinner')]: {},
        [POST_ORDER]: save.answer,
      },
      params: { previousScreenName: 'orders' },
    });
    expect(screen.getByRole('button', { name: 'Previous meal service' })).toBeDisabled();
    await order();
    press('Next meal service');
    await pass();
    expect(screen.queryByText('Mon, 05/06 Lunch')).not.toBeOnTheScreen();
    expect(count(getDinner)).toBe(0);

    save.send(savedLine);
    await pass();
    expect(screen.getByText('Mon, 05/06 Dinner')).toBeOnTheScreen();
    expect(screen.getByText('Orders')).toBeOnTheScreen();
  });

  test("the page waits for the calendar's order too, also a refused one", async () => {
    const save = heldAnswer();
    const { count, order } = await openPage({ answers: { [POST_ORDER]: save.answer } });
    press('Back from Meal Details');
    await order(calendarPage);
    act(() => navigate('Meal Details', LUNCH));
    await pass();
    expect(count(GET_SERVICE)).toBe(1);
    save.send(refusal(500));
    await pass();
    expect(count(GET_SERVICE)).toBe(2);
  });
});

describe('a meal that is moved or cancelled', () => {
  const next = { date: DATE, location_id: 12, meal_type: 'Dinner', time: '12:00:00' };

  /** Opens a meal whose page is loading again. `send` answers that load. */
  async function openReloading() {
    const held = heldAnswer();
    const page = await openPage({
      answers: {
        [GET_SERVICE]: service({ next_meal_service: next }),
        [GET_SERVICE.replace('Lunch', 'Dinner')]: service({ meal_type: 'Dinner' }),
        [GET_SERVICE_TOTAL.replace('Lunch', 'Dinner')]: {},
      },
      // An administrator's order is sent only after a while, because more taps may follow.
      profile: { assignedLocations: [makeLocation({ isCompanyAdmin: true })] },
    });
    Object.assign(page.answers, { [GET_SERVICE]: held.answer, [GET_SERVICE_TOTAL]: refusal(404) });
    act(() => catchUp('a time in the menus or orders has come'));
    await pass();
    return { ...page, send: held.send };
  }

  test('closes an open page, with one notice, and the calendar loads again', async () => {
    const { count, errors, send } = await openReloading();
    send([]);
    await pass();
    expect(routes()).toEqual(['Tabs']);
    expect(errors()).toMatchObject([{ notice: 'This meal has been moved or cancelled.' }]);
    expect(count(GET_MENUS)).toBe(1);
  });

  test("saves an order that was still waiting on its page, and doesn't report the missing total", async () => {
    const { count, errors, order, send } = await openReloading();
    await order();
    send([]);
    await pass();
    expect(routes()).toEqual(['Tabs']);
    expect(count(POST_ORDER)).toBe(1);
    expect(errors()).toMatchObject([{ notice: 'This meal has been moved or cancelled.' }]);
  });

  test('shows only this notice if a dish was just ordered on its page', async () => {
    const { answers, errors, order } = await openPage();
    Object.assign(answers, { [GET_SERVICE]: [], [GET_SERVICE_TOTAL]: refusal(404) });
    await order();
    await pass();
    expect(routes()).toEqual(['Tabs']);
    expect(errors()).toMatchObject([{ notice: 'This meal has been moved or cancelled.' }]);
  });

  test.each([
    ['has failed', refusal(500), true, undefined],
    ['belongs to the service before it', [], false, 'Next meal service'],
    ['belongs to the service before it, whose order is being saved', [], true, 'Next meal service'],
  ])('leaves a page open whose answer %s', async (_, answer, hasOrdered, button) => {
    const { errors, order, send } = await openReloading();
    if (hasOrdered) await order();
    if (button) press(button);
    await pass();
    send(answer);
    await pass();
    expect(routes()).toEqual(['Tabs', 'Meal Details']);
    expect(errors()).toEqual([]);
  });
});

describe('the way back', () => {
  test.each([
    ['calendar', 1],
    ['orders', 0],
  ])("Android's button on a page from the %s reloads the calendar %i times", async (from, loads) => {
    const { count } = await openPage({ params: { previousScreenName: from } });
    press('User guide');
    expect(backListeners.size).toBe(0);
    act(() => navigationRef.goBack());
    act(() => backListeners.forEach((listener) => listener()));
    await pass();
    expect(routes()).toEqual(['Tabs']);
    expect(count(GET_MENUS)).toBe(loads);
  });

  test('after an order the calendar is reloaded, however the page is opened and left', async () => {
    const { count, order } = await openPage({ params: { previousScreenName: 'orders' } });
    await order();
    expect(count(GET_MENUS)).toBe(0);
    act(() => navigate('Orders'));
    await pass();
    expect(count(GET_MENUS)).toBe(1);
  });

  test("a calendar that can't be reloaded knows the order and what is left of the subsidy", async () => {
    const { answers, calendar, errors, order, store } = await openPage({
      answers: { [GET_WEEK]: { [DATE]: { 12: ['Lunch'] } } },
      params: { previousScreenName: 'calendar' },
    });
    const week = { startDate: DATE, endDate: '2024-05-12', locationId: '12', useUserSchedule: false };
    await act(() => store.dispatch(fetchLocationUserMealServices(week)));
    answers[GET_WEEK] = refusal(500);
    answers[GET_TOTAL] = wireOrderTotal({ num_items: 1, remaining_orderable_amount: 1800 });
    await order();
    answers[GET_MENUS] = refusal(500);
    press(/^Back/);
    await pass();
    expect(calendar()).toMatchObject({
      isOrderTotalOutdated: false,
      locationUserMealServices: { [DATE]: { user: [{ meal_type: 'Lunch' }] } },
      mealsServices: [{ mealIds: [7], userSubsidyInformation: { remainingOrderableAmount: 1800 } }],
      userOrders: [{ id: 90 }],
    });
    expect(errors()).toEqual([]);
  });

  test.each([
    ['has come', wireOrderTotal()],
    ['has failed', refusal(500)],
  ])(
    'after an order on this page, the calendar takes the next order only once its own total %s',
    async (_, total) => {
      const held = heldAnswer();
      const { answers, errors, order, store } = await openPage();
      answers[GET_TOTAL] = held.answer;
      const canOrderMore = (page: DishPage) => {
        const [dish] = page.selectServices(store.getState())[0]!.items.pantrio!;
        return selectCanIncrease(store.getState(), page, dish!);
      };
      await order();
      expect([mealDetailsPage, calendarPage].map(canOrderMore)).toEqual([true, false]);
      held.send(total);
      await pass();
      expect(canOrderMore(calendarPage)).toBe(true);
      expect(errors()).toEqual([]);
    },
  );

  test('a calendar that gets no answer is loaded again without a tap', async () => {
    const { answers, count, order } = await openPage({ params: { previousScreenName: 'calendar' } });
    await order();
    answers[GET_MENUS] = noNetwork;
    press(/^Back/);
    await pass();
    answers[GET_MENUS] = [];
    expect(count(GET_MENUS)).toBe(1);
    await pass(5000);
    expect(count(GET_MENUS)).toBe(2);
  });

  test("an administrator's waiting order is sent at once, and the calendar doesn't order the dish again", async () => {
    const save = heldAnswer();
    const { answers, calendar, count, order, store } = await openPage({
      answers: { [POST_ORDER]: save.answer },
      params: { previousScreenName: 'calendar' },
      profile: { assignedLocations: [makeLocation({ isCompanyAdmin: true })] },
    });
    const canOrder = () => {
      const [dish] = calendar().mealsServices[0]!.items.pantrio!;
      return selectCanIncrease(store.getState(), calendarPage, dish!);
    };
    await order();
    expect(count(POST_ORDER)).toBe(0);
    press(/^Back/);
    await pass();
    expect([count(POST_ORDER), count(GET_MENUS), canOrder()]).toEqual([1, 0, false]);
    // A day that is chosen meanwhile doesn't wait.
    void store.dispatch(fetchDay());
    await pass();
    expect([count(GET_MENUS), canOrder()]).toEqual([1, false]);

    answers[GET_ORDERS] = [savedLine];
    save.send(savedLine);
    await pass(1000);
    expect([calendar().userOrders, canOrder()]).toMatchObject([[{ id: 90 }], true]);
  });

  test('a comment that waits is sent first', async () => {
    const save = heldAnswer();
    const { count, store } = await openPage({ answers: { 'PATCH /comment': save.answer } });
    store.dispatch(scheduleSave('dish', 60_000, () => trackSave(patch(build_url('/comment')))));
    act(() => navigationRef.goBack());
    await pass();
    expect(count(GET_MENUS)).toBe(0);
    save.send({});
    await pass();
    expect(count(GET_MENUS)).toBe(1);
  });
});

test('a first last-minute order leaves the banner on "Ordering"', async () => {
  const meal = wireMeal({ is_last_minute_ordering_enabled: true, ordering_phase: 'lmo' });
  const { order, store } = await openPage({
    answers: { [GET_SERVICE]: service({ meals: [meal], time: '2024-05-06T14:00:00Z' }) },
  });
  await order();
  expect(Object.values(selectLmoBanner(store.getState()).selectedViewForMealService)).toEqual(['ordering']);
});

describe('the pictures', () => {
  const partner = (id: number, name: string, fields: object = {}) =>
    wireMeal({ id, product_type: 'refectra', vendor: { id, name }, ...fields });
  const portioning = {
    entrees: { total_oz: 60 },
    per_person_oz: 11.6,
    sides: { total_oz: 40 },
    total_oz: 100,
  };
  const meals = [
    partner(7, 'A'),
    partner(8, 'B', { product_type: 'pantrio' }),
    partner(9, 'C', { num_people: 40, portioning, price_per_person: 15 }),
  ];
  const answers = { [GET_SERVICE]: service({ meals }) };
  const heart = (name: string) => screen.getByRole('checkbox', { name: `Favorite: ${name}` });

  test('turn among the partners of the product type, with the portioning for administrators', async () => {
    await openPage({ answers, profile: { assignedLocations: [makeLocation({ isCompanyAdmin: true })] } });
    expect(heart('C')).toBeOnTheScreen();
    expect(screen.getByText('Serves 40 ($15 Person)')).toBeOnTheScreen();
    expect(screen.getByText('12oz PP (Entree: 60%, Sides: 40%)')).toBeOnTheScreen();
    await pass(5000);
    expect(heart('A')).toBeOnTheScreen();
    expect(screen.queryByText(/Person/)).not.toBeOnTheScreen();

    fireEvent.press(screen.getByLabelText(/switch to Pantrio/));
    await pass(5000);
    expect(heart('B')).toBeOnTheScreen();
    expect(screen.queryByText(/Serves/)).not.toBeOnTheScreen();
  });

  test('a heart is sent once, and disappears when it is refused', async () => {
    const POST_HEART = 'POST /api/v5/dashboard/user_favorites';
    const save = heldAnswer();
    const { count } = await openPage({ answers: { ...answers, [POST_HEART]: save.answer } });
    expect(screen.queryByText(/Serves/)).not.toBeOnTheScreen();
    fireEvent.press(heart('C'));
    await pass();
    fireEvent.press(heart('C'));
    expect(heart('C')).toBeChecked();
    save.send(refusal(500));
    await pass();
    expect(heart('C')).not.toBeChecked();
    expect(count(POST_HEART)).toBe(1);
  });
});

describe('the totals', () => {
  const total = {
    items: dishes,
    subsidy: 100,
    subtotal: 9999,
    subtotal_other_services: 0,
    taxes_and_fees: 36,
  };
  const openWith = (charges: object) =>
    openPage({
      answers: { [GET_ORDERS]: [{ ...savedLine, item: 1 }], [GET_SERVICE_TOTAL]: { ...total, ...charges } },
    });

  test.each([
    ['Weekly', { daily_user_charge: 500, weekly_user_charge: 0 }, '$0.00'],
    ['Lunch', { daily_user_charge: 500, weekly_user_charge: null }, '$5.00'],
  ])('bar and summary agree on the %s total', async (rule, charges, owed) => {
    await openWith(charges);
    const bar = screen.getByRole('button', { name: /Employee Owed/ });
    expect(bar).toHaveTextContent(`${rule} Total (Employee Owed)${owed}`);
    fireEvent.press(bar);
    await pass(500);
    const rows = [
      'Subtotal$4.50Est. Taxes$0.36Your Lunch Total$4.86',
      `Other ${rule} Meals Total$0.00Company Paid$1.00You Owe${owed}`,
    ];
    expect(screen.root).toHaveTextContent(rows.join(''), { exact: false });
    expect(screen.getByText('Full Subsidy')).toBeOnTheScreen();
  });

  test('a total that failed after an order is not shown, and is asked for again', async () => {
    const { answers, order } = await openWith({ daily_user_charge: 500 });
    answers[GET_SERVICE_TOTAL] = refusal(500);
    await order();
    answers[GET_SERVICE_TOTAL] = { ...total, daily_user_charge: 900 };
    press(/not known/);
    await pass(500);
    expect(screen.getAllByText('$9.00').length).toBeGreaterThan(1);
  });

  const detailsTotal = { remaining_orderable_amount: 700 };
  const dayTotal = wireOrderTotal(detailsTotal);

  test.each([
    ['this page', mealDetailsPage, GET_SERVICE_TOTAL, detailsTotal],
    ['the calendar', calendarPage, GET_TOTAL, dayTotal],
  ])('on %s prices follow an order whose total has failed', async (_, page, request, total) => {
    const { answers, order, store } = await openPage();
    if (!page.isMealDetails) press(/^Back/);
    await pass();
    const totals = [refusal(500), total];
    answers[GET_ORDERS] = [savedLine];
    answers[request] = () => totals.shift();
    await order(page);
    expect(page.selectServices(store.getState())).toMatchObject([
      { userSubsidyInformation: { remainingOrderableAmount: 700 } },
    ]);
  });

  test.each([
    ['this page', mealDetailsPage],
    ['the calendar', calendarPage],
  ])(
    'on %s a cancelled meal that the new total leaves out gets its subsidy back, and no dish moves',
    async (_, page) => {
      const items = [wireDish(), wireDish({ menu_item_id: 813, name: 'Apple' })];
      const menus = service({ meals: [wireMeal({ items })] });
      const { answers, order, store } = await openPage({
        answers: {
          [DELETE_ORDER]: {},
          [GET_MENUS]: menus,
          [GET_ORDERS]: [savedLine],
          [GET_SERVICE]: menus,
          [GET_SERVICE_TOTAL]: detailsTotal,
          [GET_TOTAL]: dayTotal,
        },
      });
      if (!page.isMealDetails) press(/^Back/);
      await pass();
      Object.assign(answers, { [GET_ORDERS]: [], [GET_SERVICE_TOTAL]: {}, [GET_TOTAL]: { companies: [] } });
      await order(page, 0);
      await pass();
      const [shown] = page.selectServices(store.getState());
      expect(shown!.userSubsidyInformation.remainingOrderableAmount).toBe(3000);
      expect(namesOf(shown)).toEqual(['Lentil Bowl', 'Apple']);
    },
  );

  test("a dish that is ordered here moves to the front of the calendar's card before its answer comes", async () => {
    const items = [wireDish(), wireDish({ menu_item_id: 813, name: 'Apple' })];
    const menus = service({ meals: [wireMeal({ items })] });
    const { order, store } = await openPage({
      answers: { [GET_MENUS]: menus, [GET_SERVICE]: menus, [POST_ORDER]: heldAnswer().answer },
    });
    const names = () => namesOf(calendarPage.selectServices(store.getState())[0]);
    expect(names()).toEqual(['Apple', 'Lentil Bowl']);
    await order();
    expect(names()).toEqual(['Lentil Bowl', 'Apple']);
  });
});
