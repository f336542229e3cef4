import { act, render } from '@testing-library/react-native';

import { askUntilLoaded } from '@/core/http/askAgain';
import { get, readAnswer } from '@/core/http/http';
import { logout } from '@/core/session/logout';
import { restartApplication } from '@/platform/restart';
import { Intro } from './Intro';

jest.mock('@/core/session/logout');
jest.mock('@/platform/restart');
jest.useFakeTimers();

// First, because lost answers count until the application ends.
test('the limit counts from what the start has got last', async () => {
  render(<Intro />);
  await act(() => jest.advanceTimersByTimeAsync(16_000));
  await askUntilLoaded(async () => 'an answer');
  await act(() => jest.advanceTimersByTimeAsync(29_000));
  expect(logout).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(logout).toHaveBeenCalledTimes(1);
  jest.clearAllMocks();
});

const answers = {
  'nothing was asked': null,
  'the service refused': async () => new Response('', { status: 500 }),
  "the answer was the network's own page": async () => new Response('<html>'),
  'there was no network': () => Promise.reject(new TypeError('Network request failed')),
  'the service is still silent': () => new Promise<Response>(() => {}),
};

test.each([
  ['nothing was asked', logout],
  ['the service refused', logout],
  ["the answer was the network's own page", restartApplication],
  ['there was no network', restartApplication],
  ['the service is still silent', restartApplication],
] as const)('when %s, the limit ends in one way', async (situation, end) => {
  const respond = answers[situation];
  render(<Intro />);
  if (respond) {
    globalThis.fetch = jest.fn(respond);
    get('/account')
      .then(readAnswer)
      .catch(() => undefined);
  }
  await act(() => jest.advanceTimersByTimeAsync(29_000));
  expect(end).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(end).toHaveBeenCalledTimes(1);
  const other = end === logout ? restartApplication : logout;
  expect(other).not.toHaveBeenCalled();
  jest.clearAllMocks();
});

test('a splash that went in time ends nothing', async () => {
  render(<Intro />).unmount();
  await jest.advanceTimersByTimeAsync(40_000);
  expect(logout).not.toHaveBeenCalled();
});
