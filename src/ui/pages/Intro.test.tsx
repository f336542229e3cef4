import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { logout } from '@/core/session/logout';
import { Intro } from './Intro';

jest.mock('@/core/session/logout');
jest.useFakeTimers();

test('a slow start never signs the user out, but offers another account after half a minute', async () => {
  render(<Intro />);
  await act(() => jest.advanceTimersByTimeAsync(29_000));
  expect(screen.queryByRole('link')).not.toBeOnTheScreen();
  await act(() => jest.advanceTimersByTimeAsync(600_000));
  expect(logout).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('link', { name: 'Use another account' }));
  expect(logout).toHaveBeenCalledTimes(1);
});
