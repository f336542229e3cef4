import { markOutdated } from '@/platform/absence';
import { catchUp, watchLoads } from './catchUp';
import { get, readBody } from './http';

jest.mock('@/platform/absence', () => ({ markOutdated: jest.fn() }));
jest.mock('../session/logout', () => ({ logout: jest.fn() }));
jest.mock('../session/storage', () => ({ getCookies: async () => null }));

/** Answers each load with the next of these, or after so many milliseconds. */
const answers: (number | Error | Response)[] = [];

beforeEach(() => {
  answers.length = 0;
  jest.useFakeTimers();
  jest.mocked(markOutdated).mockImplementation(
    () =>
      void get('/menus')
        .then(readBody)
        .catch(() => undefined),
  );
  globalThis.fetch = async () => {
    const answer = answers.shift() ?? 0;
    if (answer instanceof Error) throw answer;
    if (answer instanceof Response) return answer;
    await new Promise((resolve) => setTimeout(resolve, answer));
    return new Response('{}');
  };
});

afterEach(() => jest.useRealTimers());

test.each([
  ['an answer', [0], 1],
  ['a slow answer', [16_000], 1],
  ['two lost answers', [new Error('lost'), new Error('lost')], 3],
  ['answers that never come', Array<Error>(20).fill(new Error('lost')), 4],
  ["an answer that can't be read", [new Response('<html>')], 2],
])('after %s nothing loads in vain', async (_, given, loads) => {
  jest.mocked(markOutdated).mockClear();
  answers.push(...given);
  catchUp();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(markOutdated).toHaveBeenCalledTimes(loads);
});

test('whoever comes back a second time, still without an answer, has been away since the first', async () => {
  const [yesterday, today] = [Date.now() - 86_400_000, Date.now()];
  answers.push(new Error('lost'));
  catchUp(yesterday);
  await jest.advanceTimersByTimeAsync(1_000);
  catchUp(today);
  expect(markOutdated).toHaveBeenLastCalledWith(yesterday);
  await jest.advanceTimersByTimeAsync(10_000);
  catchUp(today);
  expect(markOutdated).toHaveBeenLastCalledWith(today);
});

test('a screen that is opened later, and gets no answer, is loaded again too', async () => {
  jest.mocked(markOutdated).mockClear();
  answers.push(new Error('lost'));
  watchLoads();
  get('/orders').catch(() => undefined);
  watchLoads();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(markOutdated).toHaveBeenCalledTimes(1);
});
