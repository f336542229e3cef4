import { NavigationContext } from '@react-navigation/core';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ContextType, ReactElement } from 'react';
import { Provider } from 'react-redux';

import { inBackground } from '@/core/http/inBackground';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { SET_METATAGS } from '../state/app/metatags';
import { setOrders } from '../state/pantrio/calendar/mealListSlice';
import { setupPantrioSummary } from '../state/summary/pantrioSummaryOperations';
import { makeLegacyStore } from '../state/testing/makeLegacyStore';
import { makePantrioItem, makePantrioOrderLine } from '../state/testing/pantrioMakers';
import {
  recentMealAnswers,
  recentMealsRequest,
  SUMMARY_NOW,
  upcomingMealsRequest,
  wirePantrioMeal,
} from '../state/testing/summaryRequests';
import { PantrioRateRecentMeal } from './pantrio/PantrioRateRecentMeal';
import { PantrioUpcomingMeals } from './pantrio/PantrioUpcomingMeals';

jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'], now: SUMMARY_NOW });

const FAILURE = 'Something went wrong. Pull down to refresh';
const navigation = { addListener: () => () => {}, isFocused: () => true } as unknown as ContextType<
  typeof NavigationContext
>;
const MENU_6 = 'GET /api/v4/pantrio/meals/6?';
const answersToArrive = () => act(() => jest.advanceTimersByTimeAsync(100));

async function show(section: ReactElement, answers: Record<string, unknown>) {
  const sent = serve(answers);
  const store = makeLegacyStore();
  render(
    <Provider store={store}>
      <NavigationContext value={navigation}>{section}</NavigationContext>
    </Provider>,
  );
  const load = async () => {
    await act(() => store.dispatch(setupPantrioSummary({ isServer: false })));
    // First the list loads, and then the meal that the card shows.
    await answersToArrive();
    await answersToArrive();
  };
  await load();
  return { load, sent, store };
}

describe('upcoming meals', () => {
  const showMeals = (answer: unknown) =>
    show(<PantrioUpcomingMeals userId={7} />, { [upcomingMealsRequest()]: answer });
  const chooseTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));

  test('options are numbered within their tab', async () => {
    await showMeals([{ id: 1, orderedItems: 3 }, { id: 2 }, { id: 3 }].map(wirePantrioMeal));
    expect(screen.getAllByText(/OPT/)).toHaveLength(2);
    expect(screen.getByText('LUNCH OPT 1')).toBeOnTheScreen();
    expect(screen.getByText('LUNCH OPT 2')).toBeOnTheScreen();

    chooseTab('Submitted Meals (1)');
    expect(screen.getByText('3 Items ordered')).toBeOnTheScreen();
    expect(screen.queryByText(/OPT/)).not.toBeOnTheScreen();
    expect(screen.getByRole('tab', { name: 'Incomplete Meals (2)' })).toBeOnTheScreen();
  });

  test('a saved order moves its meal to the other tab', async () => {
    const { store } = await showMeals([{ id: 1 }, { id: 2 }].map(wirePantrioMeal));
    act(() => void store.dispatch(setOrders({ 2: [makePantrioOrderLine({ quantity: 2 })] })));
    expect(screen.getByRole('tab', { name: 'Incomplete Meals (1)' })).toBeOnTheScreen();
    chooseTab('Submitted Meals (1)');
    expect(screen.getByText('2 Items ordered')).toBeOnTheScreen();
  });

  test.each([
    ['Incomplete', [{ id: 1, orderedItems: 3 }], /^Great job!/],
    ['Submitted', [{ id: 1 }], /^Don't go hungry!/],
    ['Incomplete', [], /^You have no upcoming meals/],
    ['Submitted', [], /^You have no upcoming meals/],
  ])('the empty tab "%s" beside %j', async (tab, meals, text) => {
    await showMeals(meals.map(wirePantrioMeal));
    chooseTab(`${tab} Meals (0)`);
    expect(screen.getByText(text)).toBeOnTheScreen();
  });

  test('after a failed load, there is neither a text for an empty list nor a count', async () => {
    await showMeals(refusal(500));
    expect(screen.getByText(FAILURE)).toBeOnTheScreen();
    expect(screen.queryByText(/Great job|\(0\)/)).not.toBeOnTheScreen();
  });
});

