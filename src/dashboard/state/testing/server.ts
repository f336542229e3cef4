import { setImmediate } from 'node:timers/promises';

import { config } from '@/core/config';
import { forgetCreations } from '@/core/http/lostAnswers';
import { sendWaitingRequests } from '@/core/http/waitingRequests';

export interface SentRequest {
  /** Such as "GET /me". */
  request: string;
  body: unknown;
  token: string | undefined;
}

export const refusal = (status: number, body: unknown = {}) => new Response(JSON.stringify(body), { status });
export const noNetwork = new TypeError('Network request failed');

beforeEach(forgetCreations);

// What a test leaves waiting ends with it. Otherwise the loads of the next tests would wait for it.
const held: ((answer: unknown) => void)[] = [];
afterEach(async () => {
  void sendWaitingRequests();
  held.splice(0).forEach((send) => send(noNetwork));
  await setImmediate();
});

/** An answer that waits until the test sends it. */
export function heldAnswer() {
  let send: (answer: unknown) => void = () => undefined;
  const answer = new Promise((resolve) => {
    send = resolve;
    held.push(resolve);
  });
  return { answer, send };
}

/**
 * Answers the application's requests, each named by method and path. An answer can be the body of a success, a whole
 * response, an error for a request that fails, a promise of these, or a function that returns the next one.
 */
export function serve(answers: Record<string, unknown>): SentRequest[] {
  const sent: SentRequest[] = [];
  globalThis.fetch = async (input, init) => {
    const { headers, method, url } = new Request(input, init);
    const request = `${method} ${url.replace(config.apiUrlBase, '')}`;
    const body: unknown = typeof init?.body === 'string' ? JSON.parse(init.body) : undefined;
    sent.push({ request, body, token: headers.get('Authorization') ?? undefined });
    const given = request in answers ? answers[request] : refusal(404);
    const answer: unknown = await (typeof given === 'function' ? given() : given);
    init?.signal?.throwIfAborted();
    if (answer instanceof Error) throw answer;
    return answer instanceof Response ? answer.clone() : new Response(JSON.stringify(answer));
  };
  return sent;
}
