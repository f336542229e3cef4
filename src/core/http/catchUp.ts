import { markOutdated } from '@/platform/absence';
import { hasLostAnswerSince, hasUnansweredRequestSince, markRequests } from './http';

const PAUSE_MS = 5_000;

let nextLook: ReturnType<typeof setTimeout> | undefined;

/** Loads again what is on the screens, as often as it takes to get an answer. */
export function catchUp(): void {
  const start = markRequests();
  const lookAgain = () => {
    clearTimeout(nextLook);
    nextLook = setTimeout(() => {
      if (hasLostAnswerSince(start)) catchUp();
      else if (hasUnansweredRequestSince(start)) lookAgain();
    }, PAUSE_MS);
  };
  markOutdated();
  lookAgain();
}
