import { askUntilLoaded, askUntilSettled } from './askAgain';
import { get, readAnswer } from './http';

jest.mock('../session/logout');
jest.useFakeTimers();

const lost = () => Promise.reject(new TypeError('Network request failed'));
const status = (code: number) => async () => new Response('{}', { status: code });
const times = <Answer>(count: number, answer: Answer) => Array<Answer>(count).fill(answer);

/** Asks a backend that gives these answers first, and then only successful ones. */
async function ask(load: typeof askUntilLoaded, answers: (() => Promise<Response>)[]) {
  const queue = [...answers];
  const sent: number[] = [];
  const start = Date.now();
  globalThis.fetch = () => {
    sent.push((Date.now() - start) / 1000);
    return (queue.shift() ?? status(200))();
  };
  const outcome = load(async () => readAnswer(await get('/me'))).then(
    () => 'loaded',
    (error: Error) => error.stack,
  );
  await jest.advanceTimersByTimeAsync(60_000);
  return { outcome: await outcome, sent };
}

test.each([
  ['a lost answer', [lost], 'loaded', [0, 3]],
  ['an outage', times(4, status(503)), 'loaded', [0, 3, 6, 9, 12]],
  ['a refused session', [lost, status(401)], '401', [0, 3]],
])('what the start needs is asked for every three seconds: %s', async (_, answers, outcome, sent) => {
  expect(await ask(askUntilLoaded, answers)).toEqual({ outcome, sent });
});

test.each([
  ['lost answers', times(4, lost), 'loaded', [0, 3, 6, 9, 12]],
  ['one failure', [status(503), lost], 'loaded', [0, 3, 6]],
  ['a repeated failure', [status(503), lost, status(500), lost, status(503)], '500', [0, 3, 6, 12, 24, 48]],
  ['a refused session', [...times(3, status(500)), status(401)], '500', [0, 3, 9, 21]],
])(
  'a start goes on without data that it can do without, but still asks for it: %s',
  async (_, answers, outcome, sent) => {
    expect(await ask(askUntilSettled, answers)).toEqual({ outcome, sent });
  },
);
