import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { type LegacyRoutes, navigate, navigationRef } from '@/core/navigation/navigation';
import { noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { beAway } from '@/platform/testing/beAway';
import { CateringCalendar } from '../../calendars/catering/CateringCalendar';
import {
  API_TIMEOUT_DEFAULT_MESSAGE,
  API_TIMEOUT_DEFAULT_MESSAGE_CALENDAR,
  DEEP_LINKS_DEFAULT_MESSAGE,
  GONE_MEAL_MESSAGE,
} from '../../constants';
import { makeCateringDish, makeCateringMeal } from '../../state/testing/cateringMeals';
import { makeLegacyStore } from '../../state/testing/makeLegacyStore';
import { MealDetails } from './MealDetails';

const list = (location: number, start = '2026-03-08') =>
  `GET /api/v4/scheduled_meals?start=${start}&end=2026-06-30&company_address=${location}`;
const detail = (id: number) => `GET /api/v4/scheduled_meals/${id}?`;
const REASONS = 'GET /api/v4/meal_experience_reasons';
const PROMPT = 'How was your Orvane Experience for this meal?';
const Stack = createNativeStackNavigator<LegacyRoutes>();
const Blank = () => null;

// Shortly after the lunch of `makeCateringMeal`.
beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 2, 9, 12, 30).getTime() }));
const pass = (milliseconds = 50) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const lunch: typeof makeCateringMeal = (id, changes) =>
  makeCateringMeal(id, {
    time: new Date(2026, 2, 9, 12).toISOString(),
    timezone: { time_zone: new Intl.DateTimeFormat().resolvedOptions().timeZone },
    ...changes,
  });

