import { markOutdated } from '@/platform/absence';
import { hasLostAnswerSince, hasUnansweredRequestSince, markRequests } from './http';

const PAUSE_MS = 5_000;

let nextLook: ReturnType<typeof setTimeout> | undefined;
/** The earliest instant that no loads have caught up on. */
let outdatedSince = Infinity;

/**
 * Loads again what is on the screens, as often as it takes to get an answer. It may be outdated since the instant that is
 * given, or since now.
 */
export function catchUp(since = Date.now()): void {
  outdatedSince = Math.min(outdatedSince, since);
  const start = markRequests();
  const lookAgain = () => {
    clearTimeout(nextLook);
    nextLook = setTimeout(() => {
      if (hasLostAnswerSince(start)) catchUp();
      else if (hasUnansweredRequestSince(start)) lookAgain();
      else outdatedSince = Infinity;
    }, PAUSE_MS);
  };
  markOutdated(outdatedSince);
  lookAgain();
}
