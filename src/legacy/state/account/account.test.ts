import type { CardToken } from '@/dashboard/state/billing/billingApi';
import { heldAnswer, noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { makeLegacyStore, makeLocation } from '../testing/makeLegacyStore';
import {
  deletePaymentMethod,
  loadPaymentMethod,
  savePaymentMethod,
  setupMyAccountPage,
} from './cardOperations';
import {
  getInviteColleagueState,
  loadInviteColleagueEmailTemplates,
  sendInviteEmail,
} from './inviteColleague';
import { selectMyAccountState } from './myAccountSlice';
import { loadNotificationTypes, toogleNotificationPrefrences } from './notificationOperations';

describe('the card', () => {
  const PATH = '/api/v4/pantrio/me/payment_method';
  const stripeToken: CardToken = {
    id: 'tok_1',
    currency: 'USD',
    card: { id: 'card_1', type: 'Visa', country: 'US', exp_month: 4, exp_year: 2030, last4: '4242' },
  };

  test("isn't requested without Pantrio", async () => {
    const sent = serve({});
    const locations = [makeLocation(61, 'Willow Court', { is_pantrio_location: false })];
    await makeLegacyStore({ locations, product: 'catering' }).dispatch(setupMyAccountPage());
    expect(sent).toEqual([]);
  });

  test.each([
    ['no card', refusal(404)],
    ['a failure', refusal(500)],
  ])('a saved one outlasts an older load that answers with %s', async (_, late) => {
    const load = heldAnswer();
    serve({ [`GET ${PATH}`]: load.answer, [`POST ${PATH}`]: { id: 2 } });
    const store = makeLegacyStore();
    const loading = store.dispatch(loadPaymentMethod());
    await store.dispatch(savePaymentMethod({ stripeToken }));
    load.send(late);
    await loading;
    expect(selectMyAccountState(store.getState())).toMatchObject({
      hasCardLoadFailed: false,
      paymentMethod: { id: 2 },
    });
  });

  test.each([
    [refusal(400, { stripe_code: 'expired_card' }), 'expired_card'],
    [new Response('<h1>Oops</h1>', { status: 400 }), 'unknown'],
  ])('a failed save shows its code (%#)', async (answer, error) => {
    serve({ [`POST ${PATH}`]: answer });
    const store = makeLegacyStore();
    expect(await store.dispatch(savePaymentMethod({ stripeToken }))).toBe(false);
    expect(selectMyAccountState(store.getState())).toMatchObject({
      paymentMethod: null,
      paymentMethodSavedNotification: { error, success: false, visible: true },
    });
  });

  test('after a lost answer, is reported neither as wrong nor as impossible to delete', async () => {
    serve({ [`GET ${PATH}`]: { id: 2 }, [`POST ${PATH}`]: noNetwork, [`DELETE ${PATH}/2`]: noNetwork });
    const store = makeLegacyStore();
    await store.dispatch(loadPaymentMethod());
    await store.dispatch(savePaymentMethod({ stripeToken }));
    await store.dispatch(deletePaymentMethod());
    expect(selectMyAccountState(store.getState())).toMatchObject({
      deletePaymentMethod: { busy: false, error: false },
      paymentMethodSavedNotification: { success: false, visible: false },
    });
  });
});

describe('notification switches', () => {
  const SAVE = 'POST /api/v4/notification/me/opt_out_preference';
  const CHOICES = 'GET /api/v4/notification/me';

  async function loadTwoTypes() {
    const answers: Record<string, unknown> = {
      'GET /api/v4/notification/types': [
        { id: 1, name: 'meal_delivery' },
        { id: 2, name: 'menu_changes' },
      ],
      [CHOICES]: { opt_out_preferences: [] },
    };
    serve(answers);
    const store = makeLegacyStore();
    await store.dispatch(loadNotificationTypes());
    const account = () => selectMyAccountState(store.getState());
    return {
      account,
      answers,
      positions: () => account().notificationTypes.map(({ optIn }) => optIn),
      store,
    };
  }

  test.each([
    ['saved', {}, false, []],
    ['refused', refusal(500), true, [1]],
    // The user gets the general notice about a lost answer, and the switches load again.
    ['lost', refusal(504), false, []],
  ])('one that is %s', async (_, answer, optIn, refused) => {
    const { account, answers, positions, store } = await loadTwoTypes();
    answers[SAVE] = answer;
    await store.dispatch(toogleNotificationPrefrences(1, false));
    expect(positions()).toEqual([optIn, true]);
    expect(account().refusedSwitches).toEqual(refused);
  });
});

describe('an invitation', () => {
  const SEND = 'POST /api/v4/invite_colleague/register';

  test('has its template loaded once, and again after a failure', async () => {
    jest.useFakeTimers();
    const answers = [refusal(500), { results: { invite_to_register: 'Join me' } }];
    const sent = serve({ 'GET /api/v4/invite_colleague/templates': () => answers.shift() });
    const store = makeLegacyStore();
    const loading = store.dispatch(loadInviteColleagueEmailTemplates());
    await jest.advanceTimersByTimeAsync(3_000);
    jest.useRealTimers();
    await loading;
    await store.dispatch(loadInviteColleagueEmailTemplates());
    expect(sent).toHaveLength(2);
    expect(getInviteColleagueState(store.getState()).emailTemplates).toEqual({ inviteToRegister: 'Join me' });
  });

  test.each([
    ['sent', {}, 'sent', null],
    [
      'refused with a known code',
      refusal(400, { results: { code: 'invalid_recipient' } }),
      null,
      'invalid_recipient',
    ],
    ['refused with another code', refusal(400, { results: { code: 'too_many' } }), 'failed', null],
    ['lost', noNetwork, null, null],
  ])('that is %s', async (_, answer, outcome, sendEmailErrorCode) => {
    const sent = serve({ [SEND]: answer });
    const store = makeLegacyStore();
    const invitation = { message: 'Join me', recipient: ' noor@fernhill.example' };
    expect(await store.dispatch(sendInviteEmail(invitation))).toBe(outcome);
    expect(sent[0]?.body).toEqual(invitation);
    expect(getInviteColleagueState(store.getState())).toMatchObject({
      busy: false,
      isSendSuccessToastVisible: outcome === 'sent',
      sendEmailErrorCode,
    });
  });
});
