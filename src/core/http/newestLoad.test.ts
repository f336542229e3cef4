import { loadInBackground, markDispatch } from './backgroundLoads';
import { hasFailedLoad, type Load, runNewestLoad } from './newestLoad';

/** A list that a screen shows while its load runs as `status` says. */
function start(status: Load['status'] | undefined) {
  let load: Load | undefined = status && { id: 'earlier', status };
  const dispatch = {};
  loadInBackground(() => markDispatch(dispatch));
  const shown = { isFailureReported: false, rows: ['old'] };
  const reload = (answer: Promise<string[]>) =>
    runNewestLoad({
      ask: () => answer,
      dispatch,
      onAnswer: (rows) => (shown.rows = rows),
      onStart: () => (shown.rows = []),
      readLoad: () => load,
      reportFailure: () => (shown.isFailureReported = true),
      writeLoad: (newest) => (load = newest),
    });
  return { getStatus: () => load?.status, reload, shown };
}

test('in the background the old rows stay until the new ones have come, also when a reload fails', async () => {
  const { getStatus, reload, shown } = start('done');
  await reload(Promise.reject(new Error('No network')));
  expect(shown).toEqual({ isFailureReported: false, rows: ['old'] });
  expect(hasFailedLoad({ list: { id: '', status: getStatus()! } })).toBe(true);

  const second = reload(Promise.resolve(['new']));
  expect(shown.rows).toEqual(['old']);
  await second;
  expect([getStatus(), shown.rows]).toEqual(['done', ['new']]);
});

test.each([
  ['failed', false],
  ['running', true],
  [undefined, true],
] as const)(
  'without an answer to keep (%s), a load in the background shows its start and its failure, which is told once',
  async (status, isFailureReported) => {
    const { getStatus, reload, shown } = start(status);
    await reload(Promise.reject(new Error('No network')));
    expect(shown).toEqual({ isFailureReported, rows: [] });
    expect(getStatus()).toBe('failed');
  },
);
