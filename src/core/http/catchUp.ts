import { markOutdated } from '@/platform/absence';
import { hasLostAnswerSince, hasUnansweredRequestSince, markRequests } from './http';

const FIRST_PAUSE_MS = 5_000;

let pause = FIRST_PAUSE_MS;
let nextLook: ReturnType<typeof setTimeout> | undefined;
/** The mark of the loads that are watched. */
let watchedSince: number | null = null;
/** The earliest instant that no loads have caught up on. */
let outdatedSince = Infinity;

function lookLater(mark: number): void {
  watchedSince = mark;
  clearTimeout(nextLook);
  nextLook = setTimeout(() => {
    if (hasLostAnswerSince(mark)) {
      // What never gets an answer must not load all else for ever.
      pause *= 2;
      loadAll();
    } else if (hasUnansweredRequestSince(mark)) lookLater(mark);
    else {
      watchedSince = null;
      outdatedSince = Infinity;
      pause = FIRST_PAUSE_MS;
    }
  }, pause);
}

function loadAll(): void {
  lookLater(markRequests());
  markOutdated(outdatedSince);
}

/**
 * Loads again what is on the screens, as often as it takes to get an answer. It may be outdated since the instant that is
 * given, or since now.
 */
export function catchUp(since = Date.now()): void {
  outdatedSince = Math.min(outdatedSince, since);
  pause = FIRST_PAUSE_MS;
  loadAll();
}

/** The same for the loads that begin now, when one of them gets no answer: nobody is told of a failure in the background. */
export const watchLoads = (): void => lookLater(watchedSince ?? markRequests());
