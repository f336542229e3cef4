import { act, render, screen } from '@testing-library/react-native';

import { makePantrioMeal } from '../../state/testing/pantrioMakers';
import { OrderCountdown } from './OrderCountdown';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-10T08:00:20Z') }));

test('the time to order runs out on a page that nobody touches', async () => {
  const meal = makePantrioMeal({ lockTime: '2026-03-10T08:10:00Z' });
  render(<OrderCountdown meal={meal} variant="calendar" />);
  expect(screen.getByText('9')).toBeOnTheScreen();
  await act(() => jest.advanceTimersByTimeAsync(5 * 60_000));
  expect(screen.getByText('4')).toBeOnTheScreen();
});
