/** Changes that are sent after a pause. A phone stops the timers of an application that isn't in front. */

const senders = new Set<() => void>();

/** `send` runs when the user leaves the application, or the page of an order. Returns the function that ends this. */
export function beforeLeaving(send: () => void): () => void {
  senders.add(send);
  return () => void senders.delete(send);
}

/** Sends after the pause, or when the user leaves before. Returns the function that cancels it. */
export function sendLater(send: () => void, pause: number): () => void {
  const sendNow = () => {
    cancel();
    send();
  };
  const timer = setTimeout(sendNow, pause);
  const forget = beforeLeaving(sendNow);
  const cancel = () => {
    clearTimeout(timer);
    forget();
  };
  return cancel;
}

export function sendWaitingRequests(): void {
  for (const send of senders) send();
}
