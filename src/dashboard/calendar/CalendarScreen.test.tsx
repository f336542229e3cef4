import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { navigate, navigationRef } from '@/core/navigation/navigation';
import { setCalendarFilters } from '@/dashboard/data/calendar/calendarActions';
import {
  answersToArrive,
  DATE,
  GET_MENUS,
  GET_ORDERS,
  GET_PROFILE,
  GET_RATINGS,
  GET_TOTAL,
  GET_WEEK,
  POST_ORDER,
} from '@/dashboard/data/testing/calendar';
import {
  wireDish,
  wireLocationEntry,
  wireMeal,
  wireOrderTotal,
  wireService,
} from '@/dashboard/data/testing/wire';
import { ALLERGEN_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import { loadMetatags } from '@/dashboard/state/tags/metaTagsSlice';
import { makeOrder } from '@/dashboard/state/testing/dishes';
import { makeUser, wireProfile } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { beAway } from '@/platform/testing/beAway';
import { CalendarScreen } from './CalendarScreen';

jest.mock('@/core/navigation/navigation', () => ({
  ...jest.requireActual('@/core/navigation/navigation'),
  navigate: jest.fn(),
}));

const Stack = createNativeStackNavigator<{ Calendar: undefined }>();

const lunch = wireService();
const dinner = wireService({
  meal_type: 'Dinner',
  meals: [wireMeal({ id: 8, items: [wireDish({ id: 5002, name: 'Onion Tart' })] })],
  time: '2024-05-07T01:00:00Z',
});
const unreadable = wireService({ time: null });
const aboutMissing = /^A meal could not be loaded/;
const nothing = 'There is no scheduled meal service on this day at this location';
const aboutElsewhere = /available meal\(s\) at/;
const loading = 'Loading the menus';
const totalsBar = 'Shows the summary of your orders';

const [SOY, EGG, MILK] = [1, 2, 3];
const tags = {
  allergen: { [SOY]: { id: SOY, name: 'Soy' }, [EGG]: { id: EGG, name: 'Egg' } },
  cuisine: {},
  dietary: {},
};

/** Opens the calendar by location. */
async function openCalendar(
  { menus, week, ...others }: Record<string, unknown>,
  profile?: Parameters<typeof makeUser>[0],
) {
  jest.useFakeTimers({ advanceTimers: true, now: new Date(`${DATE}T08:00:00`) });
  const sent = serve({
    [GET_MENUS]: menus,
    [GET_ORDERS]: [],
    [GET_RATINGS]: [],
    [GET_TOTAL]: wireOrderTotal(),
    [GET_WEEK]: week,
    ...others,
  });
  const store = makeStore({ user: makeUser(profile) });
  store.dispatch(loadMetatags.fulfilled(tags, ''));
  store.dispatch(setCalendarFilters({ date: DATE }));
  render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen component={CalendarScreen} name="Calendar" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await act(answersToArrive);
  await act(answersToArrive);
  return sent;
}

afterEach(() => jest.useRealTimers());

test('a week without an answer is asked for again', async () => {
  let week: unknown = refusal(503);
  await openCalendar({ menus: [], week: () => week });
  week = { [DATE]: { 12: [], 14: ['Lunch'], user: [] } };
  expect(screen.queryByText(aboutElsewhere)).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(screen.getByText(aboutElsewhere)).toBeOnTheScreen();
});

test('shows each meal service of the day with its dishes', async () => {
  await openCalendar({
    menus: [wireLocationEntry(dinner, lunch)],
    week: { [DATE]: { 12: ['Lunch', 'Dinner'] } },
  });
  expect(screen.getAllByText(/^(Lunch|Dinner)$/).map(({ props }) => props.children)).toEqual([
    'Lunch',
    'Dinner',
  ]);
  expect(screen.getByText('Lentil Bowl')).toBeOnTheScreen();
  expect(screen.getByText('Onion Tart')).toBeOnTheScreen();
});

test.each([null, { id: 5, image: null, name: null }])(
  'a menu whose partner is %j shows its dishes, but no partner to choose',
  async (vendor) => {
    const meals = [
      wireMeal(),
      wireMeal({
        id: 8,
        items: [wireDish({ id: 5002, name: 'Onion Tart' })],
        target_cuisine_tag: 41,
        vendor,
      }),
    ];
    await openCalendar({ menus: [wireLocationEntry(wireService({ meals }))], week: {} });
    expect(screen.getByText('Lentil Bowl')).toBeOnTheScreen();
    expect(screen.getByText('Onion Tart')).toBeOnTheScreen();
    expect(screen.queryByText('All')).toBeNull();
  },
);

test.each<
  [
    what: string,
    answers: () => Parameters<typeof openCalendar>[0],
    shown: (RegExp | string)[],
    hidden: (RegExp | string)[],
  ]
>([
  ['is loading', () => ({ menus: heldAnswer().answer, week: {} }), [loading], [nothing]],
  [
    'has menus before its week is known',
    () => ({ menus: [wireLocationEntry(lunch)], week: heldAnswer().answer }),
    ['Lunch'],
    [loading, aboutElsewhere],
  ],
  [
    'has none before its week is known',
    () => ({ menus: [], week: heldAnswer().answer }),
    [loading],
    [nothing],
  ],
  [
    'has none in a week that was not answered',
    () => ({ menus: [], week: refusal(500) }),
    [nothing],
    [loading, aboutElsewhere],
  ],
  [
    'has meals only elsewhere',
    () => ({ menus: [], week: { [DATE]: { 12: [], 14: ['Lunch'], user: [] } } }),
    [nothing, aboutElsewhere],
    [loading],
  ],
  [
    'is empty',
    () => ({ menus: [], week: { [DATE]: { 12: [], user: [] } } }),
    [nothing],
    [loading, aboutElsewhere],
  ],
  [
    'has a meal that cannot be read',
    () => ({ menus: [wireLocationEntry(unreadable, lunch)], week: {} }),
    [aboutMissing, 'Lentil Bowl'],
    [],
  ],
  [
    'has only a meal that cannot be read',
    () => ({ menus: [wireLocationEntry(unreadable)], week: { [DATE]: { 12: ['Lunch'] } } }),
    [aboutMissing],
    [nothing],
  ],
])('tells the truth about a day that %s', async (_what, answers, shown, hidden) => {
  await openCalendar(answers());
  const find = (text: RegExp | string) => screen.queryByText(text) ?? screen.queryByLabelText(text);
  for (const text of shown) expect(find(text)).toBeOnTheScreen();
  for (const text of hidden) expect(find(text)).toBeNull();
});

test('an order at another location is one tap away, whichever list of orders was open last', async () => {
  await openCalendar({ menus: [], week: { [DATE]: { 12: [], 14: ['Lunch'], user: ['Lunch'] } } });
  fireEvent.press(screen.getByText('here'));
  expect(navigate).toHaveBeenCalledWith('Orders', { tab: 'upcoming' });
});

test('names the day of the meals while the strip shows another week', async () => {
  await openCalendar({ menus: [wireLocationEntry(lunch)], week: {} });
  const turnTo = (week: 'Next' | 'Previous') => {
    fireEvent.press(screen.getByLabelText(`${week} week`));
    return act(answersToArrive);
  };
  const findDay = () => screen.queryByRole('header', { name: 'Mon, 05/06' });
  expect(findDay()).toBeNull();
  await turnTo('Next');
  expect(findDay()).toBeOnTheScreen();
  await turnTo('Previous');
  expect(findDay()).toBeNull();
});

test("doesn't show what is owed for one day while the next one loads", async () => {
  await openCalendar({
    menus: [wireLocationEntry(lunch)],
    week: { [DATE]: { 12: ['Lunch'] }, '2024-05-07': { 12: ['Lunch'] } },
    [GET_ORDERS]: [makeOrder(1)],
    [GET_MENUS.replace(DATE, '2024-05-07')]: heldAnswer().answer,
    [GET_ORDERS.replace(DATE, '2024-05-07')]: [],
    [GET_TOTAL.replace(DATE, '2024-05-07')]: {},
  });
  expect(screen.getByHintText(totalsBar)).toBeOnTheScreen();
  fireEvent.press(screen.getByLabelText(/^Tuesday/));
  await act(answersToArrive);
  expect(screen.getByLabelText(loading)).toBeOnTheScreen();
  expect(screen.queryByHintText(totalsBar)).toBeNull();
});

/** Waits for the request, which is sent only once the new quantity is painted. */
async function order(dish: string) {
  fireEvent.press(screen.getByLabelText(`Order ${dish}`));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
}

test('loads its day again when somebody comes back, but not while an order is being saved', async () => {
  const { answer, send } = heldAnswer();
  const sent = await openCalendar({ menus: [wireLocationEntry(lunch)], week: {}, [POST_ORDER]: answer });
  const loads = () => sent.filter(({ request }) => request === GET_ORDERS).length;
  await order('Lentil Bowl');
  act(() => beAway(5));
  await act(answersToArrive);
  expect(loads()).toBe(1);
  send(makeOrder(1));
  await act(answersToArrive);
  await act(answersToArrive);
  expect(loads()).toBe(2);
});

test('a lunch that is moved shows its new time, and its dishes stay where they were scrolled to', async () => {
  const meals = [wireMeal(), wireMeal({ id: 8, items: [] })];
  const menus = [wireLocationEntry(wireService({ meals }))];
  await openCalendar({ menus, week: {} });
  const dish = screen.getByText('Lentil Bowl');
  // The backend may list the menus in another order each time.
  menus[0] = wireLocationEntry(wireService({ meals: meals.reverse(), time: '2024-05-06T18:00:00Z' }));
  act(() => beAway(5));
  await act(answersToArrive);
  expect(screen.getByText('11:00 AM')).toBeOnTheScreen();
  expect(dish).toBeOnTheScreen();
});

test('shows the boxes of a lunch when the buffet that its card showed is cancelled', async () => {
  const soup = wireDish({ id: 5002, menu_item_id: 813, name: 'Soup' });
  const buffet = wireMeal({ id: 8, items: [soup], product_type: 'refectra' });
  const menus = [wireLocationEntry(wireService({ meals: [wireMeal(), buffet] }))];
  await openCalendar({ menus, week: {} });
  expect(screen.getByText('Soup')).toBeOnTheScreen();
  menus[0] = wireLocationEntry(lunch);
  act(() => beAway(5));
  await act(answersToArrive);
  expect(screen.getByText('Lentil Bowl')).toBeOnTheScreen();
});

describe('my taste profile matches only', () => {
  const has = (id: number, name: string) => ({ category: ALLERGEN_TAG_ID, id, name });
  const isListed = (dish: string) => screen.queryByText(dish) !== null;

  /** Starts with this profile. The one in the backend avoids soy by now. */
  async function openMenu(profile: Parameters<typeof makeUser>[0], dishes: Record<string, number>) {
    const others = Object.entries(dishes).map(([name, allergen], index) =>
      wireDish({ id: 5002 + index, menu_item_id: 813 + index, name, tags: [allergen] }),
    );
    const items = [wireDish(), ...others];
    await openCalendar(
      {
        menus: [wireLocationEntry(wireService({ meals: [wireMeal({ items })] }))],
        week: {},
        [GET_PROFILE]: wireProfile({
          dash_filter_matches_taste_profile: true,
          dietary_allergen_info: [has(SOY, 'Soy')],
        }),
        [POST_ORDER]: makeOrder(1),
      },
      profile,
    );
  }

  /** A first order loads the profile again, because that counts the upcoming orders. */
  async function loadProfile() {
    await order('Lentil Bowl');
    for (const _ of ['order', 'profile', 'filter']) await act(answersToArrive);
  }

  test.each([
    ['the allergy was added', { dashFilterMatchesTasteProfile: true, dietaryAllergenInfo: [] }],
    ['it was switched on', { dashFilterMatchesTasteProfile: false, dietaryAllergenInfo: [has(SOY, 'Soy')] }],
  ])('hides an allergen as soon as the profile is loaded again, when %s elsewhere', async (_, profile) => {
    await openMenu(profile, { 'Soy Noodles': SOY });
    expect(isListed('Soy Noodles')).toBe(true);
    await loadProfile();
    expect(isListed('Soy Noodles')).toBe(false);
  });

  test('an allergen that was excluded by hand stays so when the profile changes', async () => {
    const profile = { dashFilterMatchesTasteProfile: true, dietaryAllergenInfo: [has(MILK, 'Milk')] };
    await openMenu(profile, { 'Egg Tart': EGG, 'Milk Rice': MILK });
    for (const name of ['Filters, some applied', 'Egg', 'Apply'])
      fireEvent.press(screen.getByRole('button', { name }));
    expect(['Egg Tart', 'Milk Rice'].filter(isListed)).toEqual([]);
    await loadProfile();
    expect(['Egg Tart', 'Milk Rice'].filter(isListed)).toEqual(['Milk Rice']);
  });
});
