import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

const LONG_ABSENCE_MS = 5 * 60_000;

/**
 * Calls `listener` whenever the application returns from the background, with the instant at which it left. In a
 * browser that is a hidden tab. Returns the function that stops it.
 */
export function onReturn(listener: (leftAt: number) => void): () => void {
  let leftAt = AppState.currentState === 'background' ? Date.now() : null;
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'background') leftAt ??= Date.now();
    if (state !== 'active' || leftAt === null) return;
    listener(leftAt);
    leftAt = null;
  });
  return () => subscription.remove();
}

/** The same after an absence during which meals, deadlines and orders may have changed. */
export const onLongAbsence = (listener: () => void): (() => void) =>
  onReturn((leftAt) => {
    if (Date.now() - leftAt >= LONG_ABSENCE_MS) listener();
  });

let timesOutdated = 0;
const readers = new Set<() => void>();

/** Makes every screen load again what it shows, because the server may have changed it. */
export function markOutdated(): void {
  timesOutdated += 1;
  for (const update of readers) update();
}

function subscribe(update: () => void): () => void {
  readers.add(update);
  return () => void readers.delete(update);
}

/** How often the data on the screens may have become outdated. They read it through `useReload`. */
export const useTimesOutdated = (): number => useSyncExternalStore(subscribe, () => timesOutdated);
