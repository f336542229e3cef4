import { addAppError, removeAllAppErrors, removeAppError, selectAppErrors } from './appErrorsSlice';
import { makeStore } from './testing/store';

test.each([
  ['an error', { error: new Error('Oh') }, { message: 'Oh', name: 'Error', doNotNotifySentry: true }],
  ['a blocking one', { error: new Error('Oh'), isBlocker: true }, { isBlocker: true }],
  ['one to report', { error: new Error('Oh'), doNotNotifySentry: false }, { doNotNotifySentry: false }],
  ['a refused body', { error: { code: 'user_order_conflict' } }, { message: '', stack: undefined }],
])('%s is listed', async (_, report, expected) => {
  const store = makeStore();
  await store.dispatch(addAppError(report));
  expect(selectAppErrors(store.getState())).toEqual([expect.objectContaining(expected)]);
});

test('errors leave one by one or all at once', async () => {
  const store = makeStore();
  const messages = () => selectAppErrors(store.getState()).map(({ message }) => message);
  for (const message of ['first', 'second', 'third']) {
    await store.dispatch(addAppError({ error: new Error(message) }));
  }
  store.dispatch(removeAppError(0));
  store.dispatch(removeAppError(-1));
  expect(messages()).toEqual(['second', 'third']);
  store.dispatch(removeAllAppErrors());
  expect(messages()).toEqual([]);
});
