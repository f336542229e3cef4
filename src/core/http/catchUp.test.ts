import { isAppHidden, markOutdated, onReturn } from '@/platform/absence';
import { addToTrail } from '@/platform/errorReporting';
import { catchUp, catchUpAt, followClock, forgetLoads } from './catchUp';
import { get, readBody } from './http';

jest.mock('@/platform/absence', () => ({
  isAppHidden: jest.fn(() => false),
  markOutdated: jest.fn(),
  onReturn: jest.fn(),
}));
jest.mock('@/platform/errorReporting');
jest.mock('../session/logout', () => ({ logout: jest.fn() }));
jest.mock('../session/storage', () => ({ getCookies: async () => null }));

/** The answers to the next requests. A number is a successful answer after so many milliseconds. */
const answers: (number | Error | Response)[] = [];

beforeAll(() => jest.useFakeTimers());

beforeEach(() => {
  forgetLoads();
  answers.length = 0;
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

test.each([
  ['an answer', [0], 1],
  ['a slow answer', [16_000], 1],
  ['two lost answers', [new Error('lost'), new Error('lost')], 3],
  ['answers that never come', Array<Error>(20).fill(new Error('lost')), 4],
  ["an answer that can't be read", [new Response('<html>')], 2],
  ['a gateway without a backend', [502, 504].map((status) => new Response('{}', { status })), 3],
  ['a refusal', [new Response('{}', { status: 500 })], 1],
])('after %s nothing loads in vain', async (_, given, loads) => {
  answers.push(...given);
  catchUp('a time in the menus or orders has come');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(markOutdated).toHaveBeenCalledTimes(loads);
});

test('after a change without an answer, the screens load again for half a minute, because it may still be saved', async () => {
  const times: number[] = [];
  const start = Date.now();
  jest.mocked(markOutdated).mockImplementation(() => void times.push((Date.now() - start) / 1000));
  catchUp('a change got no answer');
  await pass(100);
  expect(times).toEqual([0, 5, 15, 35]);
});

test('a lost answer on a screen that was opened later also repeats the load', async () => {
  answers.push(new Error('lost'));
  get('/orders').catch(() => undefined);
  for (const milliseconds of [5_000, 55_000]) {
    await jest.advanceTimersByTimeAsync(milliseconds);
    expect(markOutdated).toHaveBeenCalledTimes(1);
  }
});

const lost = new Error('lost');
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

test('after an outage of any length, the screens load within half a minute, and again after a 503', async () => {
  answers.push(...Array<Error>(40).fill(lost));
  catchUp('a time in the menus or orders has come');
  await pass(300);
  answers.splice(0, Infinity, new Response('{}', { status: 503 }));
  jest.mocked(markOutdated).mockClear();
  for (const loads of [1, 2, 2]) {
    await pass(30);
    expect(markOutdated).toHaveBeenCalledTimes(loads);
  }
});

/** Each load sends two requests, and the first gets no answer. */
const loadWithoutMenus = () => {
  answers.push(lost, 6_000);
  get('/menus').catch(() => undefined);
  void get('/profile').then(readBody);
};

test.each([
  ['goes on while the phone has stopped the timers', 120_000],
  ['ends when the clock is set back', -3_600_000],
])('a pause %s', async (_, leap) => {
  jest.mocked(markOutdated).mockImplementation(loadWithoutMenus);
  catchUp('a time in the menus or orders has come');
  await pass(36);
  jest.mocked(markOutdated).mockClear();
  jest.setSystemTime(Date.now() + leap);
  await pass(5);
  expect(markOutdated).toHaveBeenCalledTimes(1);
});

test('while one request stays unanswered, loads become rarer, down to one each half minute', async () => {
  const times: number[] = [];
  const start = Date.now();
  jest.mocked(markOutdated).mockImplementation(() => {
    times.push((Date.now() - start) / 1000);
    loadWithoutMenus();
  });
  catchUp('a time in the menus or orders has come');
  for (let second = 0; second < 200; second += 1) {
    await pass(1);
    void get('/orders').then(readBody);
  }
  // Not after 5 seconds: that would drop the slow answer to the second request.
  expect(times).toEqual([0, 10, 20, 40, 70, 100, 130, 160, 190]);
});

describe('the clock on an open page', () => {
  const MINUTE = 60_000;
  const lock = Date.parse('2026-03-10T16:00:00-07:00');
  /** In minutes from the deadline. */
  const loadedAt: number[] = [];
  const noteLoad = () => void loadedAt.push(Math.floor((Date.now() - lock) / MINUTE));
  let comeBack: () => void;
  let stop: () => void;

  beforeEach(() => {
    loadedAt.length = 0;
    jest.mocked(markOutdated).mockImplementation(() => {
      noteLoad();
      // The new answer still contains the deadline that has passed.
      catchUpAt(new Date(lock).toISOString(), null, undefined);
    });
    jest.mocked(onReturn).mockImplementation((listener) => {
      comeBack = () => listener(0);
      return jest.fn();
    });
    jest.setSystemTime(lock - 10 * MINUTE);
    stop = followClock();
  });
  afterEach(() => stop());

  test('a deadline loads once when it comes and once a minute later', async () => {
    catchUpAt('2026-03-10T16:00:00-07:00', '2026-05-01T09:00:00Z');
    await pass(600);
    expect(loadedAt).toEqual([]);
    await pass(3600);
    expect(loadedAt).toEqual([0, 1]);
    expect(addToTrail).toHaveBeenLastCalledWith(
      'Loads again, because a time in the menus or orders has come',
    );
  });

  test('each phone waits a random time after a deadline, and loads twice in all', async () => {
    const loadsOf = async (drawn: number) => {
      jest.resetModules();
      jest.spyOn(Math, 'random').mockReturnValueOnce(drawn);
      const phone: typeof import('./catchUp') = require('./catchUp');
      const { markOutdated: load } = require('@/platform/absence');
      const seconds: number[] = [];
      load.mockImplementation(() => seconds.push(Math.round((Date.now() - lock) / 1000)));
      jest.setSystemTime(lock - MINUTE);
      phone.catchUpAt('2026-03-10T16:00:00-07:00');
      phone.followClock();
      await pass(300);
      return seconds;
    };
    expect(await loadsOf(0)).toEqual([1, 61]);
    expect(await loadsOf(0.999)).toEqual([20, 80]);
  });

  test.each([
    ['at once', 100.5, [0], [0, 1]],
    ['once', 250, [2], [2]],
  ])(
    'a deadline that comes behind another application loads %s at the return',
    async (_, seconds, atReturn, inAll) => {
      catchUpAt('2026-03-10T16:00:00-07:00');
      await pass(500);
      jest.mocked(isAppHidden).mockReturnValue(true);
      await pass(seconds);
      jest.mocked(isAppHidden).mockReturnValue(false);
      comeBack();
      expect(loadedAt).toEqual(atReturn);
      await pass(3600);
      expect(loadedAt).toEqual(inAll);
    },
  );

  test('when the user returns during an outage, the next load comes within five seconds', async () => {
    jest.mocked(markOutdated).mockImplementation(loadWithoutMenus);
    catchUp('a change got no answer');
    await pass(80);
    jest.mocked(markOutdated).mockClear();
    comeBack();
    await pass(5);
    expect(markOutdated).toHaveBeenCalledTimes(1);
  });

  test('data is loaded again after five minutes away, and at once after the clock was set back', async () => {
    jest.mocked(markOutdated).mockImplementation(noteLoad);
    for (let glance = 0; glance < 5; glance += 1) {
      await pass(240);
      comeBack();
    }
    expect(loadedAt).toEqual([-2, 6]);
    expect(addToTrail).toHaveBeenLastCalledWith('Loads again, because somebody came back to old data');
    jest.setSystemTime(lock - 60 * MINUTE);
    comeBack();
    expect(loadedAt).toEqual([-2, 6, -60]);
  });
});
