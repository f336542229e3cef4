import { statusOf } from './http';
import { hasLostSince, markRequests } from './unansweredRequests';

const RETRY_MS = 3_000;

/**
 * How often a request may fail that the start can go on without. Failures without a network don't count, because the
 * first screen couldn't load either.
 */
const FAILURES = 2;

const isSessionRefused = (error: unknown) => [401, 403].includes(statusOf(error));

export const wait = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

async function askAgain<Answer>(ask: () => Promise<Answer>, failuresLeft: number): Promise<Answer> {
  const mark = markRequests();
  let left = failuresLeft;
  try {
    return await ask();
  } catch (error) {
    if (!hasLostSince(mark)) left -= 1;
    if (left === 0 || isSessionRefused(error)) throw error;
  }
  await wait(RETRY_MS);
  return askAgain(ask, left);
}

/** Repeats a request while the app is already in use, until it succeeds or the backend refuses the session. */
async function askBehindScreens(ask: () => Promise<unknown>, pause: number): Promise<void> {
  await wait(pause);
  try {
    await ask();
  } catch (error) {
    if (!isSessionRefused(error)) await askBehindScreens(ask, 2 * pause);
  }
}

/** For data that the first screen needs. Rejects only when the backend refuses the session. */
export const askUntilLoaded = <Answer>(ask: () => Promise<Answer>) => askAgain(ask, Infinity);

/**
 * For data that the start can do without. Rejects after the second failure, so that the start goes on, but keeps asking
 * while the app is in use. So `ask` has to store the answer itself, unless something newer is stored by then.
 */
export async function askUntilSettled<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  try {
    return await askAgain(ask, FAILURES);
  } catch (error) {
    if (!isSessionRefused(error)) void askBehindScreens(ask, 2 * RETRY_MS);
    throw error;
  }
}
