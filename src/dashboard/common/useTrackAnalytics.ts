import { useTrackAnalytics as useTrackEvent } from '@/core/reporting/analytics';
import { selectUser } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch } from '@/dashboard/state/v3State';

/**
 * Sends an analytics event with the user's details. They are read when the event is sent, so they never cause a redraw.
 */
export function useTrackAnalytics() {
  const track = useTrackEvent();
  const dispatch = useV3Dispatch();
  return (eventName: string, properties?: Record<string, unknown>) =>
    dispatch((_, getState) => track(eventName, properties, { email: selectUser(getState()).email }));
}
