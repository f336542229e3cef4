import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { ScrollView, View } from 'react-native';
import { Provider } from 'react-redux';

import { navigate } from '@/core/navigation/navigation';
import { answersToArrive, DATE } from '@/dashboard/data/testing/calendar';
import { wireLocationEntry, wireMeal, wireOrderTotal, wireService } from '@/dashboard/data/testing/wire';
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import type { QuickFilter } from '@/dashboard/state/rules/quickFilter';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { setCalendarFilter } from '@/dashboard/state/user/calendarActions';
import { markOutdated } from '@/platform/absence';
import { beAway } from '@/platform/testing/beAway';
import { CalendarScreen } from '../CalendarScreen';

jest.mock('@/core/navigation/navigation', () => ({
  ...jest.requireActual('@/core/navigation/navigation'),
  navigate: jest.fn(),
}));

const Stack = createNativeStackNavigator<{ Calendar: { date?: string } }>();

const DASHBOARD = '/api/v5/dashboard';
const getWeek = (start: string, end: string) =>
  `GET ${DASHBOARD}/weekly_meal_service_details/?location_id=12&start_date=${start}&end_date=${end}&use_user_schedule=false`;
const WEEK = getWeek(DATE, '2024-05-12');
const NEXT_WEEK = getWeek('2024-05-13', '2024-05-19');
const COUNTS = `GET ${DASHBOARD}/weekly_user_meal_services_info/?start_date=${DATE}&end_date=2024-05-26&location_id=12&use_user_schedule=false`;
const TOTAL = `GET ${DASHBOARD}/order_total?date=${DATE}&timespan=weekly`;
const HEART = `POST ${DASHBOARD}/user_favorites`;

const nothing = 'There is no scheduled meal service on this week at this location';
const lunch = (...meals: object[]) => [wireLocationEntry(wireService({ meals }))];
const oneOrder = wireOrderTotal({
  items: [{ id: 1, location_id: 12, location_name: 'Harbour Office', name: 'Soup', quantity: 2 }],
  lowest_level_subsidy_rule_amount: 2000,
  num_items: 2,
  remaining_orderable_amount: 1500,
});

const settle = async () => {
  await act(answersToArrive);
  await act(answersToArrive);
};

/** Opens the weekly view. Every measured view is at the top of the window, and as high as the screen. */
async function openWeek(given: Record<string, unknown> = {}, date?: string) {
  jest.useFakeTimers({ advanceTimers: true, now: new Date(`${DATE}T08:00:00-07:00`) });
  jest.mocked<View>(View.prototype).measureInWindow.mockImplementation((report) => report(0, 0, 375, 800));
  const answers: Record<string, unknown> = {
    [WEEK]: lunch(wireMeal()),
    [COUNTS]: [{ meal_service_count: 5, order_count: 0, start_date: DATE }],
    [TOTAL]: oneOrder,
    ...given,
  };
  const sent = serve(answers);
  const store = makeStore({ user: makeUser({ dash3ViewMenuBy: 'weekly_locations' }) });
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen component={CalendarScreen} initialParams={{ date }} name="Calendar" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await settle();
  return {
    answers,
    blockers: () => selectAppErrors(store.getState()).map(({ isBlocker }) => isBlocker),
    sent,
    store,
  };
}

async function returnAfter(minutes: number) {
  act(() => beAway(minutes));
  await settle();
}

const scrollTo = (y: number, height = 700) =>
  fireEvent.scroll(screen.UNSAFE_getAllByType(ScrollView)[0]!, {
    nativeEvent: { contentOffset: { y }, layoutMeasurement: { height } },
  });

afterEach(() => jest.useRealTimers());

test('the failed requests of a week are repeated, and one error reports them', async () => {
  const { answers, blockers } = await openWeek({ [COUNTS]: refusal(503), [NEXT_WEEK]: refusal(503) });
  answers[COUNTS] = [{ meal_service_count: 5, order_count: 0, start_date: '2024-05-13' }];
  await act(() => jest.advanceTimersByTimeAsync(20_000));
  expect(screen.getByText('5 Meals')).toBeOnTheScreen();

  fireEvent.press(screen.getByRole('button', { name: /May 13th/ }));
  await act(() => jest.advanceTimersByTimeAsync(20_000));
  answers[NEXT_WEEK] = [wireLocationEntry(wireService({ time: '2024-05-13T19:00:00Z' }))];
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(screen.getByText('Mon, 05/13')).toBeOnTheScreen();
  expect(blockers()).toEqual([true]);
});

