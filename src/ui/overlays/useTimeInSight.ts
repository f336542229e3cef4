import { useEffect, useEffectEvent } from 'react';

import { whenInSight } from '@/platform/absence';

/**
 * Hides a notice after some time. The time begins when the user can see the notice, so not while the app is in the
 * background. A new `notice` gets the full time again.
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
