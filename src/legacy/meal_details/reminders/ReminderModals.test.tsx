import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { navigateInMain, navigationRef } from '@/core/navigation/navigation';
import { MixpanelContext } from '@/core/reporting/analytics';
import { clearLocalStorage, getDataFromLocalStorage } from '@/core/session/storage';
import { getToday } from '@/core/values/dates';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import type { AnalyticsClient } from '@/platform/analytics';
import { isMisdirected } from '@/ui/doubleTaps';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { formatCateringReminderMeal } from '../../state/reminders/remindersFormatters';
import { setReminderModalsVisibility } from '../../state/reminders/remindersOperations';
import {
  mealDetailArrived,
  selectReminderModal,
  showProfileModal,
  showRatingModal,
} from '../../state/reminders/remindersSlice';
import { makeCateringDish, makeCateringMeal } from '../../state/testing/cateringMeals';
import { HARBOR, makeLegacyStore } from '../../state/testing/makeLegacyStore';
import { ReminderModals } from './ReminderModals';

const RATING = 'Rate Your Recent Meals';
const PROFILE = 'Incomplete Preference Profile';

const Stack = createNativeStackNavigator();
const Blank = () => null;
const Main = () => (
  <Stack.Navigator>
    {['PantrioCalendar', 'CateringOverview', 'MealDetails', 'PreferenceSurvey'].map((name) => (
      <Stack.Screen component={Blank} key={name} name={name} />
    ))}
  </Stack.Navigator>
);

function show(store: ReturnType<typeof makeLegacyStore>) {
  const events: string[] = [];
  const analytics = { trackWithProperties: (name: string) => void events.push(name) };
  render(
    <MixpanelContext value={analytics as unknown as AnalyticsClient}>
      <Provider store={store}>
        <NavigationContainer ref={navigationRef}>
          <Stack.Navigator>
            <Stack.Screen component={Main} name="Main" />
          </Stack.Navigator>
          <ReminderModals />
        </NavigationContainer>
      </Provider>
    </MixpanelContext>,
  );
  return events;
}

/** The first meal has failed, the second has arrived and the third is loading. */
function showRating() {
  const store = makeLegacyStore();
  const items = [makeCateringDish(11, 'Carnitas', { prior_feedback: { is_positive: true } })];
  const detail = formatCateringReminderMeal(makeCateringMeal(2, { items, time: '2024-05-06T19:00:00Z' }));
  store.dispatch(showRatingModal([1, 2, 3].map((id) => ({ id, pantrio: false }))));
  store.dispatch(mealDetailArrived({ mealId: 1, detail: 'failed' }));
  store.dispatch(mealDetailArrived({ mealId: 2, detail }));
  return show(store);
}

const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.press(button(name));

test('the other meals can be opened while one loads or has failed', () => {
  showRating();
  expect(screen.getByText('Something went wrong try again later')).toBeOnTheScreen();
  expect(button('Previous meal')).toBeDisabled();
  press('Next meal');
  expect(screen.getByText('Monday, May 6 - 12:00 PM')).toBeOnTheScreen();
  press('Next meal');
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  expect(button('Next meal')).toBeDisabled();
  expect(button('Close')).toBeOnTheScreen();
});

test("a meal that can't be drawn counts as failed, and leaves the others", () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const store = makeLegacyStore();
  const details = [makeCateringMeal(1, { meal_type: null as never }), makeCateringMeal(2)];
  store.dispatch(showRatingModal(details.map(({ id }) => ({ id, pantrio: false }))));
  for (const meal of details)
    store.dispatch(mealDetailArrived({ mealId: meal.id, detail: formatCateringReminderMeal(meal) }));
  show(store);
  expect(screen.getByText('Something went wrong try again later')).toBeOnTheScreen();
  press('Next meal');
  expect(button('View details')).toBeOnTheScreen();
});

