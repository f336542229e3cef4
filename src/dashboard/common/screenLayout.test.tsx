import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { combineReducers, configureStore, createAction, createReducer } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider, useSelector } from 'react-redux';

import { loadedBy } from '@/core/resetState';
import { restartApplication } from '@/platform/restart';
import { Text } from '@/ui/Text';
import { screenLayout } from './screenLayout';

jest.mock('@/platform/restart');

interface State {
  orders: { code: string | null };
  schedule: { day: string | null };
}

const load = createAction<State['schedule']>('load');

function openOrders(preloadedState: State) {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const store = configureStore({
    preloadedState,
    reducer: combineReducers({
      orders: loadedBy(['Orders'], (state: State['orders'] = { code: 'K12' }) => state),
      schedule: createReducer<State['schedule']>({ day: 'Monday' }, (builder) =>
        builder.addCase(load, (_schedule, { payload }) => payload),
      ),
    }),
  });
  const Orders = () => {
    const code = useSelector((state: State) => state.orders.code as string);
    const day = useSelector((state: State) => state.schedule.day as string);
    return <Text>{`${code.toLowerCase()} on ${day.toLowerCase()}`}</Text>;
  };
  const Tabs = createBottomTabNavigator();
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Tabs.Navigator screenLayout={screenLayout} screenOptions={{ headerShown: false }}>
          <Tabs.Screen component={Orders} name="Orders" />
          <Tabs.Screen name="Account">{() => <Text>Maya</Text>}</Tabs.Screen>
        </Tabs.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  return (day: string | null) => act(() => void store.dispatch(load({ day })));
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a screen that an odd record breaks leaves the tabs, and drops that record before it loads again', () => {
  openOrders({ orders: { code: null }, schedule: { day: 'Monday' } });
  expect(screen.getByText('Something went wrong.')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Account'));
  expect(screen.getByText('Maya')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Orders'));
  press('Load again');
  expect(screen.getByText('k12 on monday')).toBeOnTheScreen();
});

test('a screen that loading again doesn’t mend offers a restart, but not for what breaks it later', () => {
  const loadDay = openOrders({ orders: { code: 'K12' }, schedule: { day: null } });
  loadDay('Monday');
  press('Load again');
  expect(screen.getByText('k12 on monday')).toBeOnTheScreen();
  jest.advanceTimersByTime(60_000);
  loadDay(null);
  press('Load again');
  press('Start again');
  expect(restartApplication).toHaveBeenCalledTimes(1);
});