describe('recent meals', () => {
  const section = <PantrioRateRecentMeal userId={7} />;
  const list = (...ids: number[]) => ({ [recentMealsRequest()]: { results: { recent_meals: ids } } });
  const step = async (name: string) => {
    fireEvent.press(screen.getByRole('button', { name }));
    await answersToArrive();
  };

  test('the card starts with the last meal, and loads each meal once, when it is first shown', async () => {
    const { sent } = await show(section, { ...list(4, 5), ...recentMealAnswers(4), ...recentMealAnswers(5) });
    const loaded = () => sent.flatMap(({ request }) => /meals\/(\d)\?/.exec(request)?.[1] ?? []);
    expect(screen.getByText('Menu 5')).toBeOnTheScreen();
    expect(screen.getByRole('button', { name: 'Next meal' })).toBeDisabled();
    expect(loaded()).toEqual(['5']);

    await step('Previous meal');
    expect(screen.getByText('Menu 4')).toBeOnTheScreen();
    expect(screen.getByRole('button', { name: 'Previous meal' })).toBeDisabled();
    await step('Next meal');
    expect(loaded()).toEqual(['5', '4']);
  });

  test('a new meal replaces the shown one as soon as it has loaded', async () => {
    const answers: Record<string, unknown> = { ...list(4, 5), ...recentMealAnswers(5) };
    const { store } = await show(section, answers);
    const { answer, send } = heldAnswer();
    const { [MENU_6]: menu, ...others } = recentMealAnswers(6);
    Object.assign(answers, list(4, 5, 6), others, { [MENU_6]: answer });
    await act(() => store.dispatch(inBackground(setupPantrioSummary({ isServer: false }))));
    await answersToArrive();
    expect(screen.getByText('Menu 5')).toBeOnTheScreen();

    send(menu);
    await answersToArrive();
    expect(screen.getByText('Menu 6')).toBeOnTheScreen();
  });

  test("a new list clears a meal's failure and starts at its last meal", async () => {
    const answers: Record<string, unknown> = { ...list(3, 4, 5), ...recentMealAnswers(5) };
    const { load } = await show(section, answers);
    await step('Previous meal');
    expect(screen.getByText(FAILURE)).toBeOnTheScreen();

    Object.assign(answers, list(4), recentMealAnswers(4));
    await load();
    expect(screen.getByText('Menu 4')).toBeOnTheScreen();
  });

  test.each([
    ['is on its way', () => heldAnswer().answer, null],
    ['failed', refusal(503), FAILURE],
    [
      'is empty',
      { results: {} },
      'You have no past meals to rate.\nPlace an order and tell us what you think!',
    ],
  ])('a list that %s', async (_, answer, text) => {
    await show(section, { [recentMealsRequest()]: answer });
    expect(screen.queryAllByText(text ?? /^(You have no|Something)/)).toHaveLength(text === null ? 0 : 1);
  });

  test('a dish shows its known diets and its earlier thumb', async () => {
    const priorFeedback = { isPositive: false, userFeedbackComment: null };
    const items = [makePantrioItem({ displayDietaryTags: [2, 99, 1, 3], name: 'Soup', priorFeedback })];
    const { store } = await show(section, { ...list(5), ...recentMealAnswers(5, { items }) });
    const tags = ['Vegan', 'Dairy Free', 'Gluten Free'].map((name, index) => ({ id: index + 1, name }));
    act(
      () =>
        void store.dispatch(SET_METATAGS({ dietary: Object.fromEntries(tags.map((tag) => [tag.id, tag])) })),
    );
    expect(screen.getByText('Vegan, Gluten Free, Dairy Free')).toBeOnTheScreen();
    expect(screen.getByRole('button', { name: 'Dislike Soup' })).toBeSelected();
  });
});
