import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { type AppRoutes, navigate, navigationRef } from '@/core/navigation/navigation';
import { getNavigatedFromDeepLink, setNavigatedFromDeepLink } from '@/core/session/storage';
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { ALLERGEN_TAG_ID, DIETARY_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import { makeUser, wireProfile } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import {
  selectUserCompanyInfo,
  selectUserHasCompletedDietarySetup,
  selectUserTasteProfile,
} from '@/dashboard/state/user/userSelectors';
import { nervousThumb } from '@/ui/testing/nervousThumb';
import { DashboardSurvey } from './DashboardSurvey';

const mockTrack = jest.fn();
jest.mock('@/core/reporting/analytics', () => ({ useTrackAnalytics: () => mockTrack }));
jest.mock('@react-native-community/slider', () => 'Slider');

const TAGS = 'GET /cateringsurvey/dietary_restrictions?mobile=true';
const STORED_TAGS = 'GET /cateringsurvey/user_tags';
const SAVE_TAGS = 'POST /cateringsurvey/user_tags';
const LOAD = 'GET /cateringsurvey/user_survey/?client=mobile_app';
const UPDATE = 'PATCH /cateringsurvey/user_survey/9/';

const PEANUT = { id: 500, name: 'Peanut' };
/** The profile has it, but the builder doesn't offer it. */
const SESAME = { category: ALLERGEN_TAG_ID, id: 502, name: 'Sesame' };
const DIETS = Array.from({ length: 9 }, (_, index) => ({ id: index + 1, name: `Diet ${index + 1}` }));
const SURVEY = { id: 9, status: 'pending' };

const Stack = createNativeStackNavigator<AppRoutes>();
const Blank = () => null;

/** Opens the builder from a meal's page. The answers can be changed while it is open. */
async function openSurvey(changes: Record<string, unknown> = {}, params?: AppRoutes['PreferenceSurvey']) {
  const answers: Record<string, unknown> = {
    [TAGS]: { allergen: [PEANUT, { id: 501, name: 'Soy' }], dietary: DIETS },
    [STORED_TAGS]: { selected_tags: [2, 501, 502] },
    'GET /cateringsurvey/filtered_items/': [],
    'GET /api/v5/dashboard/me/': wireProfile(),
    [SAVE_TAGS]: new Response(null, { status: 204 }),
    [LOAD]: [SURVEY],
    [UPDATE]: SURVEY,
    ...changes,
  };
  const sent = serve(answers);
  const store = makeStore({
    user: makeUser({
      dietaryAllergenInfo: [SESAME],
      hasCompletedDietarySetup: false,
      hasCompletedSurvey: false,
    }),
  });
  render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen component={Blank} name="PantrioMealDetails" />
          <Stack.Screen component={DashboardSurvey} name="PreferenceSurvey" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  act(() => navigate('PantrioMealDetails', { mealId: 31 }));
  act(() => navigate('PreferenceSurvey', params));
  await settle();
  const bodies = (name: string) => sent.filter(({ request }) => request === name).map(({ body }) => body);
  return { answers, bodies, store };
}

/** Lets answers arrive. */
const settle = () => act(() => jest.advanceTimersByTimeAsync(100));

const button = (name: string) => screen.getByRole('button', { name });
const tag = (name: string) => screen.getByRole('checkbox', { name });

async function press(...names: string[]) {
  for (const name of names) {
    fireEvent.press(button(name));
    await settle();
  }
}

beforeEach(() => jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask'] }));

test('the marks of both lists are saved together, and count before the profile has loaded again', async () => {
  const profile = heldAnswer();
  const { bodies, store } = await openSurvey({ 'GET /api/v5/dashboard/me/': profile.answer });
  expect(tag('Diet 2')).toBeChecked();
  expect(screen.queryByText('Diet 9')).not.toBeOnTheScreen();
  expect(button('Back')).toBeDisabled();
  await press('Show more', 'Show less', 'Show more');
  expect(mockTrack.mock.calls).toEqual(Array(2).fill(['dietary_show_more_tapped', { userId: 501 }]));
  fireEvent.press(tag('Diet 9'));

  // The second half of a double tap must not skip the allergens.
  const tap = nervousThumb();
  tap(() => fireEvent.press(button('Next')));
  tap(() => fireEvent.press(button('Next')));
  await settle();
  expect(bodies(SAVE_TAGS)).toEqual([]);

  fireEvent.press(tag('None'));
  fireEvent.press(tag('Peanut'));
  await press('Next');
  expect(screen.getByText('3. How much do you typically eat?')).toBeOnTheScreen();
  expect(bodies(SAVE_TAGS)).toEqual([{ tags: [2, 9, 500, 502] }]);
  expect(bodies(UPDATE).at(-1)).toEqual({
    client: 'mobile_app',
    saved_data: { meta: { currentStep: 3, doneSteps: [1, 2, 3], nextStep: 4 } },
    status: 'pending',
  });
  expect(selectUserTasteProfile(store.getState())).toEqual([
    { category: DIETARY_TAG_ID, id: 2, name: 'Diet 2' },
    { category: DIETARY_TAG_ID, id: 9, name: 'Diet 9' },
    { category: ALLERGEN_TAG_ID, ...PEANUT },
    SESAME,
  ]);
  expect(selectUserHasCompletedDietarySetup(store.getState())).toBe(true);
  const reloaded = [{ category: ALLERGEN_TAG_ID, ...PEANUT }];
  profile.send(wireProfile({ dietary_allergen_info: reloaded }));
  await waitFor(() => expect(selectUserTasteProfile(store.getState())).toEqual(reloaded));
});

test('a selected tag below the first eight unfolds the list, which stays open when the tag is deselected', async () => {
  await openSurvey({ [STORED_TAGS]: { selected_tags: [9] } });
  expect(tag('Diet 9')).toBeChecked();
  fireEvent.press(tag('Diet 9'));
  expect(tag('Diet 9')).not.toBeChecked();
  await press('Show less');
  expect(screen.queryByText('Diet 9')).not.toBeOnTheScreen();
});

test('a tag that was selected below the first eight is in sight after a look at the allergens', async () => {
  await openSurvey();
  await press('Show more');
  fireEvent.press(tag('Diet 9'));
  await press('Next', 'Back');
  expect(tag('Diet 9')).toBeChecked();
});

test('the allergies are saved while an earlier save of the progress still waits for its answer', async () => {
  const progress = heldAnswer();
  const { bodies } = await openSurvey({ [UPDATE]: progress.answer });
  await press('Next', 'Next');
  expect(bodies(SAVE_TAGS)).toEqual([{ tags: [2, 501, 502] }]);
  expect(screen.getByText('3. How much do you typically eat?')).toBeOnTheScreen();
  progress.send(SURVEY);
  await settle();
});

test.each([SAVE_TAGS, STORED_TAGS])(
  'a failed %s says so and keeps the marks for the next try',
  async (request) => {
    const { answers, bodies } = await openSurvey();
    const answer = answers[request];
    answers[request] = refusal(500);
    await press('Next');
    fireEvent.press(tag('Peanut'));
    await press('Next');
    expect(screen.getByText('Something went wrong')).toBeOnTheScreen();
    answers[request] = answer;
    await press('Next');
    expect(bodies(SAVE_TAGS).at(-1)).toEqual({ tags: [2, 500, 501, 502] });
    expect(screen.getByText('Your estimated portion:')).toBeOnTheScreen();
  },
);

test('tags whose save got no answer are not called refused', async () => {
  const { answers, bodies } = await openSurvey({ [SAVE_TAGS]: refusal(504) });
  await press('Next');
  fireEvent.press(tag('Peanut'));
  await press('Next');
  expect(screen.getByText('2b. Any allergen restrictions?')).toBeOnTheScreen();
  expect(screen.queryByText('Something went wrong')).not.toBeOnTheScreen();
  answers[SAVE_TAGS] = {};
  await press('Next');
  expect(bodies(SAVE_TAGS)).toHaveLength(2);
  expect(screen.getByText('Your estimated portion:')).toBeOnTheScreen();
});

test('what was added on another device stays, but nothing that was taken out here', async () => {
  const { answers, bodies } = await openSurvey({ [SAVE_TAGS]: refusal(504) });
  await press('Next');
  fireEvent.press(tag('Peanut'));
  await press('Next');
  // The save has arrived without an answer, and somebody has chosen a diet and another allergy since.
  answers[STORED_TAGS] = { selected_tags: [2, 500, 501, 502, 3, 503] };
  answers[SAVE_TAGS] = {};
  fireEvent.press(tag('Peanut'));
  fireEvent.press(tag('Soy'));
  await press('Next');
  expect(bodies(SAVE_TAGS).at(-1)).toEqual({ tags: [2, 502, 3, 503] });
});

test('a reopened step neither shows nor saves the last visit’s tags', async () => {
  const { answers, bodies, store } = await openSurvey();
  await press('Next', 'Next');
  const reload = heldAnswer();
  answers[TAGS] = reload.answer;
  await press('Back');
  expect(screen.getByText('2b. Any allergen restrictions?')).toBeOnTheScreen();
  expect(screen.queryByText('Soy')).not.toBeOnTheScreen();
  expect(button('Next')).toBeDisabled();

  reload.send(refusal(500));
  await settle();
  expect(button('Next')).toBeDisabled();
  answers[TAGS] = { allergen: [], dietary: [] };
  await press('Refresh');
  expect(tag('None')).toBeChecked();
  expect(selectAppErrors(store.getState())).toEqual([]);
  await press('Next');
  expect(bodies(SAVE_TAGS).at(-1)).toEqual({ tags: [2, 501, 502] });
});

test('portions wait for the saved survey, and never start from defaults that would overwrite it', async () => {
  const { answers, bodies } = await openSurvey({ [LOAD]: refusal(500) });
  await press('Next', 'Next');
  expect(button('Next')).toBeDisabled();

  answers[LOAD] = [{ ...SURVEY, entree_oz: 13, starch_oz: 7, salad_oz: null }];
  await press('Refresh', 'Entree: one more', 'Side Salad: one more');
  expect(button('Entree: one more')).toBeDisabled();
  expect(button('Vegetable Side: one less')).toBeDisabled();
  expect(screen.getByText('8oz')).toBeOnTheScreen();
  await press('Next');
  expect(screen.getByText('4. Build Your Flavor Profile')).toBeOnTheScreen();
  expect(bodies(UPDATE)).toMatchObject([{ entree_oz: 15, starch_oz: 6, vegetable_oz: 0, salad_oz: 2 }]);
});

test('a stored budget changes only when its slider is moved, and the normal one is needed', async () => {
  const survey = {
    ...SURVEY,
    ask_willingness_to_pay: true,
    willingness_to_pay_normal: 4500,
    willingness_to_pay_special: 1550,
  };
  const { bodies } = await openSurvey({ [LOAD]: [survey], [UPDATE]: survey });
  await press('Next', 'Next', 'Entree: one less', 'Next');
  const slide = (question: RegExp, dollars: number) =>
    fireEvent(screen.getByLabelText(question), 'valueChange', dollars);
  slide(/normally/, 30);
  slide(/special/, 16);
  expect(screen.getByText('$45')).toBeOnTheScreen();
  slide(/normally/, 0);
  expect(button('Next')).toBeDisabled();
  slide(/normally/, 12);

  // The answer to the portions' save doesn't undo the edits.
  await press('Back');
  expect(screen.getByText('6oz')).toBeOnTheScreen();
  await press('Next', 'Next');
  expect(bodies(UPDATE).at(-1)).toMatchObject({
    saved_data: { meta: { currentStep: 5 } },
    willingness_to_pay_normal: 1200,
    willingness_to_pay_special: 1550,
  });
  await press('Back');
  expect(screen.getByText('3b. What’s your budget?')).toBeOnTheScreen();
});

test('after the last step the profile is complete', async () => {
  const { answers, store } = await openSurvey({ 'GET /cateringsurvey/recommended_items/?user_survey=9': [] });
  await press('Next', 'Next', 'Next', 'Done');
  expect(selectUserCompanyInfo(store.getState()).hasCompletedSurvey).toBe(false);
  answers[UPDATE] = { ...SURVEY, status: 'complete' };
  await press('Done');
  expect(selectUserCompanyInfo(store.getState()).hasCompletedSurvey).toBe(true);
});

test.each([
  ['profileBuilder', {}],
  ['v3-dashboard/orders', { navigatedFromDeeplink: true, path: 'v3-dashboard/orders' }],
])('the profile builder marks a waiting link as opened only if it led there: %s', async (path, left) => {
  await setNavigatedFromDeepLink({ navigatedFromDeeplink: true, path });
  await openSurvey();
  expect(await getNavigatedFromDeepLink()).toEqual(left);
});

test('the phone’s back button asks before it leaves', async () => {
  await openSurvey({}, { navigateBack: { shouldNavigate: true, navigateTo: 'PantrioMealDetails' } });
  act(() => navigationRef.goBack());
  await settle();
  await press('Yes - Exit');
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params: { mealId: 31, reloadPage: true } });
});

test('"Back" asks before it drops a changed mark', async () => {
  await openSurvey({}, { navigateBack: { shouldNavigate: true, navigateTo: 'PantrioMealDetails' } });
  await press('Next');
  fireEvent.press(tag('Peanut'));
  await press('Back', 'Back', 'No - Continue', 'Next');
  expect(tag('Peanut')).toBeChecked();
  fireEvent.press(tag('Peanut'));
  await press('Back', 'Back');
  expect(navigationRef.getCurrentRoute()?.name).toBe('PantrioMealDetails');
});

test.each([[['Back']], [['Go to calendar', 'No - Continue', 'Go to calendar', 'Yes - Exit']]])(
  '%j returns to the page that asked for it, with its parameters',
  async (taps) => {
    await openSurvey({}, { navigateBack: { shouldNavigate: true, navigateTo: 'PantrioMealDetails' } });
    await press(...taps);
    expect(navigationRef.getRootState()?.routes).toMatchObject([
      { name: 'PantrioMealDetails', params: { mealId: 31, reloadPage: true } },
    ]);
  },
);
