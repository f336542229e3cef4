/*
 * Checks with fake timers that a failed restart ends the restarting state, whether the reload
 * rejects or silently does nothing.
 */
import { act, renderHook } from '@testing-library/react-native';
import { reloadAppAsync } from 'expo';

import { restartApplication, useIsRestarting, wasRestarted } from './restart';

jest.mock('expo', () => ({ reloadAppAsync: jest.fn() }));

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

beforeEach(() => jest.useFakeTimers());

// The second value is the further wait after the reload call: none for a rejection, 5,000 ms when
// nothing happens.
test.each([
  ['fails', 0, () => jest.mocked(reloadAppAsync).mockRejectedValueOnce(new Error())],
  ['does nothing', 5_000, () => undefined],
])('a reload that %s brings the application back', async (_, patience, prepare) => {
  prepare();
  const { result } = renderHook(useIsRestarting);
  const failures = jest.fn();
  const restart = () => void restartApplication().catch(failures);
  act(restart);
  // The second call joins the running restart: one reload, but both callers get the rejection.
  act(restart);
  expect(result.current).toBe(true);
  // If the user leaves now, the timers stop and the system may end the app.
  expect(await wasRestarted()).toBe(false);

  await pass(300);
  expect(reloadAppAsync).toHaveBeenCalledTimes(1);
  await pass(patience);
  expect(failures).toHaveBeenCalledTimes(2);
  expect(result.current).toBe(false);
  // The mark was stored just before the reload, and the first reading removes it.
  expect([await wasRestarted(), await wasRestarted()]).toEqual([true, false]);
});