test.each([
  ['is empty', () => [], true, []],
  ['is loading', () => heldAnswer().answer, false, []],
  ['was refused', () => refusal(500), false, [true]],
])('tells the truth about a week that %s', async (_what, answer, isEmpty, errors) => {
  const { blockers } = await openWeek({ [WEEK]: answer() });
  expect(screen.queryByText(nothing) !== null).toBe(isEmpty);
  expect(blockers()).toEqual(errors);
});

test.each([
  ['beside others', [wireService()], true],
  ['alone', [], false],
])('a week says that a meal cannot be read, %s', async (_, others, hasDay) => {
  await openWeek({ [WEEK]: [wireLocationEntry(wireService({ time: null }), ...others)] });
  expect(screen.getByText(/^A meal could not be loaded/)).toBeOnTheScreen();
  expect(screen.queryByText(nothing)).toBeNull();
  expect(screen.queryByText('Mon, 05/06') !== null).toBe(hasDay);
});

test("a link's date selects its week, and the load that it replaces raises no error", async () => {
  const week = [wireLocationEntry(wireService({ time: '2024-06-05T19:00:00Z' }))];
  const { blockers } = await openWeek(
    { [WEEK]: refusal(500), [getWeek('2024-06-03', '2024-06-09')]: week },
    '2024-06-05',
  );
  expect(screen.getByText('Wed, 06/05')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: /Jun 3rd/ })).toBeSelected();
  expect(blockers()).toEqual([]);
});

test.each([
  ['slow', () => heldAnswer().answer],
  ['failed', () => refusal(500)],
])(
  'after five minutes away the countdown is current, and a %s reload leaves the week usable',
  async (_, answer) => {
    const { answers, blockers } = await openWeek({
      [WEEK]: lunch(wireMeal({ lock_time: `${DATE}T11:00:00-07:00` })),
    });
    answers[WEEK] = answer();
    answers[COUNTS] = answer();
    answers[TOTAL] = heldAnswer().answer;
    await returnAfter(50);
    expect(screen.UNSAFE_queryAllByProps({ 'aria-busy': true })).toEqual([]);
    expect(screen.getByRole('button', { name: /May 6th/ })).toBeEnabled();
    expect(screen.getByLabelText(/25% of the subsidy used$/)).toBeOnTheScreen();
    // In place of the number of orders, which may be an old one.
    expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
    expect(screen.getByLabelText('Ordering ends in 2 hours and 9 minutes')).toBeOnTheScreen();
    expect(blockers()).toEqual([]);
  },
);

test.each([
  ['lists the service', oneOrder, ['0 dishes ordered, 25% of the subsidy used'], 1],
  ["doesn't list it", { companies: [] }, [], 1],
  ['was refused', refusal(500), [], 0],
])('shows only what it knows when the total %s', async (_what, total, subsidies, pills) => {
  await openWeek({ [TOTAL]: total });
  expect(screen.queryAllByLabelText(/subsidy used/).map(({ props }) => props.accessibilityLabel)).toEqual(
    subsidies,
  );
  expect(screen.queryAllByText(/^Orders?$/)).toHaveLength(pills);
});

test("a day's orders stay open while the total is asked for again without an answer", async () => {
  const { answers } = await openWeek();
  fireEvent.press(screen.getByText('Order '));
  answers[TOTAL] = refusal(503);
  act(() => markOutdated());
  await settle();
  expect(screen.getByLabelText('Lunch: 2 items at Harbour Office')).toBeOnTheScreen();
  fireEvent.press(screen.getByLabelText('Close'));
  expect(screen.queryByText('Order ')).toBeNull();
});

test.each([
  ['are 0', [], true],
  ['were refused', refusal(500), false],
])('a week whose counts %s', async (_what, counts, isKnownToBeEmpty) => {
  const { sent } = await openWeek({ [COUNTS]: counts, [NEXT_WEEK]: [] });
  expect(screen.queryAllByText('0 Meals').length > 0).toBe(isKnownToBeEmpty);
  fireEvent.press(screen.getByText(/May 13th/));
  await settle();
  expect(sent.some(({ request }) => request === NEXT_WEEK)).toBe(!isKnownToBeEmpty);
});

