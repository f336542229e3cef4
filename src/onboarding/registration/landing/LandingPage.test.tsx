/*
 * Renders the landing page against a fake server and checks where an invitation link leads: the
 * data handed to account creation, a change of link, failed loads with a retry, and the support
 * mail. Each test starts from the working answers that `beforeEach` sets, and changes entries of
 * that shared record before it renders or loads again.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';

import { heldAnswer, noNetwork, refusal, type SentRequest, serve } from '@/dashboard/state/testing/server';
import { LandingPage } from './LandingPage';
import type { LandingPageProps } from './useLandingPageState';

const LOCATIONS = 'GET /cateringsurvey/company_locations/?mg=';
const COMPANY = 'GET /cateringsurvey/api/company/?mg=';
const LOGIN_METHOD = 'POST /auth/login_method';
const harbor = { company_id: 31, id: 412, name: 'Harbor Street' };
const navigate = jest.fn();

let answers: Record<string, unknown>;
let sent: SentRequest[];

/**
 * The address contains the id, so a test can tell from the result which link was used.
 */
function page(id: string) {
  const params = { encodedEmail: btoa(`jo@${id}.example`), id };
  const props = { navigation: { navigate }, route: { params } } as unknown as LandingPageProps;
  return <LandingPage {...props} />;
}

const button = () =>
  screen.getByRole('button', { includeHiddenElements: true, name: 'Complete registration' });

async function goOn() {
  await waitFor(() => expect(button()).toBeEnabled());
  // The button is enabled as soon as the invitation has arrived. That doesn't prove that the
  // overlay has left, so this is awaited separately.
  await waitFor(() =>
    expect(screen.queryByTestId('overlay-backdrop', { includeHiddenElements: true })).not.toBeOnTheScreen(),
  );
  fireEvent.press(button());
}

beforeEach(() => {
  // Tests change this object after `serve` has received it, and rely on the next request finding
  // the changed entry.
  answers = {
    [`${LOCATIONS}fern`]: [harbor],
    [`${COMPANY}fern`]: [{ use_restricted_view: true }],
    [LOGIN_METHOD]: { login_method: 'requires_password' },
  };
  sent = serve(answers);
});

test('waits for the login method, also when the lookup before it was refused', async () => {
  const method = heldAnswer();
  Object.assign(answers, { [`${COMPANY}fern`]: refusal(404), [LOGIN_METHOD]: method.answer });
  render(page('fern'));
  // All three requests are out, and the last is still held. The button must stay disabled although
  // the company lookup before it has already ended with a 404.
  await waitFor(() => expect(sent).toHaveLength(3));
  expect(button()).toBeDisabled();

  method.send({ login_method: 'sso_redirect', sso_redirect_url: 'https://sso.example' });
  await goOn();
  // The refused company lookup leaves `isRestrictedView` undefined, which this matcher treats like
  // a missing key.
  expect(navigate).toHaveBeenCalledWith('CreateAccount', {
    email: 'jo@fern.example',
    locations: [{ ...harbor, label: 'Harbor Street' }],
    loginMethod: { loginMethod: 'sso_redirect', ssoRedirectUrl: 'https://sso.example' },
  });
});

test('another link shows its own invitation', async () => {
  answers[`${LOCATIONS}moss`] = [{ company_id: 33, id: 444, name: 'Orchard Terrace' }];
  render(page('moss'));
  await waitFor(() => expect(button()).toBeEnabled());
  // The mounted screen gets new params. Without a new key it would keep the offices of "moss" and
  // pass them on with the address of "fern".
  screen.rerender(page('fern'));
  await goOn();
  expect(navigate.mock.lastCall?.[1]).toMatchObject({ email: 'jo@fern.example', locations: [harbor] });
});

// An empty list of offices fails although its request succeeds. The 503, 500 and 429 must not pass
// for "no such record", as the 404 above does.
test.each([
  ['offices', `${LOCATIONS}fern`, noNetwork],
  ['offices of an unknown company', `${LOCATIONS}fern`, []],
  ['company', `${COMPANY}fern`, refusal(503)],
  ['login method', LOGIN_METHOD, refusal(500)],
  ['login method of a busy service', LOGIN_METHOD, refusal(429)],
])('says so when the %s can’t be loaded, and loads again', async (_, request, failure) => {
  const answer = answers[request];
  answers[request] = failure;
  render(page('fern'));
  await screen.findByText('Something went wrong. Try again later.');
  expect(button()).toBeDisabled();
  answers[request] = answer;
  fireEvent.press(screen.getByText('Refresh'));
  await goOn();
  expect(screen.queryByText('Refresh')).toBeNull();
});

test('begins a mail at an address without a blank, which iOS 16 would refuse', () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  render(page('fern'));
  fireEvent.press(screen.getByText(/contact us/));
  expect(openURL).toHaveBeenCalledWith('mailto:support@orvane.example');
});
