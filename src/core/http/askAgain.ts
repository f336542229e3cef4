import { hasUnansweredRequestSince, markRequests, type ResponseError } from './http';

const RETRY_MS = 3_000;

/** What the start can do without may fail this often, not counting lost answers. */
const FAILURES = 2;

const listeners = new Set<() => void>();

/** Calls `listener` for each thing that the start has got. Returns the function that stops it. */
export function onStartProgress(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

const isSessionRefused = (error: unknown) => ['401', '403'].includes((error as ResponseError).stack);

async function askAgain<Answer>(ask: () => Promise<Answer>, failuresLeft: number): Promise<Answer> {
  const mark = markRequests();
  let left = failuresLeft;
  try {
    const answer = await ask();
    for (const listener of listeners) listener();
    return answer;
  } catch (error) {
    if (!hasUnansweredRequestSince(mark)) left -= 1;
    if (left === 0 || isSessionRefused(error)) throw error;
  }
  await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
  return askAgain(ask, left);
}

/** For what the first screen needs: rejects only when the session is refused. The splash has a time limit. */
export const askUntilLoaded = <Answer>(ask: () => Promise<Answer>) => askAgain(ask, Infinity);

/** For what it can do without: a failure stands when it is repeated. */
export const askUntilSettled = <Answer>(ask: () => Promise<Answer>) => askAgain(ask, FAILURES);
