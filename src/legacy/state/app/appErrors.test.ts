import { configureStore } from '@reduxjs/toolkit';

import { rootReducer } from '../rootReducer';
import { add_app_error, remove_all_app_errors, remove_app_error } from './appErrors';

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
