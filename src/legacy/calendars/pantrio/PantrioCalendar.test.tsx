/*
 * Tests the calendar as a mounted screen, with a real navigator and legacy store but with mocked
 * meal requests. Each test opens the calendar, often with link parameters or a changed user, then
 * acts through presses, navigation or dispatched actions. It checks the texts, the current route
 * and the requests that getMeals received. The clock is fake, so every step goes through settle,
 * which lets promises and timers run before the next check. The mocks are shared, and beforeEach
 * resets their calls and answers.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { type LegacyRoutes, navigate, navigationRef } from '@/core/navigation/navigation';
import { setAppReopend, setNavigatedFromDeepLink, setNavigateToSurvey } from '@/core/session/storage';
import { heldAnswer } from '@/dashboard/state/testing/server';
import { beAway } from '@/platform/testing/beAway';
import { replayPendingLink } from '../../focus/pendingLink';
import {
  selectLocation,
  selectProductContext,
  set_location,
  set_product_context,
} from '../../state/app/header';
import { selectProductRecord, SET_PRODUCT_CONTEXT_DATA } from '../../state/app/user';
import { get_meals } from '../../state/catering/cateringApi';
import type { CateringMeal } from '../../state/catering/cateringRecords';
import { loadData, setSelectedInterval } from '../../state/pantrio/calendar/calendarOperations';
import { setFilters } from '../../state/pantrio/calendar/mealListSlice';
import { changeOrderModal } from '../../state/pantrio/order/orderModalSlice';
import { getMeals } from '../../state/pantrio/pantrioApi';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { selectCalendarFilters, selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { CANAL, HARBOR, makeLegacyStore } from '../../state/testing/makeLegacyStore';
import { makePantrioMeal } from '../../state/testing/pantrioMakers';
import * as scrolling from '../../useScrollToElement';
import { PeriodDropDown } from '../../widgets/PeriodDropDown';
import { PantrioCalendar } from './PantrioCalendar';

// This module is mocked automatically, so get_meals has no answer until beforeEach gives it one.
jest.mock('../../state/catering/cateringApi');
// Only getMeals changes from test to test; the other requests keep these fixed answers.
jest.mock('../../state/pantrio/pantrioApi', () => ({
  getDailySubsidy: async () => ({}),
  getMeals: jest.fn(),
  getMealServicesOrders: async () => ({
    '2026-03-15': [
      { mealType: 'Lunch', hasOrder: true },
      { mealType: 'Dinner', hasOrder: false },
      { mealType: 'Breakfast', hasOrder: false },
    ],
    '2026-03-16': [{ mealType: 'Lunch', hasOrder: true }],
  }),
  getUserOrders: async () => [],
  // Above 100 on purpose: the first test expects the bar to show 100%.
  getWeeklySubsidy: async () => ({ '2026-03-09': [{ mealType: '', percentSubsidyUsed: 130 }] }),
}));

/**
 * Must be the same day as the fake clock that beforeEach sets.
 */
const TODAY = '2026-03-10';
const Stack = createNativeStackNavigator<LegacyRoutes>();
/**
 * Fills the other routes, so that navigation can leave the calendar without drawing the real
 * screens.
 */
const Blank = () => null;

/**
 * Runs a change inside act and then moves the fake clock on by 100 ms, so that requests, effects
 * and short timers can finish. The change's own result isn't awaited, which lets a test go on
 * while a held request is still open. Without a change it only gives more time.
 */
const settle = (change?: () => unknown) =>
  act(async () => {
    change?.();
    await jest.advanceTimersByTimeAsync(100);
  });
const route = () => navigationRef.getCurrentRoute();
/**
 * One entry for each meal request, in order, so the list shows both which locations were loaded
 * and how often.
 */
const loadedLocations = () => jest.mocked(getMeals).mock.calls.map(([request]) => request.companyAddressId);
/**
 * A meal of today with one ordered item. The vendor's id tells partners apart, as the name is the
 * same for all of them.
 */
const orderedToday = (id: number, vendorId: number, mealType = 'Lunch') =>
  makePantrioMeal({
    id,
    mealDate: TODAY,
    mealType,
    orderedItems: 1,
    vendor: { id: vendorId, name: 'Lotus', tags: [] },
  });

