import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { Text } from '../Text';
import { laterCode } from './laterCode';

test('code that fails to load can be loaded again, and is there at once from then on', async () => {
  const load = jest.fn(async () => ({ Greeting: () => <Text>Hello</Text> }));
  load.mockRejectedValueOnce(new Error('No network'));
  const Screen = laterCode(load).screen(({ Greeting }) => Greeting);
  const { unmount } = render(<Screen />);
  fireEvent.press(await screen.findByRole('button', { name: 'Refresh' }));
  await screen.findByText('Hello');

  unmount();
  render(<Screen />);
  expect(screen.getByText('Hello')).toBeOnTheScreen();
  expect(load).toHaveBeenCalledTimes(2);
});

test('a screen that failed to load appears once another one has loaded the code', async () => {
  const load = jest.fn(async () => ({ Greeting: () => <Text>Hello</Text> }));
  load.mockRejectedValueOnce(new Error('No network'));
  const { preload, screen: later } = laterCode(load);
  const Screen = later(({ Greeting }) => Greeting);
  render(<Screen />);
  await screen.findByRole('button', { name: 'Refresh' });
  act(preload);
  await screen.findByText('Hello');
});