test("a partner's hearts show a tap while it is saved once, and go back when it is refused", async () => {
  const { answer, send } = heldAnswer();
  const meals = lunch(wireMeal(), wireMeal({ id: 8 }), wireMeal({ id: 9, vendor: null }));
  const { sent } = await openWeek({ [HEART]: answer, [WEEK]: meals });
  fireEvent.press(screen.getAllByLabelText('Add Green Fork to favorites')[0]!);
  fireEvent.press(screen.getAllByLabelText('Remove Green Fork from favorites')[1]!);
  send(refusal(500));
  await settle();
  expect(screen.getAllByLabelText(/favorites$/).map(({ props }) => props.accessibilityLabel)).toEqual([
    'Add Green Fork to favorites',
    'Add Green Fork to favorites',
  ]);
  expect(sent.filter(({ request }) => request === HEART)).toHaveLength(1);
});

test("a tap anywhere on a meal's card opens the details of its service", async () => {
  await openWeek();
  fireEvent.press(screen.getByText('Bowls'));
  expect(navigate).toHaveBeenCalledWith('Meal Details', {
    date: DATE,
    locationId: 12,
    mealType: 'Lunch',
    menusViewType: 'locations',
    previousScreenName: 'calendar',
    time: '12:00:00',
  });
});

test('of a long list only the cards near the screen are drawn', async () => {
  await openWeek({
    [WEEK]: lunch(...Array.from({ length: 30 }, (_, id) => wireMeal({ id, meal_name: `Menu ${id}` }))),
  });
  expect(screen.getByText('Menu 0')).toBeOnTheScreen();
  expect(screen.queryByText('Menu 20')).toBeNull();
});

test('draws the cards that a quick filter moves into sight, although the page keeps its height', async () => {
  const { store } = await openWeek();
  const measureAt = (y: number) =>
    jest.mocked<View>(View.prototype).measureInWindow.mockImplementation((report) => report(0, y, 375, 800));
  measureAt(5000);
  scrollTo(0);
  expect(screen.queryByText('Bowls')).toBeNull();
  measureAt(300);
  act(() => void store.dispatch(setCalendarFilter(['quickFilter', { type: 'cuisine', value: 40 }])));
  expect(screen.getByText('Bowls')).toBeOnTheScreen();
});

test("a partner's quick filter switches a card to the product with its menu, and “All” switches it back", async () => {
  const buffet = wireMeal({
    id: 8,
    meal_name: 'Trays',
    product_type: 'refectra',
    target_cuisine_tag: 41,
    vendor: { id: 5, name: 'Mill Kitchen', image: null },
  });
  const wraps = wireMeal({ id: 9, meal_name: 'Wraps', target_cuisine_tag: 41 });
  const { store } = await openWeek({ [WEEK]: lunch(wireMeal({ order_count: 1 }), wraps, buffet) });
  const choose = (quickFilter: QuickFilter) =>
    act(() => void store.dispatch(setCalendarFilter(['quickFilter', quickFilter])));
  fireEvent.press(screen.getByLabelText('Pantrio selected, switch to Refectra'));
  choose({ type: 'cp', value: '4-false' });
  expect(screen.getByText('Bowls')).toBeOnTheScreen();
  expect(screen.queryByLabelText(/, switch to /)).toBeNull();
  // Both products serve this cuisine, but not in the ordered menu.
  choose({ type: 'cuisine', value: 41 });
  choose({ type: null, value: 'All' });
  expect(screen.getByText('Trays')).toBeOnTheScreen();
  expect(screen.getByLabelText('Refectra selected, switch to Pantrio')).toBeOnTheScreen();
});

test('a card switches to the boxes when the buffet that was chosen on it is cancelled', async () => {
  const buffet = wireMeal({ id: 8, meal_name: 'Trays', product_type: 'refectra' });
  const { answers } = await openWeek({ [WEEK]: lunch(wireMeal({ order_count: 1 }), buffet) });
  fireEvent.press(screen.getByLabelText('Pantrio selected, switch to Refectra'));
  expect(screen.getByText('Trays')).toBeOnTheScreen();
  answers[WEEK] = lunch(wireMeal({ order_count: 1 }));
  await returnAfter(6);
  expect(screen.getByText('Bowls')).toBeOnTheScreen();
});

test('the pinned header shows a total that arrives later, and disappears when its day is folded', async () => {
  const { answer, send } = heldAnswer();
  await openWeek({ [TOTAL]: answer });
  fireEvent(screen.getByText('Meal Calendar'), 'layout', { nativeEvent: { layout: { height: 220 } } });
  scrollTo(400);
  // What a browser reports for a page that was covered in mid-scroll.
  scrollTo(0, 0);
  send(oneOrder);
  await settle();
  const bar = within(screen.getByTestId('sticky-bar'));
  expect(bar.getByText('1')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Collapse All'));
  expect(screen.getAllByText('Mon, 05/06')).toHaveLength(1);
});
