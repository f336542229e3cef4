import { isAppHidden, markOutdated, onReturn } from '@/platform/absence';
import { addToTrail } from '@/platform/errorReporting';
import { hasUnansweredSince, isRunningSince, markRequests, onUnanswered } from './unansweredRequests';

const LOOK_MS = 5_000;
/** Between loads that get no answer. Services that are away, or just back, get no more requests than at a deadline. */
const LONGEST_PAUSE_MS = 30_000;
/** Busy services may still make a change so long after this application has given it up. */
const LATE_CHANGE_MS = 30_000;
const MINUTE = 60_000;
/** Meanwhile menus and orders may have changed. */
const OUTDATED_MS = 5 * MINUTE;
/** As long as the answer to a request may take that began with the return. */
const JUST_BACK_MS = 30_000;
/**
 * How long after a deadline, or the time of a pickup code, this phone loads. Many clocks are a little ahead, and the phones
 * of all offices shouldn't ask at once.
 */
const DELAY_MS = 1_000 + Math.floor(Math.random() * 19_000);

/** Until the next loads, when these have lost an answer. */
let pause = LOOK_MS;
/** When all was loaded last. A phone stops the timers of an application that isn't in front, so they can't tell. */
let loadedAt = 0;
let returnedAt = -Infinity;
let lostChangeAt = -Infinity;
let nextLook: ReturnType<typeof setTimeout> | undefined;
/** The mark of the last loads. */
let loads = 0;
/** When the services will answer otherwise than they did. */
const turningPoints = new Set<number>();

/** For the tests, which share this module and take its timers away: nothing has been loaded yet. */
export function forgetLoads(): void {
  clearTimeout(nextLook);
  turningPoints.clear();
  pause = LOOK_MS;
  loadedAt = 0;
  returnedAt = -Infinity;
  lostChangeAt = -Infinity;
}

/** After the clock was set back nobody knows how long it has been, so it counts as long enough. */
const getAge = () => (Date.now() < loadedAt ? Infinity : Date.now() - loadedAt);

/** What is on the screen may lack a change that the services have made since. */
const mayLackChange = () => Math.abs(loadedAt - lostChangeAt) < LATE_CHANGE_MS;

function lookLater(): void {
  clearTimeout(nextLook);
  nextLook = setTimeout(() => {
    const isDue = hasUnansweredSince(loads) || mayLackChange();
    // A new load would drop the answers that are still on their way: on a slow line a long list takes minutes.
    if (isRunningSince(loads) || (isDue && getAge() < pause)) lookLater();
    else if (isDue) {
      pause = Math.min(2 * pause, LONGEST_PAUSE_MS);
      loadAll();
    } else pause = LOOK_MS;
  }, LOOK_MS);
}

// Nobody is told of a failure in the background.
onUnanswered(lookLater);

function loadAll(): void {
  loadedAt = Date.now();
  loads = markRequests();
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

/** Loads again what is on the screens, as often as it takes to get an answer. */
export function catchUp(reason: CatchUpReason): void {
  addToTrail(`Loads again, because ${reason}`);
  pause = LOOK_MS;
  if (reason === 'a change got no answer') lostChangeAt = Date.now();
  loadAll();
}

/**
 * To be called with the times of what has been loaded: soon after one comes, what is on the screens loads again. And once
 * more a minute later, because the phone's clock may be ahead.
 */
export function catchUpAt(...times: (string | null | undefined)[]): void {
  for (const time of times) {
    const instant = Date.parse(time ?? '');
    for (const turn of [instant, instant + MINUTE]) if (turn > Date.now()) turningPoints.add(turn);
  }
}

/** One load is enough for all times that have come. Whoever comes back is looking at the screen, and doesn't wait for it. */
function takeTurningPoints(isBack: boolean): boolean {
  const latest = Date.now() - (isBack ? 0 : DELAY_MS);
  const reached = [...turningPoints].filter((time) => time <= latest);
  for (const time of reached) turningPoints.delete(time);
  return reached.length > 0;
}

/** Catches up at the noted times, and when somebody comes back to old data. Returns the function that ends this. */
export function followClock(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const look = (isBack: boolean) => {
    clearTimeout(timer);
    // The noted times fall on whole minutes.
    timer = setTimeout(look, MINUTE - ((Date.now() - DELAY_MS) % MINUTE), false);
    if (isAppHidden()) return;
    if (takeTurningPoints(isBack)) catchUp('a time in the menus or orders has come');
    else if (isBack && getAge() >= OUTDATED_MS) catchUp('somebody came back to old data');
  };
  loadedAt = Date.now();
  look(false);
  const stop = onReturn(() => {
    returnedAt = Date.now();
    // The phone's network often takes longer, and the first answers are lost.
    pause = LOOK_MS;
    look(true);
  });
  return () => {
    clearTimeout(timer);
    stop();
  };
}

/** Whether somebody has come back a moment ago. Later they may be in the middle of something. */
export const isJustBack = (): boolean => Math.abs(Date.now() - returnedAt) < JUST_BACK_MS;
