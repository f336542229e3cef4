import { markOutdated } from '@/platform/absence';
import {
  hasAnswerSince,
  hasLostAnswerSince,
  hasUnansweredRequestSince,
  isSilentSince,
  markRequests,
} from './http';

const LOOK_MS = 5_000;
/** What takes longer on a slow line has probably been sent before there was one. */
const SLOW_ANSWER_MS = 10_000;

/** Until the next loads, when these have lost an answer. */
let pause = LOOK_MS;
/** When all was loaded last. A phone stops the timers of an application that isn't in front, so they can't tell. */
let loadedAt = 0;
let nextLook: ReturnType<typeof setTimeout> | undefined;
/** The mark of the loads that are watched. */
let watchedSince: number | null = null;
/** Nothing at all got an answer. So the next one tells that the line is back. */
let isLineLost = false;

function lookLater(mark: number): void {
  watchedSince = mark;
  clearTimeout(nextLook);
  nextLook = setTimeout(() => {
    const hasLost = hasLostAnswerSince(mark);
    // After the clock was set back nobody knows how long it has been, so it counts as long enough.
    const loadingTime = Date.now() < loadedAt ? Infinity : Date.now() - loadedAt;
    if (isSilentSince(mark)) isLineLost = true;
    if (!hasLost && !hasUnansweredRequestSince(mark)) {
      watchedSince = null;
      pause = LOOK_MS;
      isLineLost = false;
    } else if (isLineLost && hasAnswerSince(mark) && (hasLost || loadingTime > SLOW_ANSWER_MS)) {
      catchUp();
    } else if (hasLost && loadingTime >= pause) {
      // What never gets an answer must not load all else for ever.
      pause *= 2;
      loadAll();
    } else lookLater(mark);
  }, LOOK_MS);
}

function loadAll(): void {
  loadedAt = Date.now();
  lookLater(markRequests());
  markOutdated();
}

/** Loads again what is on the screens, as often as it takes to get an answer. */
export function catchUp(): void {
  pause = LOOK_MS;
  isLineLost = false;
  loadAll();
}

/** The same for the loads that begin now, when one of them gets no answer: nobody is told of a failure in the background. */
export function watchLoads(): void {
  // Opening screens doesn't put off what is due.
  if (watchedSince === null || !hasLostAnswerSince(watchedSince)) lookLater(watchedSince ?? markRequests());
}
