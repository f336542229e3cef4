import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { selectUser } from '../../state/app/user';
import { useLegacySelector } from '../../state/store';

type CalendarEvent = Extract<
  keyof typeof EVENTS_TO_LOG_TO_FIREBASE,
  `calendar${string}` | 'menuFromCalendarPage'
>;

/** Sends an event with the user's id, without waiting for it. */
export function useCalendarAnalytics() {
  const track = useTrackAnalytics();
  const userId = useLegacySelector((state) => selectUser(state).id);
  return (event: CalendarEvent) => void track(EVENTS_TO_LOG_TO_FIREBASE[event], { userId });
}
