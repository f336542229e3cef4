import { patch as sendPatch, post as sendPost, remove as sendRemove } from '../../core/http';

/**
 * The requests that change the user's orders, ratings and hearts. Whatever was asked for before one of them had ended may
 * lack the change, on whichever screen it was made.
 */

const running = new Set<Promise<Response>>();
let savesEnded = 0;

const watched =
  <Parameters extends unknown[]>(send: (...parameters: Parameters) => Promise<Response>) =>
  async (...parameters: Parameters): Promise<Response> => {
    const save = send(...parameters);
    running.add(save);
    try {
      const response = await save;
      if (response.ok) savesEnded += 1;
      return response;
    } finally {
      running.delete(save);
    }
  };

export const patch = watched(sendPatch);
export const post = watched(sendPost);
export const remove = watched(sendRemove);

/** Asks once more when something was saved before the answer was there. */
export async function askUntilFresh<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const savesBefore = savesEnded;
  const answer = await ask();
  return savesEnded === savesBefore ? answer : askUntilFresh(ask);
}

/**
 * For news of what is on the screen already. It can wait, and must: a thumb or a face shows before it is saved, and an
 * answer without it would take it away for a moment.
 */
export async function askAfterSaves<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  await Promise.allSettled(running);
  const answer = await askUntilFresh(ask);
  return running.size === 0 ? answer : askAfterSaves(ask);
}
