import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeLegacyStore } from '../../testing/makeLegacyStore';
import { selectMyOrdersModalState } from '../pantrioSelectors';
import { setMyOrders } from './myOrdersOperations';
import { resetMyOrders } from './myOrdersSlice';

const WEEK = 'GET /api/v5/user_orders?company_id=31&start_date=2026-03-09&end_date=2026-03-15';
const orders = [{ meal_time: '2026-03-11T19:00:00Z', meal_type: 'Lunch', timezone: 'America/Los_Angeles' }];

test("a Sunday's week is loaded from the Monday before, also after a failure", async () => {
  const store = makeLegacyStore();
  serve({ [WEEK]: refusal(500) });
  await store.dispatch(setMyOrders('2026-03-15'));
  expect(selectMyOrdersModalState(store.getState())).toMatchObject({ hasFailed: true, isBusy: false });
  expect(store.getState().dashboard.APP.errors).toHaveLength(1);

  serve({ [WEEK]: orders });
  await store.dispatch(setMyOrders('2026-03-15'));
  expect(selectMyOrdersModalState(store.getState())).toMatchObject({
    hasFailed: false,
    isBusy: false,
    orders: { '2026-03-11': { Lunch: {} } },
  });
});

test.each([
  ['answer', orders],
  ['failure', refusal(500)],
])('the %s for a page that was closed changes nothing', async (_title, late) => {
  const store = makeLegacyStore();
  const before = store.getState();
  const { answer, send } = heldAnswer();
  serve({ [WEEK]: answer });
  const loading = store.dispatch(setMyOrders('2026-03-11'));
  store.dispatch(resetMyOrders());
  send(late);
  await loading;
  expect(store.getState()).toEqual(before);
});
