import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { PREFERENCE_SURVEY_DIETARY_TAGS } from '@/dashboard/state/constants/menuConstants';
import { setDietaryPreferencesModalVisibility } from '@/dashboard/state/overlays/dietaryModalSlice';
import { makeUser, wireProfile } from '@/dashboard/state/testing/makers';
import { noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { DietaryPreferencesModal } from './DietaryPreferencesModal';
import { toggleDietaryTag } from './dietarySelection';

const { DAIRY_FREE, GLUTEN_FREE, HALAL, PESCATARIAN, VEGAN, VEGETARIAN } = PREFERENCE_SURVEY_DIETARY_TAGS;

test.each([
  ['a vegan diet brings dairy free', [GLUTEN_FREE], VEGAN, [GLUTEN_FREE, VEGAN, DAIRY_FREE]],
  ['another diet ends both', [VEGAN, DAIRY_FREE], VEGETARIAN, [VEGETARIAN]],
  ['giving up dairy free ends the vegan diet', [VEGAN, DAIRY_FREE], DAIRY_FREE, []],
  ['giving up the vegan diet ends dairy free', [VEGAN, DAIRY_FREE, GLUTEN_FREE], VEGAN, [GLUTEN_FREE]],
  ['dairy free alone stays with another diet', [DAIRY_FREE], PESCATARIAN, [DAIRY_FREE, PESCATARIAN]],
  ['of several saved diets one is left', [PESCATARIAN, VEGETARIAN], VEGAN, [VEGAN, DAIRY_FREE]],
])('%s', (_, selected, tag, expected) => {
  expect(toggleDietaryTag(selected, tag)).toEqual(expected);
});

const PEANUTS = 500;
const MILK = 501;
const PROFILE = 'GET /api/v5/dashboard/me/';
const SAVE = 'POST /cateringsurvey/user_tags';
const dietary = (id: number) => ({ id, name: `Diet ${id}`, category: 12 });
const allergen = (id: number) => ({ id, name: `Allergen ${id}`, category: 13 });

async function open(answers: Record<string, unknown> = {}) {
  const saved = [dietary(VEGETARIAN), dietary(GLUTEN_FREE), dietary(HALAL), allergen(PEANUTS)];
  const sent = serve({
    // Milk was added on another device.
    [PROFILE]: wireProfile({ dietary_allergen_info: [...saved, allergen(MILK)] }),
    [SAVE]: {},
    ...answers,
  });
  const store = makeStore({ user: makeUser({ dietaryAllergenInfo: saved }) });
  render(
    <Provider store={store}>
      <DietaryPreferencesModal />
    </Provider>,
  );
  await act(async () => store.dispatch(setDietaryPreferencesModalVisibility({ isVisible: true })));
  return () => sent.filter(({ request }) => request === SAVE).map(({ body }) => body);
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const isSelected = (name: string) => screen.getByRole('button', { name }).props.accessibilityState.selected;

test('a change of diet keeps every saved need that is not offered here', async () => {
  const getSaved = await open();
  expect(['Vegetarian', 'Gluten Free', 'Vegan'].map(isSelected)).toEqual([true, true, false]);
  press('Pescatarian');
  press('Apply');
  await waitFor(() => expect(screen.queryByText('Apply')).not.toBeOnTheScreen());
  expect(getSaved()).toEqual([{ tags: [GLUTEN_FREE, HALAL, PEANUTS, MILK, PESCATARIAN] }]);
});

test.each([
  ['stays beside', ['Dairy Free'], [PESCATARIAN, PEANUTS, DAIRY_FREE]],
  ['ends with', ['Vegan'], [PEANUTS, VEGAN, DAIRY_FREE]],
  ['outlasts a second thought:', ['Vegan', 'Vegan', 'Dairy Free'], [PESCATARIAN, PEANUTS, DAIRY_FREE]],
])('a diet that was chosen on another device %s %j', async (_, names, expected) => {
  const stored = [dietary(PESCATARIAN), allergen(PEANUTS)];
  const getSaved = await open({ [PROFILE]: wireProfile({ dietary_allergen_info: stored }) });
  names.forEach(press);
  press('Apply');
  await waitFor(() => expect(getSaved()).toEqual([{ tags: expected }]));
});

test('no restrictions means no diet, but the allergies stay', async () => {
  const getSaved = await open();
  press('No Restrictions');
  press('Apply');
  await waitFor(() => expect(getSaved()).toEqual([{ tags: [PEANUTS, MILK] }]));
});

test('a refused save says so and keeps the choice, and without the profile nothing is saved', async () => {
  await open({ [SAVE]: refusal(500) });
  press('Vegan');
  press('Apply');
  await screen.findByText('Your preferences could not be saved. Please try again.');
  expect(isSelected('Vegan')).toBe(true);
  screen.unmount();

  const getSaved = await open({ [PROFILE]: refusal(500) });
  press('Vegan');
  press('Apply');
  await screen.findByText('Your preferences could not be saved. Please try again.');
  expect(getSaved()).toEqual([]);
});

test('a save whose answer was lost keeps the choice, and is not called refused', async () => {
  await open({ [SAVE]: noNetwork });
  press('Vegan');
  press('Apply');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Apply' })).toBeEnabled());
  expect(isSelected('Vegan')).toBe(true);
  expect(screen.queryByText(/could not be saved/)).not.toBeOnTheScreen();
});
