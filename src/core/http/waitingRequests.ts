/** Changes that are sent after a pause, or when the user leaves the app, because a phone then stops its timers. */

const senders = new Set<() => unknown>();

/**
 * Calls `send` when the user leaves the app, or the page of an order. `send` may return a promise that resolves when
 * all is sent. Returns a function that cancels this.
 */
export function beforeLeaving(send: () => unknown): () => void {
  senders.add(send);
  return () => void senders.delete(send);
}

/** Calls `send` after the pause, or earlier if the user leaves. Returns a function that cancels this. */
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
