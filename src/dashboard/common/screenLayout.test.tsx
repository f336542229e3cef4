import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider, useSelector } from 'react-redux';

import { loadedBy } from '@/core/resetState';
import { Text } from '@/ui/Text';
import { screenLayout } from './screenLayout';

interface State {
  orders: { code: string | null };
}

test('a screen that an odd record breaks leaves the tabs, and drops that record before it loads again', () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const orders = loadedBy(['Orders'], (state: State['orders'] = { code: 'K12' }) => state);
  const store = configureStore({
    preloadedState: { orders: { code: null } },
    reducer: combineReducers({ orders }),
  });
  const Orders = () => (
    <Text>{useSelector((state: State) => state.orders.code as string).toLowerCase()}</Text>
  );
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
  expect(screen.getByText('Something went wrong.')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Account'));
  expect(screen.getByText('Maya')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Orders'));
  fireEvent.press(screen.getByRole('button', { name: 'Load again' }));
  expect(screen.getByText('k12')).toBeOnTheScreen();
});
