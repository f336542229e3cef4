import { act, render, screen, userEvent } from '@testing-library/react-native';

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
