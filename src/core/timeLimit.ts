/** Android's own limit (`scripts/phone/NetworkClient.kt`) must stay shorter than this one. */
const REQUEST_TIME_LIMIT_MS = 30_000;

/**
 * On a slow line, these lists of several megabytes take minutes: an office's meals of many weeks, and who has ordered
 * in the current ones. React Native's `fetch` can't tell whether data still arrives, so they simply get more time.
 */
const LONG_LISTS = /\/pantrio\/(pending_transactions|meals\?start=([\d-]+)&end=(?!\2))/;
const LONG_LIST_LIMIT_MS = 120_000;

export interface TimeLimit {
  /** For `fetch`: aborted by the caller's signal, or when the time is over. */
  signal: AbortSignal;
  /** Waits for one step of the request. Once the time is over, it fails as if the network were lost. */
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
