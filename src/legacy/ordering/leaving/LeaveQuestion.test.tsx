import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import {
  type LegacyRoutes,
  navigateInMain,
  navigationRef,
  openLinkedScreen,
} from '@/core/navigation/navigation';
import { changeOrderModal } from '../../state/pantrio/order/orderModalSlice';
import { makeLegacyStore } from '../../state/testing/makeLegacyStore';
import { makePantrioOrderLine } from '../../state/testing/pantrioMakers';
import { LeaveQuestion } from './LeaveQuestion';

const QUESTION = /Do you want to abandon/;
const Root = createNativeStackNavigator();
const Stack = createNativeStackNavigator<LegacyRoutes>();
const Blank = () => null;
const SCREENS = [
  'CateringCalendar',
  'PantrioCalendar',
  'PantrioMealDetails',
  'PantrioOverview',
  'MyAccount',
  'PreferenceSurvey',
] as const;
const Main = () => (
  <Stack.Navigator>
    {SCREENS.map((name) => (
      <Stack.Screen component={Blank} key={name} name={name} />
    ))}
  </Stack.Navigator>
);

/** The account is open above a meal with unsaved changes. Below that is the catering calendar. */
function showAccountAboveMeal() {
  const store = makeLegacyStore();
  render(
    <Provider store={store}>
      <LeaveQuestion>
        <NavigationContainer ref={navigationRef}>
          <Root.Navigator>
            <Root.Screen component={Main} name="Main" />
          </Root.Navigator>
        </NavigationContainer>
      </LeaveQuestion>
    </Provider>,
  );
  act(() => navigateInMain('PantrioMealDetails', { mealId: 12 }));
  act(() => navigateInMain('MyAccount'));
  const edited = { inProgressOrder: [makePantrioOrderLine()], mealId: 12, order: [], visible: true };
  act(() => void store.dispatch(changeOrderModal(edited)));
}

beforeEach(() => jest.useFakeTimers());

const route = () => navigationRef.getCurrentRoute();

test.each<[string, () => void, boolean]>([
  ["the meals' calendar, also when it isn't open", () => navigateInMain('PantrioCalendar'), true],
  ['a screen below the meal', () => navigateInMain('CateringCalendar'), true],
  ['the profile builder', () => navigateInMain('PreferenceSurvey'), true],
  ['another meal', () => navigateInMain('PantrioMealDetails', { mealId: 13 }), true],
  ['the same meal', () => navigateInMain('PantrioMealDetails', { mealId: 12 }), false],
  ['a screen above the meal', () => navigateInMain('PantrioOverview'), false],
  ["a link's screen", () => openLinkedScreen('PantrioCalendar'), false],
])('with unsaved dishes below, %s', (_, open, asks) => {
  showAccountAboveMeal();
  act(open);
  expect(screen.queryAllByText(QUESTION)).toHaveLength(asks ? 1 : 0);
  expect(route()?.name === 'MyAccount').toBe(asks);
  if (!asks) return;
  fireEvent.press(screen.getByRole('button', { name: 'Yes' }));
  act(() => jest.advanceTimersByTime(200));
  expect(route()?.name).not.toBe('MyAccount');
});

test('the profile reminder asks about unsaved changes even above the meal itself', () => {
  showAccountAboveMeal();
  act(() => navigationRef.goBack());
  act(() => navigateInMain('PreferenceSurvey'));
  expect(screen.getByText(QUESTION)).toBeOnTheScreen();
});
