import { loadInBackground } from './backgroundLoads';
import { hasFailedLoad, type Load, runNewestLoad } from './newestLoad';

/** A list that a screen shows while its load runs as `status` says. */
function start(status: Load['status'] | undefined) {
  let load: Load | undefined = status && { id: 'earlier', status };
  const shown = { isFailureReported: false, rows: ['old'] };
  const run = (answer: Promise<string[]>) =>
    runNewestLoad({
      ask: () => answer,
      onAnswer: (rows) => (shown.rows = rows),
      onStart: () => (shown.rows = []),
      readLoad: () => load,
      reportFailure: () => (shown.isFailureReported = true),
      writeLoad: (newest) => (load = newest),
    });
  return { getStatus: () => load?.status, run, shown };
}

const settled = () => new Promise((resolve) => setTimeout(resolve));

test('in the background the old rows stay until the new ones have come, also when a reload fails', async () => {
  const { getStatus, run, shown } = start('done');
  loadInBackground(() => run(Promise.reject(new Error('No network'))));
  await settled();
  expect(shown).toEqual({ isFailureReported: false, rows: ['old'] });
  expect(hasFailedLoad({ list: { id: '', status: getStatus()! } })).toBe(true);

  loadInBackground(() => run(Promise.resolve(['new'])));
  expect(shown.rows).toEqual(['old']);
  await settled();
  expect([getStatus(), shown.rows]).toEqual(['done', ['new']]);
});

test.each(['failed', 'running', undefined] as const)(
  'without an answer to keep (%s), a load in the background shows its start and its failure',
  async (status) => {
    const { getStatus, run, shown } = start(status);
    loadInBackground(() => run(Promise.reject(new Error('No network'))));
    await settled();
    expect(shown).toEqual({ isFailureReported: true, rows: [] });
    expect(getStatus()).toBe('failed');
  },
);

test('only what begins inside of it loads in the background', async () => {
  const { run, shown } = start('done');
  loadInBackground(() => undefined);
  void run(settled().then(() => ['new']));
  expect(shown.rows).toEqual([]);
});
