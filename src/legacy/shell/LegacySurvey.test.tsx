import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { refusal, serve } from '@/dashboard/state/testing/server';
import { selectUnsaidError } from '../state/app/appErrors';
import { selectDietaryProfile } from '../state/pantrio/order/dietaryProfile';
import { makeLegacyStore } from '../state/testing/makeLegacyStore';
import { LegacySurvey } from './LegacySurvey';

jest.mock('@react-native-community/slider', () => 'Slider');

const EGG = { category: 13, id: 500, name: 'Egg' };
/** The profile has it, but the builder doesn't offer it. */
const SESAME = { category: 13, id: 502, name: 'Sesame' };
const SAVE_TAGS = 'POST /cateringsurvey/user_tags';

const Stack = createNativeStackNavigator();

const settle = () => act(() => jest.advanceTimersByTimeAsync(100));

async function press(name: string) {
  fireEvent.press(screen.getByRole('button', { name }));
  await settle();
}

beforeEach(() => jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask'] }));
afterEach(() => jest.useRealTimers());

async function openSurvey() {
  const sent = serve({
    'GET /cateringsurvey/dietary_restrictions?mobile=true': { allergen: [EGG], dietary: [] },
    'GET /cateringsurvey/user_tags': { selected_tags: [SESAME.id] },
    'GET /cateringsurvey/user_survey/?client=mobile_app': [{ id: 9, status: 'pending' }],
    'PATCH /cateringsurvey/user_survey/9/': refusal(500),
    [SAVE_TAGS]: {},
  });
  const store = makeLegacyStore({ profile: { dietary_allergen_info: [SESAME] } });
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen component={LegacySurvey} name="PreferenceSurvey" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await settle();
  return { sent, store };
}

test('a new allergy leaves the others in the profile that filters the menus', async () => {
  const { sent, store } = await openSurvey();
  await press('Next');
  fireEvent.press(screen.getByRole('checkbox', { name: 'Egg' }));
  await press('Next');
  expect(sent.find(({ request }) => request === SAVE_TAGS)?.body).toEqual({ tags: [EGG.id, SESAME.id] });
  expect(selectDietaryProfile(store.getState())).toEqual([EGG, SESAME]);
});

test('a refused save of the progress is told by the notice', async () => {
  const { store } = await openSurvey();
  expect(selectUnsaidError(store.getState())).toBeNull();
  await press('Next');
  expect(selectUnsaidError(store.getState())).not.toBeNull();
});
