import { NavigationContainer, useRoute } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { markOutdated } from '@/platform/absence';
import { makeLegacyStore } from '../state/testing/makeLegacyStore';
import { MyOrders } from './MyOrders';
import { PickupCodeDetails } from './PickupCodeDetails';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useRoute: jest.fn(),
}));

afterEach(() => jest.useRealTimers());

const WEEK = 'GET /api/v5/user_orders?company_id=31&start_date=2024-03-04&end_date=2024-03-10';

function openWeek(answer: unknown) {
  serve({ [WEEK]: answer });
  jest.mocked(useRoute).mockReturnValue({ key: '', name: 'MyOrders', params: { date: '2024-03-04' } });
  render(
    <Provider store={makeLegacyStore()}>
      <MyOrders />
    </Provider>,
  );
}

const line = (meal_type: string, changes: object) => ({
  meal_type,
  meal_time: '2024-03-04T17:00:00Z',
  timezone: 'America/New_York',
  location_name: 'Canal Place',
  cp_name: 'Little Lantern',
  item_name: 'Dan Dan Noodles',
  quantity: 1,
  pickup_codes: [],
  ...changes,
});

test('a day counts its meal types, and shows the codes or when they will be available', async () => {
  openWeek([
    line('Dinner', { pickup_codes_available_timestamp: '2024-03-04T16:30:00Z' }),
    line('Lunch', { pickup_codes: ['K12', 'b30', 'k07'] }),
    line('Lunch', { cp_name: 'Saffron & Smoke' }),
  ]);
  fireEvent.press(await screen.findByRole('button', { name: 'Mon, 3/4 (2 Orders)' }));
  expect(screen.getAllByRole('header').map(({ children }) => children[0])).toEqual([
    'Week of Mar 4th',
    'Lunch',
    'Dinner',
  ]);
  for (const text of ['b30, k07, K12', '3/4, 11:30 am', '-'])
    expect(screen.getByText(text)).toBeOnTheScreen();
});

test.each([
  ['an empty week', [], 'No Orders'],
  ['a failed load', refusal(500), 'Something went wrong try again later'],
])('%s', async (_, answer, text) => {
  openWeek(answer);
  expect(await screen.findByText(text)).toBeOnTheScreen();
});

test.each([
  ['a week', [line('Lunch', {})], /^Mon, 3\/4/],
  ['an empty week', [], 'No Orders'],
])('%s stays in sight while it loads again, also after a failure', async (_, orders, text) => {
  openWeek(orders);
  await screen.findByText(text);
  serve({ [WEEK]: refusal(500) });
  await act(async () => markOutdated());
  serve({ [WEEK]: heldAnswer().answer });
  await act(async () => markOutdated());
  expect(screen.getByText(text)).toBeOnTheScreen();
});

const Stack = createNativeStackNavigator();
const Meal = () => null;

test("an order's boxes stand by name and then by code, also one whose dish has left the menu", () => {
  const box = (eaterName: string, eaterNumber: number, menuItemId = 1) => ({
    eaterName,
    eaterNumber,
    letterPrefix: 'K',
    menuItemId,
  });
  const order = [
    { boxDisplayLabels: [box('Vera', 10), box('Vera', 9)] },
    { boxDisplayLabels: [box('Aldo', 11, 2)] },
    {},
  ];
  jest.mocked(useRoute).mockReturnValue({
    key: '',
    name: 'PickupCodeDetails',
    params: { menuItems: [{ id: 1, name: 'Curry' }], order },
  });
  render(
    <NavigationContainer initialState={{ routes: [{ name: 'Meal' }, { name: 'PickupCodeDetails' }] }}>
      <Stack.Navigator>
        <Stack.Screen component={Meal} name="Meal" />
        <Stack.Screen component={PickupCodeDetails} name="PickupCodeDetails" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(screen.getAllByText(/^K /).map(({ children }) => children[0])).toEqual(['K 11', 'K 9', 'K 10']);
  expect(screen.getAllByText('Curry')).toHaveLength(2);
});