/** Starts on another screen, with Pantrio as the active product. */
function show(answers: Record<string, unknown> = {}, profile = {}) {
  const sent = serve({
    [list(412)]: [lunch(1)],
    [detail(1)]: lunch(1, { next_meal: 2 }),
    [detail(2)]: lunch(2, { previous_meal: 1, time: '2026-03-11T19:00:00Z' }),
    [REASONS]: [],
    'GET /api/v4/user_item_feedback?current_user=1&meal=1': [],
    ...answers,
  });
  render(
    <Provider store={makeLegacyStore({ profile })}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen component={Blank} name="PantrioCalendar" />
          <Stack.Screen component={Blank} name="PaymentHistory" />
          <Stack.Screen component={CateringCalendar} name="CateringCalendar" />
          <Stack.Screen component={MealDetails} name="MealDetails" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  return (name: string) => sent.filter(({ request }) => request === name).length;
}

async function go(step: () => void) {
  act(step);
  await pass();
}
const back = () => go(() => navigationRef.goBack());
const press = (name: string) => go(() => fireEvent.press(screen.getByLabelText(name)));
const route = () => navigationRef.getCurrentRoute();

test('the meal details say that the backend is down, and appear when it answers', async () => {
  const answers: unknown[] = [noNetwork, refusal(503)];
  const reasons: unknown[] = [noNetwork];
  const count = show({
    [detail(1)]: () => answers.shift() ?? lunch(1),
    [REASONS]: () => reasons.shift() ?? [],
  });
  await go(() => navigate('MealDetails', { id: 1 }));
  expect(screen.getByText(API_TIMEOUT_DEFAULT_MESSAGE)).toBeOnTheScreen();
  await pass(60_000);
  expect(screen.getByText('Menu 1')).toBeOnTheScreen();
  expect([count(detail(1)), count(REASONS)]).toEqual([3, 2]);
});

describe('the calendar', () => {
  test("loads a link's office, and only that, once", async () => {
    const count = show({ [list(425)]: [] });
    await go(() => navigate('CateringCalendar', { locationId: '425' }));
    await go(() => navigate('PaymentHistory'));
    await back();
    expect(screen.getByText('No meals in the selected date range.')).toBeOnTheScreen();
    expect([count(list(412)), count(list(425))]).toEqual([0, 1]);
  });

  test('loads again when it is opened after an absence', async () => {
    const count = show();
    await go(() => navigate('CateringCalendar'));
    await back();
    await go(() => beAway(20));
    await go(() => navigate('CateringCalendar'));
    expect(count(list(412))).toBe(2);
  });

  test('keeps to the upcoming meals at midnight', async () => {
    const days = () => screen.getAllByRole('header').map(({ props }) => props.children);
    const onDay = (id: number, day: number) => lunch(id, { time: new Date(2026, 2, day, 12).toISOString() });
    show({
      [list(412)]: [lunch(1), onDay(2, 10), onDay(3, 11)],
    });
    await go(() => navigate('CateringCalendar'));
    expect(days()).toEqual(['Mon, 3/9', 'Tue, 3/10', 'Wed, 3/11']);
    await pass(12 * 60 * 60_000);
    expect(days()).toEqual(['Tue, 3/10', 'Wed, 3/11']);
  });

  test('says that its load failed', async () => {
    show({ [list(412)]: refusal(500) });
    await go(() => navigate('CateringCalendar'));
    expect(screen.getByText(API_TIMEOUT_DEFAULT_MESSAGE_CALENDAR)).toBeOnTheScreen();
  });

  test('forwards find-my-order once, also when its days are already drawn', async () => {
    show();
    await go(() => navigate('CateringCalendar'));
    await go(() => navigate('CateringCalendar', { locationId: '412', findMyOrder: true }));
    await pass(1200);
    expect(route()).toMatchObject({ name: 'MealDetails', params: { id: 1 } });
    await back();
    await pass(2000);
    expect(route()?.name).toBe('CateringCalendar');
  });

  test('drops find-my-order when the user has gone on', async () => {
    show();
    await go(() => navigate('CateringCalendar', { findMyOrder: true }));
    await go(() => navigate('PaymentHistory'));
    await pass(2000);
    await back();
    await pass(2000);
    expect(route()?.name).toBe('CateringCalendar');
  });
});

describe('the meal details', () => {
  test.each([{}, { id: 'abc' }, { id: 404 }])('show the error view for %j', async (params) => {
    show();
    await go(() => navigate('MealDetails', params));
    expect(screen.getByText(DEEP_LINKS_DEFAULT_MESSAGE)).toBeOnTheScreen();
  });

  test.each([
    ['412', 1],
    ['999', 0],
  ])('for a link to office %s, request the meal %i times', async (locationId, times) => {
    const count = show();
    await go(() => navigate('MealDetails', { id: '1', locationId }));
    expect(count(detail(1))).toBe(times);
    expect(screen.queryAllByText(DEEP_LINKS_DEFAULT_MESSAGE)).toHaveLength(1 - times);
  });

  test.each([
    ['while', GONE_MEAL_MESSAGE],
    ['before', DEEP_LINKS_DEFAULT_MESSAGE],
  ])(
    'of a meal that is cancelled %s it is open say "%s", and the calendar loses it',
    async (when, message) => {
      let isCancelled = false;
      const count = show({
        [list(412)]: () => (isCancelled ? [] : [lunch(1)]),
        [detail(1)]: () => (isCancelled ? refusal(404) : lunch(1)),
      });
      await go(() => navigate('CateringCalendar'));
      const open = () => navigate('MealDetails', { id: 1 });
      if (when === 'while') await go(open);
      isCancelled = true;
      await go(when === 'while' ? () => beAway(20) : open);
      await pass(60_000);
      expect(screen.getByText(message)).toBeOnTheScreen();
      expect(count(detail(1))).toBe(2);
      await back();
      expect(screen.getByText('No meals in the selected date range.')).toBeOnTheScreen();
    },
  );

  test.each([
    ['"Back" leads to its calendar', () => navigationRef.goBack(), 'CateringCalendar'],
    ['a link still opens them', () => navigate('MealDetails', { id: '1', locationId: '412' }), 'MealDetails'],
  ])('belong to an office: once another one is chosen, %s', async (_, step, name) => {
    show({ [list(425)]: [] });
    await go(() => navigate('MealDetails', { id: 1 }));
    await go(() => navigate('CateringCalendar', { locationId: '425' }));
    await go(step);
    expect(route()?.name).toBe(name);
    await back();
    expect(route()?.name).toBe('PantrioCalendar');
  });

  test('load again when the user returns, but only if a calendar has closed the meal', async () => {
    const count = show();
    await go(() => navigate('MealDetails', { id: '1' }));
    await go(() => navigate('PaymentHistory'));
    await back();
    expect(count(detail(1))).toBe(1);
    await go(() => navigate('CateringCalendar'));
    await back();
    expect(count(detail(1))).toBe(2);
    expect(screen.getByText('Carnitas')).toBeOnTheScreen();
  });

  test('show an administrator the feedback of a served meal, and nothing to rate in the next', async () => {
    show({}, { is_company_admin: true });
    await go(() => navigate('MealDetails', { id: 1 }));
    expect(screen.getByText('Team Feedback')).toBeOnTheScreen();
    expect(screen.getByLabelText('Previous meal')).toBeDisabled();
    await press('Next meal');
    expect(screen.getByText('Menu 2')).toBeOnTheScreen();
    expect(screen.queryByText(PROMPT)).not.toBeOnTheScreen();
    expect(screen.queryByLabelText('Like Carnitas')).not.toBeOnTheScreen();
    await back();
    expect(route()?.name).toBe('PantrioCalendar');
  });

  test('show the thumbs from the serving time on, without any action by the user', async () => {
    const time = new Date(Date.now() + 90_000).toISOString();
    show({ [detail(1)]: lunch(1, { time }) }, { is_company_admin: true });
    await go(() => navigate('MealDetails', { id: 1 }));
    expect(screen.queryByLabelText('Like Carnitas')).not.toBeOnTheScreen();
    await pass(120_000);
    expect(screen.getByLabelText('Like Carnitas')).toBeOnTheScreen();
    expect(screen.getByText('Team Feedback')).toBeOnTheScreen();
  });

  test('show an error for a refused thumb; a saved one marks every portion and shows the feedback bar', async () => {
    const items = [makeCateringDish(11, 'Carnitas'), makeCateringDish(11, 'Small carnitas', { id: 5 })];
    const saves = [refusal(500), { id: 9, menu_item: 11, is_positive: true }];
    show({ [detail(1)]: lunch(1, { items }), 'POST /api/v4/user_item_feedback': () => saves.shift() });
    await go(() => navigate('MealDetails', { id: 1 }));
    await press('Like Carnitas');
    expect(screen.getAllByText(API_TIMEOUT_DEFAULT_MESSAGE)).toHaveLength(items.length);
    expect(screen.queryByText(PROMPT)).not.toBeOnTheScreen();
    await press('Like Carnitas');
    expect(screen.queryByText(API_TIMEOUT_DEFAULT_MESSAGE)).not.toBeOnTheScreen();
    expect(screen.getByLabelText('Like Small carnitas')).toBeSelected();
    expect(screen.getByText(PROMPT)).toBeOnTheScreen();
  });
});
