import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import type { CreateAccountParams } from '@/core/navigation/navigation';
import { AuthContext, type AuthContextValue } from '@/core/session/auth';
import { clearLocalStorage, getCookies, getNavigateToSurvey } from '@/core/session/storage';
import { PASSWORD_RULE } from '@/core/values/validators';
import { noNetwork, refusal, type SentRequest, serve } from '@/dashboard/state/testing/server';
import { googleSignIn } from '@/platform/googleSignIn';
import { CreateAccount } from './CreateAccount';

jest.mock('@/platform/googleSignIn', () => ({ googleSignIn: jest.fn() }));
const mockTrack = jest.fn();
jest.mock('@/signin/useTrack', () => ({ useTrack: () => mockTrack }));
// The random texts differ from each other, and end in a space.
let mockDrawn = 0;
jest.mock('@/core/values/randomText', () => ({ getRandomString: () => `drawn ${(mockDrawn += 1)} ` }));

const REGISTER = 'POST /users';
const SIGN_IN = 'POST /login';
const HAS_DASHBOARD_3 = 'GET /api/v5/dashboard/uses_mobile_dashboard_3';
const PASSWORD = 'curry&rice1';
const email = 'jo@fern.example';
const cookies = { token: 't', sso_session: 's', mangled_id: 'm', is_vendor: 'false', ov_user: 'o' };
const harbor = { company_id: 31, id: 412, label: 'Harbor Street', name: 'Harbor Street' };

let answers: Record<string, unknown>;
let sent: SentRequest[];
/** What was stored at the moment of the sign-in. */
let signedIn: unknown;
const REGISTERED = [['create_account_user_registered']];

const setIsUserOnDashboard3 = jest.fn();
const signIn = async () => {
  const isOnDashboard3 = setIsUserOnDashboard3.mock.calls.length > 0;
  signedIn = { cookies: await getCookies(), isOnDashboard3, navigateToSurvey: await getNavigateToSurvey() };
};

const open = (params: CreateAccountParams = {}) =>
  render(
    <AuthContext value={{ setIsUserOnDashboard3, signIn } as unknown as AuthContextValue}>
      <CreateAccount
        navigation={{ goBack: jest.fn() }}
        route={{ params: { email, locations: [harbor], ...params } }}
      />
    </AuthContext>,
  );

const next = () => screen.getByRole('button', { name: 'Next' });
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const attributesSent = () =>
  sent
    .filter(({ request }) => request !== HAS_DASHBOARD_3)
    .map(({ body }) => (body as { data: { attributes: object } }).data.attributes);

function fillIn(password = PASSWORD, confirmation = password) {
  type('Full Name', 'Jo March');
  type('Password', password);
  type('Confirm Password', confirmation);
}

function chooseAtGoogle(address: string) {
  jest.mocked(googleSignIn).mockResolvedValue({ email: address, idToken: 'token', name: 'Josephine March' });
  fireEvent.press(screen.getByText('Sign in with Google'));
}

beforeEach(async () => {
  mockDrawn = 0;
  signedIn = undefined;
  answers = {
    [HAS_DASHBOARD_3]: false,
    [REGISTER]: {},
    [SIGN_IN]: { data: { cookies: Object.entries(cookies).map(([name, value]) => ({ name, value })) } },
  };
  sent = serve(answers);
  await clearLocalStorage();
});

test.each([
  [undefined, true, true, true],
  [true, null, false, false],
  [undefined, true, noNetwork, false],
])(
  'with a password (restricted view: %s), everything is stored before the sign-in',
  async (isRestrictedView, navigateToSurvey, check, isOnDashboard3) => {
    answers[HAS_DASHBOARD_3] = check;
    open({ isRestrictedView });
    fillIn();
    fireEvent.press(next());
    await waitFor(() => expect(signedIn).toEqual({ cookies, isOnDashboard3, navigateToSurvey }));
    expect(attributesSent()).toMatchObject([
      { email, name: 'Jo March', password: PASSWORD },
      { email, password: PASSWORD, remember: true },
    ]);
  },
);

test.each([
  ['a registration', REGISTER],
  ['the sign-in after it', SIGN_IN],
])('the profile builder stays due when %s gets no answer', async (_, request) => {
  answers[request] = noNetwork;
  open();
  fillIn();
  fireEvent.press(next());
  await waitFor(async () => expect(await getNavigateToSurvey()).toBe(true));
  await waitFor(() => expect(next()).toBeEnabled());
  expect(signedIn).toBeUndefined();
});

