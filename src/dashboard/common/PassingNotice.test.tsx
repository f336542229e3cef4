import { act, render, screen, userEvent } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { beAway } from '@/platform/testing/beAway';
import { PassingNotice } from './PassingNotice';

test('two notices are said one after the other, each for its whole time', async () => {
  jest.useFakeTimers();
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const onEnd = jest.fn();
  const view = (outer: number | null) => (
    <PassingNotice id={outer} message="Unconfirmed" onEnd={jest.fn()}>
      <PassingNotice id={1} message="Refused" onEnd={onEnd}>
        {null}
      </PassingNotice>
    </PassingNotice>
  );
  render(view(1));
  expect(screen.getByText('Unconfirmed')).toBeOnTheScreen();
  expect(screen.queryByText('Refused')).toBeNull();
  act(() => jest.advanceTimersByTime(15_000));
  expect(onEnd).not.toHaveBeenCalled();
  screen.rerender(view(null));
  expect(screen.getByText('Refused')).toBeOnTheScreen();
  await user.press(screen.getByRole('button', { name: 'Close' }));
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test('a notice that nobody can see waits for the user', () => {
  jest.useFakeTimers();
  const onEnd = jest.fn();
  AppState.currentState = 'background';
  render(
    <PassingNotice id={0} message="Refused" onEnd={onEnd}>
      {null}
    </PassingNotice>,
  );
  jest.advanceTimersByTime(15_000);
  AppState.currentState = 'active';
  beAway(60);
  jest.advanceTimersByTime(9_000);
  expect(onEnd).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1_000);
  expect(onEnd).toHaveBeenCalledTimes(1);
});
