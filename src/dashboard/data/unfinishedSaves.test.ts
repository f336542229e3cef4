import { resetState } from '@/core/resetState';
import { makeStore } from '@/dashboard/state/testing/store';
import { updateOrderLocally } from './meal_details/mealDetailsSlice';
import { untilSavesEnd } from './unfinishedSaves';

jest.useFakeTimers();

test('a load waits for an unsaved order until it is gone, whatever removes it', async () => {
  const store = makeStore();
  const load = jest.fn();
  store.dispatch(updateOrderLocally({ item: { id: 812, mealId: 7 }, orders: [] }));
  void store.dispatch(untilSavesEnd).then(load);
  store.dispatch({ type: 'something else' });
  await jest.runAllTimersAsync();
  expect(load).not.toHaveBeenCalled();

  store.dispatch(resetState());
  await jest.runAllTimersAsync();
  expect(load).toHaveBeenCalled();
});
