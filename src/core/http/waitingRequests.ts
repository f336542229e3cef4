/** Changes that are sent after a pause. A phone stops the timers of an application that isn't in front. */

const senders = new Set<() => unknown>();

/**
 * `send` runs when the user leaves the application, or the page of an order. It may return a promise that ends with what
 * it sends. Returns the function that ends this.
 */
export function beforeLeaving(send: () => unknown): () => void {
  senders.add(send);
  return () => void senders.delete(send);
}

/** Sends after the pause, or when the user leaves before. Returns the function that cancels it. */
export function sendLater(send: () => unknown, pause: number): () => void {
  const sendNow = () => {
    cancel();
    return send();
  };
  const timer = setTimeout(sendNow, pause);
  const forget = beforeLeaving(sendNow);
  const cancel = () => {
    clearTimeout(timer);
    forget();
  };
  return cancel;
}

export async function sendWaitingRequests(): Promise<void> {
  await Promise.allSettled([...senders].map((send) => send()));
}
