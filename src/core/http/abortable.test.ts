import { configureStore } from '@reduxjs/toolkit';

import { createAbortableThunk, wasAborted } from './abortable';

/** Starts operations that the test answers by hand, also after their signal was aborted. */
function start(getSavedId?: (id: number) => number) {
  const calls: { answer: (text: string) => void; signal: AbortSignal }[] = [];
  const operation = createAbortableThunk<unknown, string, number>(
    `test ${expect.getState().currentTestName}`,
    (_, { signal }) => new Promise((answer) => calls.push({ answer, signal })),
    getSavedId,
  );
  const openStore = () => configureStore({ reducer: () => null });
  const store = openStore();
  const run = (id: number, { dispatch } = store) => dispatch(operation(id));
  const describe = (result: Awaited<ReturnType<typeof run>>) =>
    operation.rejected.match(result) ? wasAborted(result) && 'aborted' : result.payload;
  return { calls, describe, openStore, run };
}

test('a load has no result once a newer one has started, even if its answer was there', async () => {
  const { calls, describe, run } = start();
  const [older, newer] = [run(1), run(2)];
  expect(calls.map(({ signal }) => signal.aborted)).toEqual([true, false]);
  calls[0]!.answer('older');
  calls[1]!.answer('newer');
  expect([describe(await older), describe(await newer)]).toEqual(['aborted', 'newer']);
});

test('what still runs with the store of an earlier start does not cancel a load of the new one', () => {
  const { calls, openStore, run } = start();
  void run(1);
  void run(1, openStore());
  expect(calls[0]!.signal.aborted).toBe(false);
});

test('only a newer save of the same id cancels a save, and an answer that has arrived still counts', async () => {
  const { calls, describe, run } = start((id) => id);
  const saves = [run(1), run(2), run(1)];
  expect(calls.map(({ signal }) => signal.aborted)).toEqual([true, false, false]);
  for (const { answer } of calls) answer('saved');
  expect((await Promise.all(saves)).map(describe)).toEqual(['saved', 'saved', 'saved']);
});

test('a caller that cancels an operation cancels its requests', async () => {
  const { calls, describe, run } = start();
  const load = run(1);
  load.abort();
  expect(calls[0]!.signal.aborted).toBe(true);
  expect(describe(await load)).toBe('aborted');
});