test("an earlier meal's thumb can be given again, and a quick correction counts", async () => {
  const created = heldAnswer();
  const sent = serve({
    'GET /api/v4/user_item_feedback?current_user=1&meal=2': [],
    'POST /api/v4/user_item_feedback': created.answer,
    'PATCH /api/v4/user_item_feedback/8': { id: 8, menu_item: 11, is_positive: false },
  });
  showRating();
  press('Next meal');
  expect(button('Like Carnitas')).toBeSelected();
  press('Like Carnitas');
  press('Like Carnitas');
  press('Dislike Carnitas');
  expect(button('Dislike Carnitas')).toBeSelected();

  created.send({ id: 8, menu_item: 11, is_positive: true });
  await waitFor(() => expect(sent).toHaveLength(3));
  expect(sent.slice(1)).toMatchObject([
    { body: { menu_item: 11, scheduled_meal: 2, is_positive: true } },
    { body: { is_positive: false } },
  ]);
});

test('a thumb that is refused while another meal shows says so on its own page', async () => {
  const sent = serve({
    'GET /api/v4/user_item_feedback?current_user=1&meal=2': [],
    'POST /api/v4/user_item_feedback': refusal(500),
  });
  showRating();
  press('Next meal');
  press('Dislike Carnitas');
  press('Next meal');
  await waitFor(() => expect(sent).toHaveLength(2));
  press('Previous meal');
  expect(await screen.findByText('Something went wrong try again later')).toBeOnTheScreen();
  expect(button('Dislike Carnitas')).not.toBeSelected();
});

test('the rating sheet is hidden on a screen that has ratings, and "View details" closes it for the day', async () => {
  const events = showRating();
  act(() => navigateInMain('CateringOverview'));
  await waitFor(() => expect(screen.queryByText(RATING)).not.toBeOnTheScreen());
  act(() => navigateInMain('PantrioCalendar'));
  // The sheet has just opened by itself, so a tap is still meant for what it covers.
  expect(isMisdirected({ pageX: 0, pageY: 0, timestamp: performance.now() })).toBe(true);
  press('Next meal');
  press('View details');

  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'MealDetails', params: { id: 2 } });
  expect(await getDataFromLocalStorage('ratingReminderModal.lastClosedDate')).toBe(getToday('YYYY-MM-DD'));
  expect(events.map((name) => name.replace('remindermodal_', ''))).toEqual([
    'rating_see',
    'rating_see',
    'rating_rateanothermeal_clicked',
    'dismiss',
    'rating_click_viewdetails',
  ]);
});

test.each([false, true])('the rating reminder does not cover a drawer (open: %s)', async (isOpen) => {
  await clearLocalStorage();
  serve({ 'GET /api/v4/quick_rate_meals?company_address=412': { results: [{ id: 1, pantrio: false }] } });
  const store = makeLegacyStore({ profile: { has_completed_survey: true } });
  render(<BottomDrawer isVisible={isOpen} />);
  await store.dispatch(setReminderModalsVisibility({ navigateToSurvey: false }));
  expect(selectReminderModal(store.getState()).isRateRecentMealsVisible).toBe(!isOpen);
});

test('the profile reminder leads to the survey, which counts as closing it', async () => {
  const store = makeLegacyStore();
  store.dispatch(showProfileModal());
  const events = show(store);
  press('Complete My Preference Profile');
  expect(navigationRef.getCurrentRoute()?.name).toBe('PreferenceSurvey');
  act(() => navigateInMain('PantrioCalendar'));

  await waitFor(() => expect(screen.queryByText(PROFILE)).not.toBeOnTheScreen());
  expect(await getDataFromLocalStorage('profileReminderModal.lastClosedDate')).toBe(getToday('YYYY-MM-DD'));
  expect(events).toEqual([
    'remindermodal_pref_survey_see',
    'remindermodal_dismiss',
    'remindermodal_pref_survey_goto_clicked',
  ]);
});

test('a guest is not asked for a profile', () => {
  const store = makeLegacyStore({ locations: [{ ...HARBOR, is_guest: true }] });
  store.dispatch(showProfileModal());
  show(store);
  expect(screen.queryByText(PROFILE)).not.toBeOnTheScreen();
});
