import { logout } from '@/core/session/logout';
import { selectAppErrors } from '../appErrorsSlice';
import { makeUser } from '../testing/makers';
import { heldAnswer, serve } from '../testing/server';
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

it('a type that is switched while the list loads again stays as it was switched', async () => {
  const [choices, save] = [heldAnswer(), heldAnswer()];
  const answers: Record<string, unknown> = {
    'GET /api/v4/notification/me': { opt_out_preferences: [] },
    'GET /api/v4/notification/types': [{ id: 1, name: 'type_1' }],
    'POST /api/v4/notification/me/opt_out_preference': save.answer,
  };
  const sent = serve(answers);
  const store = makeStore({ user: makeUser() });
  await store.dispatch(loadNotificationTypes());
  answers['GET /api/v4/notification/me'] = choices.answer;
  const loading = store.dispatch(loadNotificationTypes());
  while (sent.length < 4) await new Promise(setImmediate);
  const saving = store.dispatch(toogleNotificationPrefrences(1, false));
  answers['GET /api/v4/notification/me'] = { opt_out_preferences: [{ id: 1 }] };
  choices.send({ opt_out_preferences: [] });
  save.send({});
  await Promise.all([loading, saving]);
  expect(selectNotificationTypes(store.getState())).toMatchObject([{ optIn: false }]);
});
