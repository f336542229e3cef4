import { reloadAppAsync } from 'expo';
import { useSyncExternalStore } from 'react';

import { keyValueStorage } from './keyValueStorage';

const RESTARTED_KEY = 'restarted';
const CLEARING_MS = 300;
const PATIENCE_MS = 5_000;

let running: Promise<never> | null = null;
const readers = new Set<() => void>();

function setRunning(restart: typeof running): void {
  running = restart;
  for (const update of readers) update();
}

function subscribe(update: () => void): () => void {
  readers.add(update);
  return () => void readers.delete(update);
}

/** Whether a restart has begun. Nothing that moves may be drawn then. */
export const useIsRestarting = (): boolean => useSyncExternalStore(subscribe, () => running !== null);

const wait = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

async function restart(): Promise<never> {
  // Android ends the process if an animation still runs during the reload (react-native-reanimated 9449). The views go
  // first, and a toast among them takes 160 ms to fade.
  await wait(CLEARING_MS);
  // Not earlier: Android's timers stand still in the background. A process that ended there would ignore its next link.
  await keyValueStorage.set(RESTARTED_KEY, 'true').catch(() => undefined);
  await reloadAppAsync();
  await wait(PATIENCE_MS);
  throw new Error('The application was not reloaded');
}

/**
 * Restarts the application. Neither the process's state nor the link that started it is kept. Ends only if that fails: it
 * rejects, and the application is drawn again.
 */
export async function restartApplication(): Promise<void> {
  if (!running) setRunning(restart().finally(() => setRunning(null)));
  await running;
}

/** Whether the application was started by `restart`. True only once. */
export async function wasRestarted(): Promise<boolean> {
  try {
    const isMarked = (await keyValueStorage.get(RESTARTED_KEY)) !== null;
    if (isMarked) await keyValueStorage.remove(RESTARTED_KEY);
    return isMarked;
  } catch {
    return false;
  }
}
