let isStarting = false;

/**
 * Starts loads of what is already on the screen. Those that begin within `start`, before it waits for anything, leave
 * the old data in place until the new has come. When they fail it stays.
 */
export function loadInBackground(start: () => unknown): void {
  isStarting = true;
  try {
    start();
  } finally {
    isStarting = false;
  }
}

/** For a load to ask before it first waits. */
export const isBackgroundLoad = (): boolean => isStarting;
