import { patch as sendPatch, post as sendPost, remove as sendRemove } from '../../core/http';

/**
 * The requests that change the user's orders, ratings and hearts. Whatever was asked for before one of them had ended may
 * lack the change, on whichever screen it was made.
 */

let savesEnded = 0;

const counted =
  <Parameters extends unknown[]>(send: (...parameters: Parameters) => Promise<Response>) =>
  async (...parameters: Parameters): Promise<Response> => {
    const response = await send(...parameters);
    if (response.ok) savesEnded += 1;
    return response;
  };

export const patch = counted(sendPatch);
export const post = counted(sendPost);
export const remove = counted(sendRemove);

/** Asks once more when something was saved before the answer was there. */
export async function askUntilFresh<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const savesBefore = savesEnded;
  const answer = await ask();
  return savesEnded === savesBefore ? answer : askUntilFresh(ask);
}
