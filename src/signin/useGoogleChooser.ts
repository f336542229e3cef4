import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { googleSignIn } from '@/platform/googleSignIn';
import { noteChangeUnderFinger } from '@/ui/doubleTaps';
import { useTrack } from './useTrack';

/** What a page's Google button does first. It yields no account when the user closed the chooser or it failed. */
export function useGoogleChooser(page: string, onFailure: (failure: unknown) => void) {
  const track = useTrack();
  return () => {
    track(EVENTS_TO_LOG_TO_FIREBASE.googleSignInClicked, { page });
    // Ignore a double tap: a second chooser would end the first one on Android, which would look like a failure.
    noteChangeUnderFinger();
    return googleSignIn().catch(onFailure);
  };
}
