import type { TimeLimit } from '../timeLimit';

/** Remembers which requests are running, and which ones the backend hasn't answered. */

export interface SentRequest {
  isChange: boolean;
  limit: TimeLimit;
  number: number;
  /** The caller's signal. A request that takes too long counts as unanswered, not as aborted. */
  signal?: AbortSignal;
}

let count = 0;
let lastUnanswered = 0;
/** The last one to which nothing has come at all, not even from a gateway. */
let lastLost = 0;
const running = new Set<SentRequest>();
let tellUnanswered = () => {};

export function noteRequest(request: Omit<SentRequest, 'number'>): SentRequest {
  count += 1;
  return { ...request, number: count };
}

/**
 * For a request without an answer, or with one from something in between, such as a gateway or the network's own
 * sign-in page.
 */
export function noteUnanswered({ number }: SentRequest): void {
  lastUnanswered = Math.max(lastUnanswered, number);
  tellUnanswered();
}

/**
 * Waits for the headers or the body of an answer. If that fails or takes too long, the request counts as unanswered.
 */
export async function watch<Part>(request: SentRequest, transfer: () => Promise<Part>): Promise<Part> {
  running.add(request);
  try {
    return await request.limit.within(transfer());
  } catch (error) {
    if (!request.signal?.aborted) {
      // After a SyntaxError, something has come that isn't JSON.
      if ((error as Error).name !== 'SyntaxError') lastLost = Math.max(lastLost, request.number);
      noteUnanswered(request);
    }
    throw error;
  } finally {
    running.delete(request);
  }
}

/** Sets the function that is called each time a request gets no answer. */
export function onUnanswered(listener: () => void): void {
  tellUnanswered = listener;
}

/** A mark for the next three functions: they are about the requests that are sent after it. */
export const markRequests = (): number => count;

export const hasUnansweredSince = (mark: number): boolean => lastUnanswered > mark;

/** Whether a request has got no answer at all, as without a network. */
export const hasLostSince = (mark: number): boolean => lastLost > mark;

export const isRunningSince = (mark: number): boolean =>
  [...running].some(({ number, signal }) => number > mark && !signal?.aborted);