test("whoever closes the company's page opens it again with “Next”, and is registered once", async () => {
  open({ loginMethod: { loginMethod: 'sso_redirect', ssoRedirectUrl: 'https://sso.example' } });
  type('Full Name', 'Jo March');
  for (let visit = 0; visit < 2; visit += 1) {
    fireEvent.press(next());
    await screen.findByLabelText('Single sign-on');
    fireEvent.press(screen.getByRole('button', { name: 'Close' }));
    await waitFor(() => expect(screen.queryByLabelText('Single sign-on')).toBeNull());
  }
  expect(sent.map(({ request }) => request)).toEqual([REGISTER]);
  // The account exists, so its name and office can't be changed here any more.
  expect(screen.queryByLabelText('Full Name')).toBeNull();
  expect(screen.queryByRole('button', { name: /^Office Location/ })).toBeNull();
});

test('with Google, one account is created and signs in with the same generated password', async () => {
  open();
  chooseAtGoogle('JO@fern.example');
  chooseAtGoogle('JO@fern.example');
  await waitFor(() => expect(signedIn).toBeDefined());
  expect(attributesSent()).toMatchObject([
    { email, name: 'Josephine March', password: 'drawn 1 ' },
    { email, password: 'drawn 1 ' },
  ]);
});

test('another Google account registers nothing', async () => {
  open();
  type('Full Name', 'Jo March');
  chooseAtGoogle('amy@fern.example');
  await screen.findByText(`You must sign in with ${email}, or request an invitation to this email address.`);
  expect(screen.getByLabelText('Full Name')).toHaveDisplayValue('');
  expect(sent).toEqual([]);
});

test('a failed choice of a Google account is reported', async () => {
  open();
  jest.mocked(googleSignIn).mockRejectedValueOnce(new Error('No Play services'));
  fireEvent.press(screen.getByText('Sign in with Google'));
  await screen.findByText('Something went wrong. Try again later.');
});

test('among several offices one must be chosen', () => {
  open({ googleSso: true, locations: [harbor, { ...harbor, id: 418 }], name: 'Jo March' });
  expect(screen.queryByLabelText('Password')).toBeNull();
  expect(screen.getByRole('button', { name: 'Office Location' })).toBeVisible();
  expect(next()).toBeDisabled();
});

test('a weak password isn’t sent, even if its field never lost the focus', async () => {
  open();
  fillIn('curry');
  await act(async () => fireEvent.press(next()));
  screen.getByHintText(PASSWORD_RULE);
  expect(sent).toEqual([]);
});

test('a name of spaces isn’t sent through the Google button either', async () => {
  open();
  type('Full Name', '  ');
  await act(async () => chooseAtGoogle(email));
  expect(screen.getByText('Name must be at least 2 non space characters.')).toBeVisible();
  expect(sent).toEqual([]);
});

test('correcting the first password also ends a mismatch', () => {
  open();
  fillIn(`${PASSWORD}x`, PASSWORD);
  fireEvent(screen.getByLabelText('Confirm Password'), 'blur');
  expect(screen.getByText('The passwords do not match.')).toBeVisible();
  type('Password', PASSWORD);
  expect(screen.queryByText('The passwords do not match.')).toBeNull();
  expect(next()).toBeEnabled();
});

test('a refused registration clears only the passwords, and a failed sign-in clears nothing', async () => {
  answers[REGISTER] = refusal(400, { errors: [{ detail: 'A user with this email already exists.' }] });
  open();
  fillIn();
  fireEvent.press(next());
  await screen.findByText('Login here.');
  fireEvent.press(screen.getByLabelText('Close'));
  expect(await screen.findByLabelText('Full Name')).toHaveDisplayValue('Jo March');
  expect(screen.getByLabelText('Password')).toHaveDisplayValue('');

  Object.assign(answers, { [REGISTER]: {}, [SIGN_IN]: noNetwork });
  fillIn();
  fireEvent.press(next());
  await screen.findByText('Something went wrong. Try again later.');
  expect(screen.queryByText('Login here.')).toBeNull();
  expect(signedIn).toBeUndefined();
  expect(mockTrack.mock.calls).toEqual(REGISTERED);
  expect(screen.getByLabelText('Password')).toHaveDisplayValue(PASSWORD);
});
