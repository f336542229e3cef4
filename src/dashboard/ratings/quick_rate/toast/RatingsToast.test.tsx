import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { fetchRatingsSummary } from '@/dashboard/data/quick_rate/ratingsLoading';
import { serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { RatingsToast } from './RatingsToast';

let mockIsFocused = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}));
jest.useFakeTimers();

const TITLE = 'Thank you for rating!';
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

test('disappears after its time, even if the user has left the page meanwhile', async () => {
  serve({ 'GET /api/v5/dashboard/ratings/get_rating_summary?meal_ids=7': { likes_count: 2 } });
  const store = makeStore();
  const page = (isFocused: boolean) => {
    mockIsFocused = isFocused;
    return (
      <Provider store={store}>
        <RatingsToast />
      </Provider>
    );
  };
  render(page(true));
  void store.dispatch(fetchRatingsSummary({ mealIds: [7], mealService: {}, mealType: 'Lunch' }));
  await pass(1000);
  expect(screen.getByText(TITLE)).toBeOnTheScreen();
  screen.rerender(page(false));
  expect(screen.queryByText(TITLE)).toBeNull();
  await pass(2000);
  screen.rerender(page(true));
  expect(screen.getByText(TITLE)).toBeOnTheScreen();
  screen.rerender(page(false));
  await pass(2200);
  screen.rerender(page(true));
  expect(screen.queryByText(TITLE)).toBeNull();
});
