import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { Provider } from 'react-redux';

import { navigationRef } from '@/core/navigation/navigation';
import { MixpanelContext } from '@/core/reporting/analytics';
import { camel_to_snake } from '@/core/values/keyCase';
import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { GET_ORDERS, GET_PROFILE } from '@/dashboard/data/testing/calendar';
import { GET_SERVICE, GET_SERVICE_TOTAL, LUNCH } from '@/dashboard/data/testing/mealDetails';
import { wireDish, wireLocationEntry, wireService } from '@/dashboard/data/testing/wire';
import { getMenus } from '@/dashboard/ratings/testing/quickRate';
import { makeUser, wireProfile } from '@/dashboard/state/testing/makers';
import { serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { MealDetails } from '../../MealDetails';

export const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
export const button = (name: string | RegExp) => screen.getByRole('button', { name });

export const dish = (id: number, fields: object = {}) =>
  wireDish({ id, menu_item_id: id, name: `Dish ${id}`, ...fields });
export const line = (meal: number, item: number, quantity: number) => ({
  id: item,
  item,
  meal,
  names: Array<string>(quantity).fill('Ada'),
  quantity,
});

export const DELIVERED = { dashboard_status: 'Delivered', ordering_phase: 'locked' };

interface Lunch {
  answers?: Record<string, unknown>;
  meals: { id: number }[];
  orders?: object[];
  ratings?: MealFeedback[];
}

const Stack = createNativeStackNavigator();

/** The page of a lunch with these menus, above another screen. Needs fake timers. */
export async function openMenus({ answers, meals, orders = [], ratings = [] }: Lunch) {
  const store = makeStore({ user: makeUser() });
  const sent = serve({
    [GET_SERVICE_TOTAL]: { remaining_orderable_amount: 3000, total_this_service: 0 },
    [GET_PROFILE]: wireProfile(),
    [GET_SERVICE]: [wireLocationEntry(wireService({ meals }))],
    [GET_ORDERS]: orders,
    [getMenus(...meals.map(({ id }) => id))]: camel_to_snake(ratings),
    ...answers,
  });
  const navigation = createNavigationContainerRef();
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue(undefined);
  const trackWithProperties = jest.fn();
  render(
    <Provider store={store}>
      <MixpanelContext value={{ trackWithProperties }}>
        <NavigationContainer
          initialState={{ index: 1, routes: [{ name: 'Tabs' }, { name: 'Meal Details', params: LUNCH }] }}
          ref={navigation}
        >
          <Stack.Navigator>
            <Stack.Screen name="Tabs">{() => <View />}</Stack.Screen>
            <Stack.Screen component={MealDetails} name="Meal Details" />
          </Stack.Navigator>
        </NavigationContainer>
      </MixpanelContext>
    </Provider>,
  );
  await pass(300);
  sent.length = 0;
  return { navigation, sent, store, trackWithProperties };
}
