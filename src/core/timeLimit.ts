/** Android's client has no limit of its own, and waits for ever on a network that has gone silent. */
export const REQUEST_TIME_LIMIT_MS = 30_000;

export interface TimeLimit {
  /** For `fetch`: aborted by the caller's signal, or when the time is over. */
  signal: AbortSignal;
  /** Fails like a lost network unless the step ends within what is left of the time. */
  within<Result>(step: Promise<Result>): Promise<Result>;
}

/** One limit for all steps of a request. A timer only runs during a step, so an unread body leaves none behind. */
export function startTimeLimit(callerSignal?: AbortSignal): TimeLimit {
  const end = Date.now() + REQUEST_TIME_LIMIT_MS;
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
