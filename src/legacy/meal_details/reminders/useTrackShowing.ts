import { useEffect, useEffectEvent } from 'react';

import { useTrackAnalytics } from '@/core/reporting/analytics';

/** Sends the event each time a reminder appears. */
export function useTrackShowing(eventName: string, isVisible: boolean): void {
  const trackEvent = useTrackAnalytics();
  const track = useEffectEvent(() => void trackEvent(eventName));
  useEffect(() => {
    if (isVisible) track();
  }, [isVisible]);
}
