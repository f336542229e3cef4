import { useEffect, useEffectEvent } from 'react';

import { whenInSight } from '@/platform/absence';

/**
 * Ends a notice when its time is over. That begins when the user can see it: with the return, if it has come while they were
 * away. Another `notice` has its own time.
 */
export function useTimeInSight(
  isShown: boolean,
  milliseconds: number,
  onEnd: () => void,
  notice?: unknown,
): void {
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    if (!isShown) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const cancel = whenInSight(() => {
      timer = setTimeout(() => end(), milliseconds);
    });
    return () => {
      cancel();
      clearTimeout(timer);
    };
  }, [isShown, milliseconds, notice]);
}
