/*
 * Runs the profile builder with the older interface's store, to check what `LegacySurvey` adds to
 * it: the allergies kept in the profile, the notice after a refused save, and saves that wait for
 * the survey. `openSurvey` serves the answers, renders the screen in a real navigator and returns
 * the sent requests and the store. Time is faked, so `settle` must move the clock before responses
 * and delayed work show up.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { selectUnsaidError } from '../state/app/appErrors';
import { SET_USER_DATA } from '../state/app/user';
import { selectDietaryProfile } from '../state/pantrio/order/dietaryProfile';
import { makeLegacyStore } from '../state/testing/makeLegacyStore';
import { LegacySurvey } from './LegacySurvey';

// The slider is a native component, so a plain element with this name takes its place.
jest.mock('@react-native-community/slider', () => 'Slider');

const EGG = { category: 13, id: 500, name: 'Egg' };
/** An allergen in the user's profile that the profile builder doesn't offer. */
const SESAME = { category: 13, id: 502, name: 'Sesame' };
const LOAD_SURVEY = 'GET /cateringsurvey/user_survey/?client=mobile_app';
const SAVE_PROGRESS = 'PATCH /cateringsurvey/user_survey/9/';
const SAVE_TAGS = 'POST /cateringsurvey/user_tags';

const ACCOUNT = {
  id: 7,
  email: 'vera@fernhill.example',
  name: 'Vera Castell',
  dashboardVisited: true,
  isManagedUser: false,
  isSsoUser: false,
};

const Stack = createNativeStackNavigator();

/**
 * The async variant also lets promises finish between timers, which a chain of requests needs.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(100));

async function press(name: string) {
  fireEvent.press(screen.getByRole('button', { name }));
  await settle();
}

// These two stay real, so that work queued through them runs without moving the clock.
beforeEach(() => jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask'] }));

/**
 * Saving the progress is refused unless a test changes that, so the tests also show that the
 * builder goes on after a failed save.
 */
async function openSurvey(answers: Record<string, unknown> = {}, isAccountMissing = false) {
  const sent = serve({
    'GET /cateringsurvey/dietary_restrictions?mobile=true': { allergen: [EGG], dietary: [] },
    'GET /cateringsurvey/user_tags': { selected_tags: [SESAME.id] },
    [LOAD_SURVEY]: [{ id: 9, status: 'pending' }],
    [SAVE_PROGRESS]: refusal(500),
    [SAVE_TAGS]: {},
    ...answers,
  });
  // Sesame is in the profile as well as among the selected tags. The builder doesn't offer it, so
  // its name can only be taken from the profile.
  const store = makeLegacyStore({ isAccountMissing, profile: { dietary_allergen_info: [SESAME] } });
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

test('after adding an allergy, the others stay in the profile that filters the menus', async () => {
  const { sent, store } = await openSurvey();
  await press('Next');
  fireEvent.press(screen.getByRole('checkbox', { name: 'Egg' }));
  await press('Next');
  // The request must carry the id of Sesame too, not only the box that was ticked.
  expect(sent.find(({ request }) => request === SAVE_TAGS)?.body).toEqual({ tags: [EGG.id, SESAME.id] });
  // `afterTagsSaved` puts the saved tags first and adds the profile entries whose ids were kept:
  // Egg, then 502, which is Sesame.
  expect(selectDietaryProfile(store.getState())).toEqual([EGG, SESAME]);
});

test('a notice says that saving the progress was refused', async () => {
  const { store } = await openSurvey();
  // Shows that the error below comes from pressing "Next", and not from opening the survey.
  expect(selectUnsaidError(store.getState())).toBeNull();
  await press('Next');
  expect(selectUnsaidError(store.getState())).not.toBeNull();
});

test('waiting changes are saved even if the account has loaded in the meantime', async () => {
  const survey = heldAnswer();
  const { sent, store } = await openSurvey({ [LOAD_SURVEY]: survey.answer }, true);
  // The survey hasn't arrived, so its id 9 is unknown and the change has to wait.
  await press('Next');
  // The account arrives before the survey, so the owner of the survey may change while the save is
  // waiting.
  act(() => void store.dispatch(SET_USER_DATA(ACCOUNT)));
  survey.send([{ id: 9, status: 'pending' }]);
  await settle();
  expect(sent.map(({ request }) => request)).toContain(SAVE_PROGRESS);
});
