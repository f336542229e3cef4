import { statusOf } from './http';

const RETRY_MS = 3_000;

/** How often the start asks for what it can do without, before it goes on. */
const TRIES = 2;

const isSessionRefused = (error: unknown) => [401, 403].includes(statusOf(error));

export const wait = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

async function askAgain<Answer>(ask: () => Promise<Answer>, tries: number): Promise<Answer> {
  try {
    return await ask();
  } catch (error) {
    if (tries === 1 || isSessionRefused(error)) throw error;
  }
  await wait(RETRY_MS);
  return askAgain(ask, tries - 1);
}

/** Ends with an answer, or when the session is refused, as that of somebody who has signed out is. */
async function askBehindScreens(ask: () => Promise<unknown>, pause: number): Promise<void> {
  await wait(pause);
  try {
    await ask();
  } catch (error) {
    if (!isSessionRefused(error)) await askBehindScreens(ask, 2 * pause);
  }
}

/** For what the first screen needs: rejects only when the session is refused. */
export const askUntilLoaded = <Answer>(ask: () => Promise<Answer>) => askAgain(ask, Infinity);

/**
 * For what it can do without. Rejects when the second try fails, so that the start goes on, but still asks behind it. So
 * `ask` has to store the answer itself, unless something newer is stored by then.
 */
export async function askUntilSettled<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  try {
    return await askAgain(ask, TRIES);
  } catch (error) {
    if (!isSessionRefused(error)) void askBehindScreens(ask, 2 * RETRY_MS);
    throw error;
  }
}
