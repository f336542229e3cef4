import { useSyncExternalStore } from 'react';

import { onReturn } from '@/platform/absence';

const MINUTE = 60_000;

const views = new Set<() => void>();
let stopWatching = () => {};

/** One timer for all views. Serving times and deadlines fall on whole minutes. */
function startWatching(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const readAgain = () => {
    clearTimeout(timer);
    timer = setTimeout(readAgain, MINUTE - (Date.now() % MINUTE));
    for (const update of views) update();
  };
  readAgain();
  // A phone's timers rest while the application is in the background.
  const stop = onReturn(readAgain);
  return () => {
    clearTimeout(timer);
    stop();
  };
}

function watch(update: () => void): () => void {
  if (views.size === 0) stopWatching = startWatching();
  views.add(update);
  return () => {
    views.delete(update);
    if (views.size === 0) stopWatching();
  };
}

/**
 * For a component that depends on the time: `read` runs at each render and each full minute. If the component read the
 * clock itself, the React Compiler would keep the first result.
 */
export const useClock = <Reading extends boolean | number | string>(read: () => Reading): Reading =>
  useSyncExternalStore(watch, read);

/** Deadlines fall on whole minutes, so the middle of this minute is on the same side of them as now. */
const readMinute = (): number => (Math.floor(Date.now() / MINUTE) + 0.5) * MINUTE;

/** The time in milliseconds since 1970, for a view that compares it with deadlines. */
export const useMinute = (): number => useClock(readMinute);
