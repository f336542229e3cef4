import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';

import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { makeUser } from '@/dashboard/state/testing/makers';
import { makeStore } from '@/dashboard/state/testing/store';

const Stack = createNativeStackNavigator();

export function showScreen(Screen: ComponentType, store = makeStore({ user: makeUser() })) {
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen component={Screen} name="Shown" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  return { errors: () => selectAppErrors(store.getState()), store };
}

export const button = (name: string) => screen.getByRole('button', { name });
export const press = (name: string) => fireEvent.press(button(name));
export const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
