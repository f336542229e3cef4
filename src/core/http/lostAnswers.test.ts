import { patch, post, readAnswer, remove } from './http';
import { createOnce, isLostAnswer, onUnconfirmedChange } from './lostAnswers';

jest.mock('../session/logout', () => ({ logout: jest.fn() }));
jest.mock('../session/storage', () => ({ getCookies: async () => null }));

const noNetwork = () => Promise.reject(new TypeError('Network request failed'));
const answer = (status: number, body = '{}') => Promise.resolve(new Response(body, { status }));
const answerAsPage = async (body: BodyInit) =>
  new Response(body, { headers: { 'Content-Type': 'text/html; charset=utf-8' } });

const onUnconfirmed = jest.fn();
onUnconfirmedChange(onUnconfirmed);

/** Waits until a change has ended, and until `onUnconfirmed` could be called. */
async function outcomeOf(change: Promise<unknown>) {
  const outcome = await change.then(
    () => 'done',
    (error: unknown) => (isLostAnswer(error) ? 'unconfirmed' : 'refused'),
  );
  await new Promise((resolve) => setTimeout(resolve));
  return outcome;
}

test.each([
  ['that arrives', () => answer(200), 'done'],
  ['that refuses', () => answer(400), 'refused'],
  ['of a server that is down', () => answer(503), 'refused'],
  ['that is only called a web page', () => answerAsPage('{}'), 'done'],
  ['that is lost', noNetwork, 'unconfirmed'],
  ['that breaks off', () => answer(200, '{"id":'), 'unconfirmed'],
  ['that a gateway has lost', () => answer(504), 'unconfirmed'],
])('a change with an answer %s is %s', async (_, fetch, outcome) => {
  globalThis.fetch = fetch;
  expect(await outcomeOf(post('/things', {}).then(readAnswer))).toBe(outcome);
  expect(onUnconfirmed).toHaveBeenCalledTimes(outcome === 'unconfirmed' ? 1 : 0);
});

const brokenOff = () => new ReadableStream({ start: (body) => body.error(new TypeError('no network')) });

test.each([
  ['is empty', 'done', ''],
  ["is the network's own", 'unconfirmed', '\n<!DOCTYPE html><title>Sign in</title>'],
  ['breaks off', 'unconfirmed', brokenOff()],
])('a deletion whose answer is called a web page and %s is %s', async (_, outcome, page) => {
  globalThis.fetch = () => answerAsPage(page);
  expect(await outcomeOf(remove('/things/1'))).toBe(outcome);
});

test('a change that its caller has cancelled is not unconfirmed', async () => {
  globalThis.fetch = noNetwork;
  expect(await outcomeOf(patch('/things/1', {}, {}, AbortSignal.abort()))).toBe('refused');
});

test('deleting what is gone succeeds', async () => {
  globalThis.fetch = () => answer(404);
  expect((await remove('/things/1')).ok).toBe(true);
});

describe('createOnce', () => {
  /** A backend that loses the answers to the first creations, and fails the first searches and changes. */
  function serveThing({ failedChanges = 0, lostCreations = 0, lostSearches = 0, isCreated = true }) {
    const stored: string[] = [];
    globalThis.fetch = noNetwork;
    const run = (value: string) =>
      createOnce({
        key: `thing ${expect.getState().currentTestName}`,
        create: async () => {
          if (isCreated) stored.push(value);
          if (lostCreations-- > 0) await post('/things', {});
          return value;
        },
        find: async () => {
          if (lostSearches-- > 0) throw new Error('no network');
          return stored[0];
        },
        change: async () => {
          if (failedChanges-- > 0) throw new Error('500');
          return (stored[0] = value);
        },
      });
    return { run, stored };
  }

  test('a creation whose answer is lost succeeds when the thing is there', async () => {
    const { run, stored } = serveThing({ lostCreations: 1 });
    expect(await outcomeOf(run('first'))).toBe('done');
    expect(onUnconfirmed).not.toHaveBeenCalled();
    expect(stored).toEqual(['first']);
  });

  test('until the backend has said whether the thing exists, no second one is created', async () => {
    const { run, stored } = serveThing({ lostCreations: 1, lostSearches: 2 });
    expect(await outcomeOf(run('first'))).toBe('unconfirmed');
    expect(onUnconfirmed).toHaveBeenCalledTimes(1);
    expect(await outcomeOf(run('second'))).toBe('unconfirmed');
    expect(await outcomeOf(run('third'))).toBe('done');
    expect(stored).toEqual(['third']);
  });

  test('a thing that was found, and then failed to change, is not created again', async () => {
    const { run, stored } = serveThing({ failedChanges: 1, lostCreations: 1, lostSearches: 1 });
    expect(await outcomeOf(run('first'))).toBe('unconfirmed');
    expect(await outcomeOf(run('second'))).toBe('refused');
    expect(await outcomeOf(run('third'))).toBe('done');
    expect(stored).toEqual(['third']);
  });

  test('a creation waits for an earlier one, and then changes the same thing', async () => {
    const { run, stored } = serveThing({});
    await Promise.all([run('first'), run('second')]);
    expect(stored).toEqual(['second']);
  });

  test('if the first creation never arrived, the next one creates the thing', async () => {
    const { run, stored } = serveThing({ isCreated: false, lostCreations: 1 });
    expect(await outcomeOf(run('first'))).toBe('unconfirmed');
    expect(await outcomeOf(run('second'))).toBe('done');
    expect(stored).toEqual([]);
  });
});
