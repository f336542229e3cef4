import { makeLocation } from '../testing/dishes';
import { makeUser } from '../testing/makers';
import { refusal, serve } from '../testing/server';
import { makeStore } from '../testing/store';
import {
  getInviteColleagueState,
  loadInviteColleagueEmailTemplates,
  sendInviteEmail,
  showInviteColleagueModal,
  validateMessage,
} from './inviteColleagueSlice';

const TEMPLATES = 'GET /api/v4/invite_colleague/templates';
const REGISTER = 'POST /api/v4/invite_colleague/register';
const invitation = { companyId: 3, message: 'Join us', recipient: 'bob@acme.example' };
const withoutService = makeLocation({ isCateringLocation: false, isPantrioLocation: false });

function start(assignedLocations = [makeLocation()]) {
  const store = makeStore({ user: makeUser({ assignedLocations }) });
  return {
    store,
    errors: () => store.getState().dashboard.APP.errors,
    invite: () => getInviteColleagueState(store.getState()),
  };
}

test('the template is asked for once, and only where the first location has a service', async () => {
  const sent = serve({ [TEMPLATES]: { results: { invite_to_register: 'Join us' } } });
  const { invite, store } = start();
  await store.dispatch(loadInviteColleagueEmailTemplates());
  await store.dispatch(loadInviteColleagueEmailTemplates());
  await start([withoutService, makeLocation()]).store.dispatch(loadInviteColleagueEmailTemplates());
  expect(invite().emailTemplates).toEqual({ inviteToRegister: 'Join us' });
  expect(sent).toHaveLength(1);
});

test('a template that keeps failing to load shows a toast', async () => {
  jest.useFakeTimers();
  serve({ [TEMPLATES]: refusal(500) });
  const { errors, store } = start();
  const loading = store.dispatch(loadInviteColleagueEmailTemplates());
  await jest.advanceTimersByTimeAsync(3_000);
  jest.useRealTimers();
  await loading;
  expect(errors()).toMatchObject([{ name: 'get invite colleague templates' }]);
});

test('a sent invitation closes the modal and shows the toast', async () => {
  const sent = serve({ [REGISTER]: {} });
  const { invite, store } = start();
  store.dispatch(showInviteColleagueModal());
  await store.dispatch(sendInviteEmail(invitation));
  expect(sent[0]!.body).toEqual({ company_id: 3, message: 'Join us', recipient: 'bob@acme.example' });
  expect(invite()).toMatchObject({ busy: false, isSendSuccessToastVisible: true, isVisible: false });
});

test.each([
  ['for its address', refusal(400, { results: { code: 'invalid_recipient' } }), 'invalid_recipient', 0],
  ['without a reason', refusal(400), null, 1],
  ['by an outage', refusal(500), null, 1],
])('an invitation refused %s leaves the modal open', async (_, answer, sendEmailErrorCode, errorCount) => {
  serve({ [REGISTER]: answer });
  const { errors, invite, store } = start();
  store.dispatch(showInviteColleagueModal());
  await store.dispatch(sendInviteEmail(invitation));
  expect(invite()).toMatchObject({
    busy: false,
    isSendSuccessToastVisible: false,
    isVisible: true,
    sendEmailErrorCode,
  });
  expect(errors()).toHaveLength(errorCount);
});

test.each([
  [' \n ', false],
  [' a ', true],
])('the message %j is valid: %s', (message, valid) => {
  expect(validateMessage({ message }).valid).toBe(valid);
});
