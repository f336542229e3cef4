import { isAppHidden, markOutdated, onReturn } from '@/platform/absence';
import { addToTrail } from '@/platform/errorReporting';
import { hasUnansweredSince, isRunningSince, markRequests, onUnanswered } from './unansweredRequests';

const LOOK_MS = 5_000;
/** The longest pause between repeated loads, so that they don't burden a backend that is down or just back. */
const LONGEST_PAUSE_MS = 30_000;
/** A busy backend may still save a change this long after the app has given up waiting for the answer. */
const LATE_CHANGE_MS = 30_000;
const MINUTE = 60_000;
/** Older data is loaded again when the user returns, since menus and orders may have changed. */
const OUTDATED_MS = 5 * MINUTE;
/**
 * How long after a deadline, or the time of a pickup code, this phone loads. Many phones' clocks are a little ahead,
 * and they shouldn't all send their requests at once.
 */
const DELAY_MS = 1_000 + Math.floor(Math.random() * 19_000);

/** The shortest time between two loads. It doubles each time that an answer is lost. */
let pause = LOOK_MS;
/**
 * When the screens loaded last. Compared with the clock, because a phone stops the timers of an app in the background.
 */
let loadedAt = 0;
let lostChangeAt = -Infinity;
let nextLook: ReturnType<typeof setTimeout> | undefined;
/** The result of `markRequests` at the last load, which tells later requests from earlier ones. */
let lastLoadMark = 0;
/** The times at which the backend's answers will change, such as order deadlines. */
const turningPoints = new Set<number>();

/** For tests, which share this module and replace its timers: resets everything. */
export function forgetLoads(): void {
  clearTimeout(nextLook);
  turningPoints.clear();
  lastLoadMark = markRequests();
  pause = LOOK_MS;
  loadedAt = 0;
  lostChangeAt = -Infinity;
}

/** If the phone's clock was set back, nobody knows the real age, so the data counts as old. */
const getAge = () => (Date.now() < loadedAt ? Infinity : Date.now() - loadedAt);

/** Whether the backend may have saved an unconfirmed change after the last load. */
const mayLackChange = () => Math.abs(loadedAt - lostChangeAt) < LATE_CHANGE_MS;

function lookLater(): void {
  clearTimeout(nextLook);
  nextLook = setTimeout(() => {
    const isDue = hasUnansweredSince(lastLoadMark) || mayLackChange();
    // A new load would drop the answers that are still on their way: on a slow line a long list takes minutes.
    if (isRunningSince(lastLoadMark) || (isDue && getAge() < pause)) lookLater();
    else if (isDue) {
      pause = Math.min(2 * pause, LONGEST_PAUSE_MS);
      loadAll();
    } else pause = LOOK_MS;
  }, LOOK_MS);
}

// Loads in the background show no errors, so a lost answer must start the next load by itself.
onUnanswered(lookLater);

function loadAll(): void {
  loadedAt = Date.now();
  lastLoadMark = markRequests();
  lookLater();
  markOutdated();
}

export type CatchUpReason =
  | 'a box was given back'
  | 'a change got no answer'
  | 'a meal is no longer there'
  | 'a time in the menus or orders has come'
  | 'an order was refused'
  | 'somebody came back to old data'
  | 'something was ordered beside the list of orders'
  | "the total of an order didn't load";

/** Loads the data of all open screens again, and repeats that until every request has got an answer. */
export function catchUp(reason: CatchUpReason): void {
  addToTrail(`Loads again, because ${reason}`);
  pause = LOOK_MS;
  if (reason === 'a change got no answer') lostChangeAt = Date.now();
  loadAll();
}

/**
 * Call this with the times in loaded data, such as deadlines. The screens load again soon after each of them, and once
 * more a minute later, because the phone's clock may be ahead.
 */
export function catchUpAt(...times: (string | null | undefined)[]): void {
  for (const time of times) {
    const instant = Date.parse(time ?? '');
    for (const turn of [instant, instant + MINUTE]) if (turn > Date.now()) turningPoints.add(turn);
  }
}

/**
 * Whether noted times have come. Removes them all, because one load is enough. A user who has just returned looks at
 * the screen, so for them this ignores `DELAY_MS`.
 */
function takeTurningPoints(isBack: boolean): boolean {
  const latest = Date.now() - (isBack ? 0 : DELAY_MS);
  const reached = [...turningPoints].filter((time) => time <= latest);
  for (const time of reached) turningPoints.delete(time);
  return reached.length > 0;
}

/** Loads again at the noted times, and when the user returns to old data. Returns a function that stops this. */
export function followClock(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const look = (isBack: boolean) => {
    clearTimeout(timer);
    // Deadlines fall on whole minutes.
    timer = setTimeout(look, MINUTE - ((Date.now() - DELAY_MS) % MINUTE), false);
    if (isAppHidden()) return;
    if (takeTurningPoints(isBack)) catchUp('a time in the menus or orders has come');
    else if (isBack && getAge() >= OUTDATED_MS) catchUp('somebody came back to old data');
  };
  loadedAt = Date.now();
  look(false);
  const stop = onReturn(() => {
    // Right after a return, the network is often not ready and loses the first answers.
    pause = LOOK_MS;
    look(true);
  });
  return () => {
    clearTimeout(timer);
    stop();
  };
}
