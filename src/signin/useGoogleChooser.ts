import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { googleSignInErrorHandler } from '@/core/session/googleSignIn';
import { googleSignIn } from '@/platform/googleSignIn';
import { useTrack } from './useTrack';

/** What a page's Google button does first. It yields no account when the user closed the chooser or it failed. */
export function useGoogleChooser(page: string) {
  const track = useTrack();
  return () => {
    track(EVENTS_TO_LOG_TO_FIREBASE.googleSignInClicked, { page });
    return googleSignIn().catch(googleSignInErrorHandler);
  };
}
