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

/** Whether a restart has begun. No animation may run then, so the root view removes all screens. */
export const useIsRestarting = (): boolean => useSyncExternalStore(subscribe, () => running !== null);

const wait = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

async function restart(): Promise<never> {
  // An animation that runs during the reload would crash the app on Android (react-native-reanimated 9449). So wait
  // until all screens are gone. A toast among them takes 160 ms to fade.
  await wait(CLEARING_MS);
  // Don't store this before the pause: if the system ended the app meanwhile, the next start would ignore its link.
  await keyValueStorage.set(RESTARTED_KEY, 'true').catch(() => undefined);
  await reloadAppAsync();
  await wait(PATIENCE_MS);
  throw new Error('The application was not reloaded');
}

/**
 * Restarts the app with an empty memory and without the link that started it. The promise only ends if the restart
 * fails: then it rejects, and the screens appear again.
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
