import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

/** Still true while a returning phone runs its overdue timers, because it reports the return only afterwards. */
export const isAppHidden = (): boolean => AppState.currentState === 'background';

/**
 * Calls `listener` whenever the application returns from the background, with the milliseconds that it was there. In a
 * browser that is a hidden tab. Returns the function that stops it.
 */
export function onReturn(listener: (absence: number) => void): () => void {
  let leftAt = isAppHidden() ? Date.now() : null;
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'background') leftAt ??= Date.now();
    if (state !== 'active' || leftAt === null) return;
    const absence = Date.now() - leftAt;
    leftAt = null;
    listener(absence);
  });
  return () => subscription.remove();
}

/** Calls `run` when the user can see the app: now or on their return. Returns the function that cancels it. */
export function whenInSight(run: () => void): () => void {
  if (!isAppHidden()) {
    run();
    return () => {};
  }
  const stop = onReturn(() => {
    stop();
    run();
  });
  return stop;
}

let timesOutdated = 0;
const readers = new Set<() => void>();

/** Makes every screen load its data again, because the backend may have changed it. */
export function markOutdated(): void {
  timesOutdated += 1;
  for (const update of readers) update();
}

function subscribe(update: () => void): () => void {
  readers.add(update);
  return () => void readers.delete(update);
}

/** A count that rises whenever the data on the screens may be outdated. Screens use it through `useReload`. */
export const useTimesOutdated = (): number => useSyncExternalStore(subscribe, () => timesOutdated);
