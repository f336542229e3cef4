import { configureStore, createAsyncThunk } from '@reduxjs/toolkit';

import { inBackground } from './inBackground';

test('everything that a background operation dispatches runs in the background, also after waiting', async () => {
  const { dispatch } = configureStore({ reducer: () => null });
  const begun: Record<string, boolean> = {};
  const load = (name: string) => (_: unknown, __: unknown, isInBackground: unknown) =>
    void (begun[name] = isInBackground === true);
  const operation = createAsyncThunk('load', async (_: void, { dispatch: own }) => {
    own(load('at once'));
    await Promise.resolve();
    own(load('after a wait'));
  });
  const loading = dispatch(inBackground(operation()));
  dispatch(load('by the user meanwhile'));
  await loading;
  expect(begun).toEqual({ 'after a wait': true, 'at once': true, 'by the user meanwhile': false });
});
