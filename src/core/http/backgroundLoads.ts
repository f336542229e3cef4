let isStarting = false;
const dispatches = new WeakSet<object>();

/**
 * Loads again what is already on the screen. The operations that `start` dispatches before it waits for anything, and all
 * that these dispatch, leave the old data in place until the new has come. When they fail it stays.
 */
export function loadInBackground(start: () => unknown): void {
  isStarting = true;
  try {
    start();
  } finally {
    isStarting = false;
  }
}

/** For the stores: what an operation is given as its `dispatch`. */
export function markDispatch<Dispatch extends object>(dispatch: Dispatch): Dispatch {
  if (isStarting) dispatches.add(dispatch);
  return dispatch;
}

/** For an operation to ask with the `dispatch` that it was given, also after it has waited. */
export const isBackgroundLoad = (dispatch: object): boolean => dispatches.has(dispatch);
