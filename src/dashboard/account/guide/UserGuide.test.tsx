import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { Provider } from 'react-redux';

import { type DashboardRoutes, navigate, navigationRef } from '@/core/navigation/navigation';
import type { AssignedLocation } from '@/dashboard/state/records';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeUser } from '@/dashboard/state/testing/makers';
import { makeStore } from '@/dashboard/state/testing/store';
import { USER_GUIDE_IMAGE_FOLDER_URL } from './guides';
import { UserGuide } from './UserGuide';
import { UserGuideTabs } from './UserGuideTabs';

const Stack = createNativeStackNavigator<DashboardRoutes>();
const Caller = () => null;

const boxes = makeLocation({ isCateringLocation: false, isPantrioLocation: true });
const buffets = makeLocation({ isCateringLocation: true, isPantrioLocation: false, locationId: 13 });

function openGuide(guide: string, assignedLocations: AssignedLocation[] = [boxes]) {
  render(
    <Provider store={makeStore({ user: makeUser({ assignedLocations }) })}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen component={Caller} name="Tabs" />
          <Stack.Screen component={UserGuide} name="UserGuide" />
          <Stack.Screen component={UserGuideTabs} name="UserGuideTabs" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  act(() => navigate('UserGuide', { screen: guide }));
}

const picture = () => screen.UNSAFE_getAllByType(Image).at(-1)!;
const routeName = () => navigationRef.getCurrentRoute()?.name;

test.each([
  ['Calendar', [buffets], 4, 'refectra/RF_Calendar_Overview.jpg'],
  ['Calendar', [boxes, buffets], 5, 'combira/CB_Calendar_Overview.jpg'],
  ['My Schedule Settings', [boxes], 2, 'pantrio/PT_Schedule_Settings_Overview.jpg'],
])("the guide of %s offers the tabs and pictures of the user's mix", (guide, locations, tabs, name) => {
  openGuide(guide, locations);
  expect(screen.getAllByRole('tab')).toHaveLength(tabs);
  expect(picture().props.source).toEqual({ uri: USER_GUIDE_IMAGE_FOLDER_URL + name });
});

test('Back leads through the list to the screen that asked', () => {
  openGuide('Meal Details');
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(routeName()).toBe('UserGuide');
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(routeName()).toBe('Tabs');
});

test('an unknown guide shows the list', () => {
  openGuide('Orders');
  expect(routeName()).toBe('UserGuide');
});

test('each picture has its own spinner, and one that failed can be asked for again', () => {
  openGuide('Meal Details');
  fireEvent(picture(), 'load', { source: { height: 1500, width: 750 } });
  expect(screen.queryByLabelText('Loading')).not.toBeOnTheScreen();

  fireEvent.press(screen.getByRole('tab', { name: 'Past Meal' }));
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  fireEvent(picture(), 'error');
  fireEvent.press(screen.getByText('Refresh'));
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
});
