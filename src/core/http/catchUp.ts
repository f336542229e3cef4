import { markOutdated } from '@/platform/absence';
import { hasLostAnswerSince, hasUnansweredRequestSince, markRequests } from './http';

const PAUSE_MS = 5_000;

let nextLook: ReturnType<typeof setTimeout> | undefined;

/**
 * Loads again what is on the screens, as often as it takes to get an answer. It may be outdated since the instant that is
 * given, or since now.
 */
export function catchUp(since = Date.now()): void {
  const start = markRequests();
  const lookAgain = () => {
    clearTimeout(nextLook);
    nextLook = setTimeout(() => {
      if (hasLostAnswerSince(start)) catchUp(since);
      else if (hasUnansweredRequestSince(start)) lookAgain();
    }, PAUSE_MS);
  };
  markOutdated(since);
  lookAgain();
}
