import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { type AppRoutes, navigationRef } from '@/core/navigation/navigation';
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { makeUser } from '@/dashboard/state/testing/makers';
import { serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { Orders } from '../Orders';

const Stack = createNativeStackNavigator<AppRoutes>();
const Elsewhere = () => null;

/** The lists are asked for on Tuesday, May 7th 2024. An office may still have Monday. */
export const GET_UPCOMING = 'GET /api/v5/user_orders?start_date=2024-05-06&end_date=2024-08-11';
export const getPast = (month: string, lastDay: number) =>
  `GET /api/v5/dashboard/ratings/get_ratings_for_meals?start_date=${month}-01&end_date=${month}-${lastDay}&exclude_unordered_pt_meals=True&only_ordered_items=true`;

beforeEach(() => jest.useFakeTimers({ now: new Date(2024, 4, 7, 9) }));

/** Lets answers arrive and drawers move. */
export const settle = () => act(() => jest.advanceTimersByTimeAsync(400));

export async function press(name: string | RegExp, role = 'button') {
  fireEvent.press(screen.getByRole(role, { name }));
  await settle();
}

export async function goBack() {
  act(() => navigationRef.goBack());
  await settle();
}

export async function showOrders(answers: Record<string, unknown>, tab?: string) {
  const sent = serve(answers);
  const store = makeStore({ user: makeUser() });
  render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen component={Orders} initialParams={{ tab }} name="Orders" />
          <Stack.Screen component={Elsewhere} name="Meal Details" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await settle();
  return {
    answers,
    countErrors: () => selectAppErrors(store.getState()).length,
    requests: (name: string) => sent.filter(({ request }) => request === name),
    store,
  };
}
