import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';

import { restartApplication } from '@/platform/restart';
import { Text } from '@/ui/Text';
import { screenLayout } from './screenLayout';

jest.mock('@/platform/restart');

test('a screen that an odd record breaks leaves the tabs, and offers a restart', () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const order: { code?: string } = {};
  const Tabs = createBottomTabNavigator();
  render(
    <NavigationContainer>
      <Tabs.Navigator screenLayout={screenLayout} screenOptions={{ headerShown: false }}>
        <Tabs.Screen name="Orders">{() => <Text>{order.code!.toLowerCase()}</Text>}</Tabs.Screen>
        <Tabs.Screen name="Account">{() => <Text>Maya</Text>}</Tabs.Screen>
      </Tabs.Navigator>
    </NavigationContainer>,
  );
  expect(screen.getByText('Something went wrong.')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Account'));
  expect(screen.getByText('Maya')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Orders'));
  fireEvent.press(screen.getByRole('button', { name: 'Start again' }));
  expect(restartApplication).toHaveBeenCalledTimes(1);
});
