import { useTrackAnalytics } from '@/core/reporting/analytics';

/** Sends an event without waiting for it: analytics never delays or fails a sign-in or a registration. */
export function useTrack() {
  const trackAnalytics = useTrackAnalytics();
  return (event: string, properties?: Record<string, unknown>) =>
    void trackAnalytics(event, properties).catch(() => undefined);
}
