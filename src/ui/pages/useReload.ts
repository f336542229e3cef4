import { useEffect, useEffectEvent, useRef } from 'react';

import { useTimesOutdated } from '@/platform/absence';

/**
 * Loads a view's data again: when it may be outdated and the view is visible, and when the view appears again after a
 * failed load. If the operation would first empty the view, dispatch it with `inBackground`. Returns a function. Call
 * it when the view's own load begins in a layout effect, so that the data isn't loaded twice.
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
