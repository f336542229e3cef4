import { configureStore } from '@reduxjs/toolkit';

import { lostAnswer } from '@/core/http/lostAnswers';
import { rootReducer } from '../rootReducer';
import {
  add_app_error,
  noteInSight,
  remove_all_app_errors,
  remove_app_error,
  selectUnsaidError,
} from './appErrors';

test('errors are listed in the order in which they came', async () => {
  const store = configureStore({ reducer: rootReducer });
  const messages = () => store.getState().dashboard.APP.errors.map(({ message }) => message);
  await store.dispatch(add_app_error(new Error('first')));
  await store.dispatch(add_app_error(new Error('second')));
  expect(messages()).toEqual(['first', 'second']);
  await store.dispatch(remove_app_error(0));
  expect(messages()).toEqual(['second']);
  await store.dispatch(remove_all_app_errors());
  expect(messages()).toEqual([]);
});

test.each([
  ['of a change whose view has been left', new Error('refused'), 'name', true],
  ['of a change whose view is in sight', new Error('refused'), 'card', false],
  ['of a change that another view still shows', new Error('refused'), 'thumb', false],
  ['that leaves a change unconfirmed', lostAnswer(), 'name', false],
  ['of a load', new Error('no network'), undefined, false],
])('the notice for a failure %s', async (_, error, change, isUnsaid) => {
  const store = configureStore({ reducer: rootReducer });
  noteInSight('name')();
  const closeReminder = noteInSight('thumb');
  const leaves = [noteInSight('card'), noteInSight('thumb')];
  closeReminder();
  await store.dispatch(add_app_error(new Error('an earlier one')));
  await store.dispatch(add_app_error(error, change));
  expect(selectUnsaidError(store.getState())).toBe(isUnsaid ? 1 : null);
  for (const leave of leaves) leave();
});
