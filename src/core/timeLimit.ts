/** Android's client has a limit of its own (`scripts/phone/NetworkClient.kt`), which has to come before this one. */
const REQUEST_TIME_LIMIT_MS = 30_000;

/**
 * A slow line needs minutes for the megabytes of these lists: an office's meals of many weeks, and who has ordered in
 * the running ones. React Native's `fetch` doesn't tell whether bytes arrive, so they just get longer.
 */
const LONG_LISTS = /\/pantrio\/(pending_transactions|meals\?start=([\d-]+)&end=(?!\2))/;
const LONG_LIST_LIMIT_MS = 120_000;

export interface TimeLimit {
  /** For `fetch`: aborted by the caller's signal, or when the time is over. */
  signal: AbortSignal;
  /** Fails like a lost network unless the step ends within what is left of the time. */
  within<Result>(step: Promise<Result>): Promise<Result>;
}

/** One limit for all steps of a request. A timer only runs during a step, so an unread body leaves none behind. */
export function startTimeLimit(url: string, callerSignal?: AbortSignal): TimeLimit {
  const end = Date.now() + (LONG_LISTS.test(url) ? LONG_LIST_LIMIT_MS : REQUEST_TIME_LIMIT_MS);
  const controller = new AbortController();
  if (callerSignal?.aborted) controller.abort();
  callerSignal?.addEventListener('abort', () => controller.abort());
  return {
    signal: controller.signal,
    within: (step) =>
      new Promise((resolve, reject) => {
        const timer = setTimeout(() => {
          reject(new TypeError('Network request timed out'));
          controller.abort();
        }, end - Date.now());
        step.then(resolve, reject).finally(() => clearTimeout(timer));
      }),
  };
}
