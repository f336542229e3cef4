import { Platform } from 'react-native';

import { isAppHidden } from './absence';
import { onLeave } from './leaving';

type Run = (...values: unknown[]) => void;

/**
 * Android stops the timers of an application that isn't in front, and React Native's `fetch` hands over each answer in one.
 * A change that takes two requests would stop after the first, and go on when somebody comes back. So timers without a
 * delay run as idle callbacks while away.
 */
export function takeAnswersWhileAway(): void {
  if (Platform.OS !== 'android') return;
  const { clearTimeout: clear, setTimeout: wait } = globalThis;
  /** What the timers without a delay have still to run. */
  const due = new Map<unknown, () => void>();
  const run = (timer: unknown) => {
    const callback = due.get(timer);
    due.delete(timer);
    callback?.();
  };
  const runWhileAway = (timer: unknown) => void requestIdleCallback(() => run(timer));

  globalThis.setTimeout = ((callback: Run, delay?: number, ...values: unknown[]) => {
    if (delay) return wait(callback, delay, ...values);
    const timer = wait(() => run(timer));
    due.set(timer, () => callback(...values));
    if (isAppHidden()) runWhileAway(timer);
    return timer;
  }) as typeof setTimeout;
  globalThis.clearTimeout = (timer) => {
    due.delete(timer);
    clear(timer ?? undefined);
  };
  // The last answers before may still wait for the next frame.
  onLeave(() => due.forEach((_, timer) => runWhileAway(timer)));
}
