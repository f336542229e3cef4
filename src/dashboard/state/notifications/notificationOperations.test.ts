import { resetState } from '@/core/resetState';
import { logout } from '@/core/session/logout';
import { selectAppErrors } from '../appErrorsSlice';
import { makeUser } from '../testing/makers';
import { heldAnswer, refusal, serve } from '../testing/server';
import { makeStore } from '../testing/store';
import {
  loadNotificationTypes,
  selectNotificationTypes,
  toogleNotificationPrefrences,
} from './notificationOperations';

jest.mock('@/core/session/logout');

const TYPES = 'GET /api/v4/notification/types';
const OPT_OUTS = 'GET /api/v4/notification/me';
const SAVE = 'POST /api/v4/notification/me/opt_out_preference';

const types = [1, 2].map((id) => ({ id, name: `type_${id}` }));
const optOuts = (...ids: number[]) => ({ opt_out_preferences: ids.map((id) => ({ id })) });
const aMoment = () => new Promise((resolve) => setTimeout(resolve, 20));

/** Both types are loaded and on; then the server answers as given. */
async function open(answers: Record<string, unknown>) {
  const store = makeStore({ user: makeUser() });
  const { dispatch } = store;
  serve({ [TYPES]: types, [OPT_OUTS]: optOuts() });
  await dispatch(loadNotificationTypes());
  return {
    dispatch,
    sent: serve({ [TYPES]: types, [SAVE]: {}, ...answers }),
    switches: () => selectNotificationTypes(store.getState()).map(({ optIn }) => optIn),
    toastCount: () => selectAppErrors(store.getState()).length,
  };
}

it('keeps a type that was switched during a load, and takes the others from its answer', async () => {
  const late = heldAnswer();
  const { dispatch, switches } = await open({ [OPT_OUTS]: late.answer });
  const load = dispatch(loadNotificationTypes());
  await dispatch(toogleNotificationPrefrences(1, false));
  await dispatch(toogleNotificationPrefrences(1, true));
  late.send(optOuts(1, 2));
  await load;
  expect(switches()).toEqual([true, false]);
});

it('sends a type’s choices one after another, even after a refusal, and a load after them', async () => {
  const slow = heldAnswer();
  const answers = [slow.answer];
  const { dispatch, sent } = await open({ [SAVE]: () => answers.shift() ?? {}, [OPT_OUTS]: optOuts(2) });
  void dispatch(toogleNotificationPrefrences(1, false));
  void dispatch(toogleNotificationPrefrences(1, true));
  void dispatch(toogleNotificationPrefrences(2, false));
  const load = dispatch(loadNotificationTypes());
  await aMoment();
  expect(sent).toHaveLength(2);
  slow.send(refusal(500));
  await load;
  expect(sent.map(({ body, request }) => body ?? request)).toEqual([
    { notification_type_id: 1, opt_in: false },
    { notification_type_id: 2, opt_in: false },
    { notification_type_id: 1, opt_in: true },
    TYPES,
    OPT_OUTS,
  ]);
});

it('drops a waiting choice at a sign-out', async () => {
  const slow = heldAnswer();
  const { dispatch, sent } = await open({ [SAVE]: slow.answer });
  void dispatch(toogleNotificationPrefrences(1, false));
  const waiting = dispatch(toogleNotificationPrefrences(1, true));
  await aMoment();
  dispatch(resetState());
  slow.send({});
  await waiting;
  expect(sent).toHaveLength(1);
});

it.each([
  { status: 204, body: null, toasts: 0, signOuts: 0 },
  { status: 500, body: '{}', toasts: 1, signOuts: 0 },
  { status: 401, body: '<h1>Sign in</h1>', toasts: 1, signOuts: 1 },
])('the switch stays after a $status', async ({ body, signOuts, status, toasts }) => {
  jest.mocked(logout).mockClear();
  const { dispatch, switches, toastCount } = await open({ [SAVE]: new Response(body, { status }) });
  await dispatch(toogleNotificationPrefrences(2, false));
  expect([switches(), toastCount()]).toEqual([[true, false], toasts]);
  expect(logout).toHaveBeenCalledTimes(signOuts);
});
