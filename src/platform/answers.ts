import { Platform } from 'react-native';

import { isAppHidden } from './absence';
import { onLeave } from './leaving';

type Run = (...values: unknown[]) => void;

/**
 * Android stops the timers of an app in the background, and React Native's `fetch` needs a timer to deliver each
 * answer. So a change that takes two requests would stop after the first one until the user returns. To prevent that,
 * timers without a delay run as idle callbacks in the background.
 */
export function takeAnswersWhileAway(): void {
  if (Platform.OS !== 'android') return;
  const { clearTimeout: clear, setTimeout: wait } = globalThis;
  /** The callbacks of timers without a delay that haven't run yet. */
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
  // Answers that came just before may still be waiting for their timers.
  onLeave(() => due.forEach((_, timer) => runWhileAway(timer)));
}
