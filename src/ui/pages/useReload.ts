import { useEffect, useEffectEvent, useRef } from 'react';

import { loadInBackground } from '@/core/http/backgroundLoads';
import { watchLoads } from '@/core/http/catchUp';
import { useOutdating } from '@/platform/absence';

/**
 * Loads in the background what a view has loaded before: once it may be outdated and is in sight, and each time it comes
 * back into sight after a load that has failed. `reload` gets the instant since which the data may be outdated.
 *
 * Returns what the view's own load calls when it begins in a layout effect, so that the same isn't asked for twice.
 */
export function useReload(
  isShown: boolean,
  reload: (outdatedSince: number) => unknown,
  hasFailed = false,
): () => void {
  const outdating = useOutdating();
  const seen = useRef(outdating);
  const wasHidden = useRef(false);
  // Out of sight a view can miss several, and the first one counts.
  const outdatedSince = useRef(Infinity);
  const noteLoad = () => {
    seen.current = outdating;
    wasHidden.current = false;
    outdatedSince.current = Infinity;
  };
  const reloadIfNeeded = useEffectEvent(() => {
    if (seen.current === outdating && !(wasHidden.current && hasFailed)) return;
    const since = Math.min(outdatedSince.current, outdating.since);
    noteLoad();
    watchLoads();
    loadInBackground(() => reload(since));
  });
  useEffect(() => {
    if (seen.current !== outdating) outdatedSince.current = Math.min(outdatedSince.current, outdating.since);
    if (isShown) reloadIfNeeded();
    else wasHidden.current = true;
  }, [isShown, outdating]);
  return noteLoad;
}