/**
 * Mounts the calendar as the only route, with the parameters that a link would pass, and returns
 * the store once the first load has had time to finish. Anything the first render depends on, such
 * as mocked answers or a stored link, must be set before the call.
 */
async function open(params?: LegacyRoutes['PantrioCalendar'], user?: Parameters<typeof makeLegacyStore>[0]) {
  const store = makeLegacyStore(user);
  render(
    <Provider store={store}>
      <NavigationContainer
        initialState={{ routes: [{ name: 'PantrioCalendar', params }] }}
        ref={navigationRef}
      >
        <Stack.Navigator>
          <Stack.Screen component={PantrioCalendar} name="PantrioCalendar" />
          <Stack.Screen component={Blank} name="PantrioOverview" />
          <Stack.Screen component={Blank} name="PantrioMealDetails" />
          <Stack.Screen component={Blank} name="CateringCalendar" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await settle();
  return store;
}

/**
 * Calls the drop-down's onPick directly, so the list of periods needn't be opened.
 */
const pick = (period: string) => settle(() => screen.UNSAFE_getByType(PeriodDropDown).props.onPick(period));

/**
 * Replaces the measuring of a card, as nothing has a real layout in tests, and gives the list a
 * scrollTo that records its calls. The caller must call stop, or the replaced function would stay
 * in place for later tests.
 */
function watchScrolling() {
  const scrollTo = jest.fn();
  const measuring = jest.spyOn(scrolling, 'measureInList').mockImplementation((list, _view, report) => {
    Object.assign(list!, { scrollTo });
    report(1000, 200);
  });
  return { scrollTo, stop: () => measuring.mockRestore() };
}

/**
 * Stores what a start through a link leaves behind. Call it before open, so that the link is there
 * when the calendar first mounts.
 */
async function startByLink(path: string) {
  await setAppReopend(true);
  await setNavigatedFromDeepLink({ navigatedFromDeeplink: true, originalPath: '', path });
}

beforeEach(() => {
  // Months count from 0, so this is 10 March 2026 at 8:00, a Tuesday in the week that starts on 9
  // March.
  jest.useFakeTimers({ now: new Date(2026, 2, 10, 8) });
  // The reset also empties the recorded calls, on which the counts of loads rely.
  jest.mocked(getMeals).mockReset().mockResolvedValue([makePantrioMeal()]);
  jest
    .mocked(get_meals)
    .mockReset()
    .mockResolvedValue([{ id: 1 } as CateringMeal]);
});

test("a week counts its own meal services, Sunday's too, and its bar ends at 100 %", async () => {
  const later = makePantrioMeal({ id: 13, mealDate: '2026-03-24', startOfWeekDate: '2026-03-23' });
  jest.mocked(getMeals).mockResolvedValue([makePantrioMeal(), later]);
  await open();
  // Sunday 15 March still belongs to the week of 9 March: one service has an order and two have
  // none. Monday's lunch belongs to the next week and would make it two ordered meals.
  expect(screen.getByText('2 Meals missing selections')).toBeOnTheScreen();
  expect(screen.getByText('1 Meal ordered')).toBeOnTheScreen();
  expect(screen.getByText('100%')).toBeOnTheScreen();
  // The week's meal services may have failed to load, so there is no count.
  expect(screen.getByText('Week of Mar 23rd')).toBeOnTheScreen();
  // The mocked services cover only 15 and 16 March, so the week of 23 March has a meal but no
  // services. It must show no count rather than zero.
  expect(screen.queryByText(/^0 Meals/)).not.toBeOnTheScreen();
});

test.each([
  ['a company that hides it', { company: { hide_subsidy_used: true } }],
  ['a guest', { locations: [{ ...HARBOR, is_guest: true }] }],
])('%s sees no subsidy use', async (_name, user) => {
  await open(undefined, user);
  expect(screen.getByText('Week of Mar 9th')).toBeOnTheScreen();
  expect(screen.queryByText('Weekly subsidy used:')).not.toBeOnTheScreen();
});

test("a covered calendar doesn't close the open meal, and later loads only what has changed", async () => {
  const store = await open();
  await settle(() => navigate('PantrioOverview'));
  // The other product becomes active while the calendar is covered. On return the calendar must
  // make its own product active again, without a second load.
  await settle(() => store.dispatch(set_product_context('catering')));
  await settle(() => navigate('PantrioCalendar'));
  expect(selectProductContext(store.getState())).toBe('pantrio');
  expect(loadedLocations()).toEqual([HARBOR.id]);

  await settle(() => navigate('PantrioMealDetails', { mealId: 12 }));
  // As after a link that also switches to the meal's office.
  await settle(() => store.dispatch(changeOrderModal({ locationId: CANAL.id, mealId: 12 })));
  await settle(() => store.dispatch(set_location({ pantrio: CANAL })));
  // The location has changed under the open meal, but the calendar below must not reset the order
  // that is being edited.
  expect(selectOrderModal(store.getState()).mealId).toBe(12);
  await settle(() => navigate('PantrioCalendar'));
  // The new location has been loaded exactly once by the time the calendar is back in view.
  expect(loadedLocations()).toEqual([HARBOR.id, CANAL.id]);
});

describe('after an absence', () => {
  // The requested ranges as "start end", in the order of the requests.
  const spans = () => jest.mocked(getMeals).mock.calls.map(([{ end, start }]) => `${start} ${end}`);

  test('the chosen range, the filters and the folded weeks stay while the meals load again', async () => {
    const store = await open();
    await settle(() => store.dispatch(setSelectedInterval({ start: '2026-03-02', end: '2026-03-29' })));
    await settle(() => store.dispatch(setFilters({ onlyMealsWithoutOrders: true })));
    const week = () => screen.getByRole('button', { name: 'Week of Mar 9th' });
    expect(week()).toBeExpanded();
    await settle(() => fireEvent.press(week()));
    // The answer is held back, so the state during the reload can be checked before the meals
    // arrive.
    const { answer, send } = heldAnswer();
    jest.mocked(getMeals).mockReturnValue(answer as Promise<PantrioMeal[]>);
    await settle(() => beAway(5));
    // The week is still on screen while the request is open, so a reload after an absence doesn't
    // replace the list with the loading sign.
    expect(week()).toBeCollapsed();
    await settle(() => send([makePantrioMeal()]));
    expect(week()).toBeCollapsed();
    // The first request, with the default range, is cut off. The two left are the chosen range and
    // its reload; the filter change caused no request.
    expect(spans().slice(1)).toEqual(['2026-03-02 2026-03-29', '2026-03-02 2026-03-29']);
    expect(selectCalendarFilters(store.getState()).onlyMealsWithoutOrders).toBe(true);

    // Unfolds the week again, so that the fold which must outlast the second absence comes from
    // "Collapse all".
    await settle(() => fireEvent.press(week()));
    await settle(() => fireEvent.press(screen.getByText('Collapse all')));
    await settle(() => beAway(5));
    expect(week()).toBeCollapsed();
  });

  test('a failure leaves the calendar as it is, until it is opened again', async () => {
    await open();
    jest.mocked(getMeals).mockRejectedValue(new Error('No network'));
    await settle(() => beAway(24 * 60));
    expect(screen.getByText('Week of Mar 9th')).toBeOnTheScreen();
    // The opening and the failed reload make two requests; the next visit makes the third.
    expect(loadedLocations()).toHaveLength(2);
    await settle(() => navigate('PantrioOverview'));
    await settle(() => navigationRef.goBack());
    expect(loadedLocations()).toHaveLength(3);
  });

  test('the list goes back to an opened meal', async () => {
    const { scrollTo, stop } = watchScrolling();
    jest.mocked(getMeals).mockResolvedValue([makePantrioMeal({ focused: true, mealDate: TODAY })]);
    await open();
    await settle(() => fireEvent.press(screen.getByText('Thai Street Food')));
    await settle(() => beAway(1));
    // Forgets the scrolling of the opening and of the absence, so that only the return is counted.
    scrollTo.mockClear();
    await settle(() => navigationRef.goBack());
    await settle();
    expect(scrollTo).toHaveBeenCalledTimes(1);
    stop();
  });
});

test("upcoming meals that the user has chosen start with today's, but a month with its first", async () => {
  const { scrollTo, stop } = watchScrolling();
  await open();
  for (const [period, scrolls] of [
    ['March 2026', 0],
    ['Upcoming Meals', 1],
  ] as const) {
    scrollTo.mockClear();
    // Holding the answer makes the meals arrive after the pick has taken effect, as they would
    // over a network.
    const { answer, send } = heldAnswer();
    jest.mocked(getMeals).mockReturnValue(answer as Promise<PantrioMeal[]>);
    await pick(period);
    await settle(() => send([makePantrioMeal({ focused: true, mealDate: TODAY })]));
    await settle();
    // The period is compared too, so that a failure names the pass of the loop it came from.
    expect([period, scrollTo.mock.calls.length]).toEqual([period, scrolls]);
  }
  stop();
});

test.each([
  ['Pacific/Honolulu', 'Sun, 3/15'],
  ['America/Los_Angeles', 'No meals in the selected date range.'],
])("on the phone's Monday, an office in %s with a lunch on Sunday shows %j", async (timezone, shown) => {
  // At this moment it is 22:00 on Sunday 15 March in Honolulu, but 1:00 on Monday 16 March in Los
  // Angeles. So Sunday's lunch is still of the current day only for the first office.
  jest.setSystemTime(new Date('2026-03-16T08:00:00Z'));
  const lunch = makePantrioMeal({ mealDate: '2026-03-15', startOfWeekDate: '2026-03-09', timezone });
  // Answers like a server that filters by date: the lunch comes only if the range starts on 15
  // March or earlier. ISO dates sort as text, so plain comparison works.
  jest.mocked(getMeals).mockImplementation(async ({ start }) => (start <= lunch.mealDate ? [lunch] : []));
  await open();
  expect(screen.getByText(shown)).toBeOnTheScreen();
});

test('a new profile loads the calendar again only if it has changed', async () => {
  const store = await open();
  const pantrio = selectProductRecord(store.getState(), 'pantrio')!;
  // An equal copy under a new reference must not count as a change; the new id below must.
  await settle(() => store.dispatch(SET_PRODUCT_CONTEXT_DATA({ pantrio: structuredClone(pantrio) })));
  expect(loadedLocations()).toHaveLength(1);
  await settle(() => store.dispatch(SET_PRODUCT_CONTEXT_DATA({ pantrio: { ...pantrio, id: 99 } })));
  expect(loadedLocations()).toHaveLength(2);
});

test("an order that is saved for another location doesn't show that location's meals in the calendar", async () => {
  const store = await open();
  await settle(() => navigate('PantrioOverview'));
  await settle(() => store.dispatch(set_location({ pantrio: CANAL })));
  // Loads the other location's meals into the store while the calendar is covered, as saving an
  // order there does.
  await settle(() => store.dispatch(loadData()));
  await settle(() => store.dispatch(set_location({ pantrio: HARBOR })));
  await settle(() => navigate('PantrioCalendar'));
  // Although the calendar's own location is the same as before, it has to load a third time,
  // because the store held the other location's meals in between.
  expect(loadedLocations()).toEqual([HARBOR.id, CANAL.id, HARBOR.id]);
  expect(screen.getByText('Week of Mar 9th')).toBeOnTheScreen();
});

test("a link's location is loaded once, also while the other product is active, and isn't used again", async () => {
  const store = await open({ locationId: String(CANAL.id) }, { product: 'catering' });
  // The parameter is a string, as in a link, while the request carries the location's numeric id.
  expect(loadedLocations()).toEqual([CANAL.id]);
  // The link moves only this calendar's product; the catering location stays.
  expect(selectLocation(store.getState(), 'catering')).toEqual(HARBOR);
  await settle(() => store.dispatch(set_location({ pantrio: HARBOR })));
  // A later choice by the user wins: the link's location isn't applied a second time.
  expect(loadedLocations()).toEqual([CANAL.id, HARBOR.id]);
});

test('a link to an unknown location neither affects the next visit nor opens an order later', async () => {
  // There is an order for today, so a find-my-order request that was still pending on the later
  // visit would have something to open.
  jest.mocked(getMeals).mockResolvedValue([orderedToday(1, 5)]);
  await open({ locationId: '999', findMyOrder: true });
  expect(screen.getByText(/selected the correct location/)).toBeOnTheScreen();
  expect(loadedLocations()).toEqual([]);
  await settle(() => fireEvent.press(screen.getByText('Okay')));
  expect(route()?.name).toBe('PantrioOverview');
  await settle(() => navigationRef.goBack());
  expect(screen.getByText('Week of Mar 9th')).toBeOnTheScreen();
  expect(route()?.name).toBe('PantrioCalendar');
});

const QR = { company: { is_view_my_order_qrcode_enabled: true } };
/**
 * The calendar stays open and the flag is cleared, so the search doesn't run again.
 */
const STAYS = { name: 'PantrioCalendar', params: { findMyOrder: undefined } };
const CATERING = { name: 'CateringCalendar', params: { locationId: HARBOR.id, findMyOrder: true } };

// Each row gives the meals, the user, the route that must be reached and the days for which
// catering meals are requested. One partner with one meal type opens the first meal; a second
// partner or meal type leaves the choice to the user. Without an order today the catering calendar
// is tried, for today if the week has meals and otherwise for the whole week. Without QR codes
// catering isn't asked.
test.each<[string, PantrioMeal[], typeof QR | undefined, object, string[]]>([
  [
    'one partner',
    [orderedToday(1, 5), orderedToday(2, 5)],
    QR,
    { name: 'PantrioMealDetails', params: { mealId: 1 } },
    [],
  ],
  ['two partners', [orderedToday(1, 5), orderedToday(2, 6)], QR, STAYS, []],
  ["one partner's lunch and dinner", [orderedToday(1, 5), orderedToday(2, 5, 'Dinner')], QR, STAYS, []],
  ['no order today', [makePantrioMeal({ orderedItems: 1 })], QR, CATERING, [TODAY, TODAY]],
  ['no meals', [], QR, CATERING, ['2026-03-09', '2026-03-15']],
  ['no meals and no QR codes', [], undefined, STAYS, []],
])('find-my-order with %s', async (_name, meals, user, reached, cateringDays) => {
  jest.mocked(getMeals).mockResolvedValue(meals);
  await open({ locationId: HARBOR.id, findMyOrder: true }, user);
  expect(route()).toMatchObject(reached);
  // Start and end of each catering request in one flat list, which is empty if there was no
  // request.
  expect(jest.mocked(get_meals).mock.calls.flatMap(([{ start, end }]) => [start, end])).toEqual(cateringDays);
});

test("a find-my-order link doesn't move a user who has left the calendar in the meantime", async () => {
  const { answer, send } = heldAnswer();
  // Keeps the search open while the user leaves and comes back. Even then its late answer, which
  // would lead to the catering calendar, must not navigate.
  jest.mocked(get_meals).mockReturnValue(answer as Promise<CateringMeal[]>);
  await open({ findMyOrder: true }, QR);
  await settle(() => navigate('PantrioOverview'));
  await settle(() => navigationRef.goBack());
  await settle(() => send([{ id: 1 }]));
  expect(route()?.name).toBe('PantrioCalendar');
});

test("a QR code that started the application finds the order at the code's location", async () => {
  // Each location's order takes the location's id as its own, so the meal that opens proves which
  // location was searched.
  jest
    .mocked(getMeals)
    .mockImplementation(async ({ companyAddressId }) => [orderedToday(companyAddressId, 5)]);
  await startByLink(`catering/findmyorder/${CANAL.id}`);
  await open(undefined, QR);
  await settle();
  // The path names catering, yet the order is found among this product's meals.
  expect(route()).toMatchObject({ name: 'PantrioMealDetails', params: { mealId: CANAL.id } });
});

test('a link waits until a new user has left the profile builder', async () => {
  await setNavigateToSurvey(true);
  await startByLink(`pantrio/mealdetails/12/${HARBOR.id}`);
  await open();
  // The link has been stored, but the survey flag holds it back. Only the replay after the flag is
  // cleared opens the meal.
  expect(route()?.name).toBe('PantrioCalendar');
  await setNavigateToSurvey(false);
  await settle(replayPendingLink);
  expect(route()?.name).toBe('PantrioMealDetails');
});

test('a QR code has no effect if the user has left the calendar during its first load', async () => {
  const { answer, send } = heldAnswer();
  // The first load stays open until the user has left, so the order arrives when the calendar is
  // covered. Coming back must not open it either.
  jest.mocked(getMeals).mockReturnValue(answer as Promise<PantrioMeal[]>);
  await startByLink(`pantrio/findmyorder/${HARBOR.id}`);
  await open(undefined, QR);
  await settle(() => navigate('PantrioOverview'));
  await settle(() => send([orderedToday(1, 5)]));
  await settle(() => navigationRef.goBack());
  expect(route()?.name).toBe('PantrioCalendar');
});
