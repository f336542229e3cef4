import { sendWaitingRequests } from '@/core/http/waitingRequests';

const running = new Set<Promise<Response>>();
let savesSent = 0;
let savesEnded = 0;

/**
 * Goes around each request that changes the user's orders, ratings or hearts. Data requested before one of them has
 * ended may lack the change, on every screen.
 */
export async function trackSave(save: Promise<Response>): Promise<Response> {
  savesSent += 1;
  running.add(save);
  try {
    return await save;
  } finally {
    // Also without an answer: it may be saved.
    savesEnded += 1;
    running.delete(save);
  }
}

/** How many saves were sent. If the number has grown since an earlier call, data from before may be outdated. */
export const countSaves = (): number => savesSent;

export const hasRunningSaves = (): boolean => running.size > 0;

const untilRunningSavesEnd = (): Promise<unknown> => Promise.allSettled(running);

/**
 * Sends all waiting changes, and resolves when everything is saved or refused. Await this before another screen loads,
 * or the user could save the same change again there.
 */
export async function finishRequests(): Promise<void> {
  await sendWaitingRequests();
  await untilRunningSavesEnd();
}

/** Repeats the request when something was saved before its answer arrived. */
export async function askUntilFresh<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const savesBefore = savesEnded;
  const answer = await ask();
  return savesEnded === savesBefore ? answer : askUntilFresh(ask);
}

/**
 * Reloads data that is already on the screen. It waits for running saves: thumbs and faces show before they are saved,
 * and an answer without them would hide them for a moment.
 */
export async function askAfterSaves<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  await untilRunningSavesEnd();
  const answer = await askUntilFresh(ask);
  return hasRunningSaves() ? askAfterSaves(ask) : answer;
}
