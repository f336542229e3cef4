import { useEffect, useEffectEvent, useRef } from 'react';

import { useTimesOutdated } from '@/platform/absence';

/**
 * Loads again what a view has loaded before: once it may be outdated and is in sight, and each time it comes back into
 * sight after a load that has failed. An operation that would first empty the view is dispatched with `inBackground`.
 *
 * Returns what the view's own load calls when it begins in a layout effect, so that the same isn't asked for twice.
 */
export function useReload(isShown: boolean, reload: () => unknown, hasFailed = false): () => void {
  const timesOutdated = useTimesOutdated();
  const seen = useRef(timesOutdated);
  const wasHidden = useRef(false);
  const noteLoad = () => {
    seen.current = timesOutdated;
    wasHidden.current = false;
  };
  const reloadIfNeeded = useEffectEvent(() => {
    if (seen.current === timesOutdated && !(wasHidden.current && hasFailed)) return;
    noteLoad();
    reload();
  });
  useEffect(() => {
    if (isShown) reloadIfNeeded();
    else wasHidden.current = true;
  }, [isShown, timesOutdated]);
  return noteLoad;
}
