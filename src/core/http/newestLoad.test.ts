import { hasFailedLoad, type Load, runNewestLoad } from './newestLoad';

/** A screen's list whose last load has ended with this status, or is still running. */
function start(status: Load['status'] | undefined) {
  let load: Load | undefined = status && { id: 'earlier', status };
  const shown = { isFailureReported: false, rows: ['old'] };
  const reload = (answer: Promise<string[]>) =>
    runNewestLoad({
      ask: () => answer,
      isInBackground: true,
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

test('a failure is reported once, and stays on the screen until a load in the background succeeds', async () => {
  const { getStatus, reload, shown } = start('failed');
  const loading = reload(Promise.reject(new Error('No network')));
  expect(getStatus()).toBe('failed');
  await loading;
  expect([getStatus(), shown.isFailureReported]).toEqual(['failed', false]);
  await reload(Promise.resolve(['new']));
  expect([getStatus(), shown.rows]).toEqual(['done', ['new']]);
});

test.each(['running', undefined] as const)(
  'a background load without an earlier answer (%s) shows its start and its failure',
  async (status) => {
    const { getStatus, reload, shown } = start(status);
    await reload(Promise.reject(new Error('No network')));
    expect(shown).toEqual({ isFailureReported: true, rows: [] });
    expect(getStatus()).toBe('failed');
  },
);
