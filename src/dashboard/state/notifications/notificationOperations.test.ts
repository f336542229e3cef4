import { logout } from '@/core/session/logout';
import { selectAppErrors } from '../appErrorsSlice';
import { makeUser } from '../testing/makers';
import { serve } from '../testing/server';
import { makeStore } from '../testing/store';
import {
  loadNotificationTypes,
  selectNotificationTypes,
  toogleNotificationPrefrences,
} from './notificationOperations';

jest.mock('@/core/session/logout');

it.each([
  { status: 204, body: null, toasts: 0, signOuts: 0 },
  { status: 500, body: '{}', toasts: 1, signOuts: 0 },
  { status: 401, body: '<h1>Sign in</h1>', toasts: 1, signOuts: 1 },
])('the switch stays after a $status', async ({ body, signOuts, status, toasts }) => {
  jest.mocked(logout).mockClear();
  serve({
    'GET /api/v4/notification/me': { opt_out_preferences: [] },
    'GET /api/v4/notification/types': [1, 2].map((id) => ({ id, name: `type_${id}` })),
    'POST /api/v4/notification/me/opt_out_preference': new Response(body, { status }),
  });
  const store = makeStore({ user: makeUser() });
  await store.dispatch(loadNotificationTypes());
  await store.dispatch(toogleNotificationPrefrences(2, false));
  expect(selectNotificationTypes(store.getState())).toMatchObject([{ optIn: true }, { optIn: false }]);
  expect(selectAppErrors(store.getState())).toHaveLength(toasts);
  expect(logout).toHaveBeenCalledTimes(signOuts);
});
