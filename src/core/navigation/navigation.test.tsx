import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';

import { type DashboardRoutes, navigate, navigationRef, type TabRoutes } from './navigation';

const Tab = createBottomTabNavigator<TabRoutes>();
const Stack = createNativeStackNavigator<DashboardRoutes>();
const Empty = () => null;

const Tabs = () => (
  <Tab.Navigator>
    <Tab.Screen component={Empty} name="Calendar" />
    <Tab.Screen component={Empty} name="Orders" />
  </Tab.Navigator>
);

const mealDetails = { date: '2024-05-06', time: '12:00:00', locationId: 12, mealType: 'Lunch' };

test('a tab opens from a screen above the tabs, with nothing left on top of it', () => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen component={Tabs} name="Tabs" />
        <Stack.Screen component={Empty} name="Meal Details" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => navigate('Meal Details', mealDetails));
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'Meal Details', params: mealDetails });
  act(() => navigate('Orders', { tab: 'past' }));
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'Orders', params: { tab: 'past' } });
  expect(navigationRef.getRootState()?.routes).toHaveLength(1);
});
