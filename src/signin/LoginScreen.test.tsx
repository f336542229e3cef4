import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { AuthContext, type AuthContextValue } from '@/core/session/auth';
import { logout } from '@/core/session/logout';
import { clearLocalStorage, getCookies } from '@/core/session/storage';
import { heldAnswer, noNetwork, refusal, type SentRequest, serve } from '@/dashboard/state/testing/server';
import { googleSignIn } from '@/platform/googleSignIn';
import { Login } from './LoginScreen';

jest.mock('@/platform/googleSignIn', () => ({
  googleSignIn: jest.fn(),
  googleSignOut: async () => undefined,
}));
jest.mock('@/platform/restart');
jest.mock('@/platform/push', () => ({
  endMessages: async () => undefined,
  getPushToken: async () => 'push',
  requestPushPermission: async () => 'granted',
}));

const cookies = { token: 't', sso_session: 's', mangled_id: 'm', is_vendor: 'false', ov_user: 'o' };
const ASK = 'POST /auth/login_method';
const SIGN_IN = 'POST /login';
const CHOOSE_INTERFACE = 'GET /api/v5/dashboard/uses_mobile_dashboard_3';
const page = new Response('<h1>Oops</h1>');

let answers: Record<string, unknown>;
let sent: SentRequest[];

const calls: string[] = [];
const record = (name: string) => async () => {
  calls.push(`${name} with ${(await getCookies())?.sso_session}`);
};
const auth = {
  signIn: record('signIn'),
  setIsUserOnDashboard3: record('dashboard3'),
} as AuthContextValue;

const email = () => screen.getByLabelText('Company Email');
const password = () => screen.getByLabelText('Password');
const type = (address: string) => fireEvent.changeText(email(), address);
const askForMethod = () => fireEvent(email(), 'submitEditing');

beforeEach(async () => {
  calls.length = 0;
  answers = {
    [ASK]: { login_method: 'requires_password' },
    [SIGN_IN]: { data: { cookies: Object.entries(cookies).map(([name, value]) => ({ name, value })) } },
    [CHOOSE_INTERFACE]: true,
  };
  sent = serve(answers);
  await clearLocalStorage();
  openForm();
});

const openForm = () =>
  render(
    <AuthContext value={auth}>
      <Login />
    </AuthContext>,
  );

async function signIn() {
  type('maya@fern.example');
  askForMethod();
  await screen.findByLabelText('Password');
  fireEvent.changeText(password(), 'lunch');
  fireEvent.press(screen.getByText('Sign in'));
}

test.each([
  [true, ['dashboard3 with s', 'signIn with s']],
  [false, ['signIn with s']],
])("the session is stored before the user's interface opens (V3: %s)", async (isOnV3, expected) => {
  answers[CHOOSE_INTERFACE] = isOnV3;
  await signIn();
  await waitFor(() => expect(calls).toEqual(expected));
  expect(await getCookies()).toEqual(cookies);
});

test('the space that a keyboard adds after the address is never sent', async () => {
  type('maya@fern.example ');
  askForMethod();
  fireEvent.changeText(await screen.findByLabelText('Password'), ' lunch ');
  fireEvent.press(screen.getByText('Sign in'));
  await waitFor(() => expect(sent).toHaveLength(4));
  const [method, login, , device] = sent.map(({ body }) => body);
  expect([method, login, device]).toMatchObject([
    { email: 'maya@fern.example' },
    { data: { attributes: { email: 'maya@fern.example', password: ' lunch ' } } },
    { email: 'maya@fern.example' },
  ]);
});

test('a user who was signed out because no office is open to them is told so once', async () => {
  const about = /no office is open to you/;
  screen.unmount();
  await logout('no office is open to the user');
  openForm();
  expect(await screen.findByText(about)).toBeOnTheScreen();
  screen.unmount();
  openForm();
  await act(() => clearLocalStorage());
  expect(screen.queryByText(about)).toBeNull();
});

const FAILED = 'There was an error logging in. Please try again.';
const NOT_REGISTERED = 'This account is not registered with Orvane, please register your work email account.';

test.each([
  ['an unknown account', SIGN_IN, refusal(404, { errors: [{ status: '404' }] }), NOT_REGISTERED],
  [
    'an invalid account',
    SIGN_IN,
    refusal(400, { errors: [{ status: '400', detail: 'Invalid user account.' }] }),
    NOT_REGISTERED,
  ],
  ['a wrong password', SIGN_IN, refusal(401, { errors: [{ status: '401' }] }), FAILED],
  ['a page in place of an answer', SIGN_IN, page, FAILED],
  ['half a session', SIGN_IN, { data: { cookies: [{ name: 'token', value: 't' }] } }, FAILED],
  ['no network', SIGN_IN, noNetwork, FAILED],
  ['no network for the choice of the interface', CHOOSE_INTERFACE, noNetwork, FAILED],
])('%s is reported, and the typed texts stay', async (_, request, answer, message) => {
  answers[request] = answer;
  await signIn();
  expect(await screen.findByText(message)).toBeTruthy();
  expect(email().props.value).toBe('maya@fern.example');
  expect(password().props.value).toBe('lunch');
  expect(calls).toEqual([]);
  expect(await getCookies()).toBeNull();
});

test('a failed choice of a Google account is reported, a closed chooser isn’t', async () => {
  const choose = () => act(async () => fireEvent.press(screen.getByText('Sign in with Google')));
  jest.mocked(googleSignIn).mockResolvedValueOnce(null).mockRejectedValueOnce(new Error('No Play services'));
  await choose();
  expect(screen.queryByText('Something went wrong')).toBeNull();
  await choose();
  expect(screen.getByText('Something went wrong')).toBeTruthy();
  expect(sent).toEqual([]);
});

test('if the address was changed meanwhile, the answer about the old one has no effect', async () => {
  const [first, second] = [heldAnswer(), heldAnswer()];
  answers[ASK] = first.answer;
  type('maya@fern.example');
  askForMethod();
  await waitFor(() => expect(sent).toHaveLength(1));
  type('sam@fern.example');
  answers[ASK] = second.answer;
  askForMethod();
  await waitFor(() => expect(sent).toHaveLength(2));
  await act(async () => first.send({ login_method: 'requires_password' }));
  expect(screen.queryByLabelText('Password')).toBeNull();
  type('sam@fern.exampl');
  await act(async () => second.send(noNetwork));
  expect(screen.queryByText(FAILED)).toBeNull();
});

test('a late answer about the address leaves the page of another provider open', async () => {
  const { answer, send } = heldAnswer();
  answers[ASK] = answer;
  type('maya@fern.example');
  askForMethod();
  await waitFor(() => expect(sent).toHaveLength(1));
  fireEvent.press(screen.getByText('Sign in with Microsoft'));
  await act(async () => send({ login_method: 'requires_password' }));
  expect(screen.getByLabelText('Close')).toBeTruthy();
});

test('a failed question is told, and the address stays for the next try', async () => {
  answers[ASK] = noNetwork;
  type('maya@fern.example');
  askForMethod();
  expect(await screen.findByText(FAILED)).toBeTruthy();
  expect(email().props.value).toBe('maya@fern.example');
});

test('nothing is requested for an invalid address, and a corrected one needs no pause', async () => {
  type('maya@fern');
  askForMethod();
  expect(await screen.findByText('Valid email is required.')).toBeTruthy();
  expect(sent).toEqual([]);
  type('maya@fern.example');
  expect(screen.queryByText('Valid email is required.')).toBeNull();
  fireEvent.press(screen.getByLabelText('Continue'));
  expect(await screen.findByLabelText('Password')).toBeTruthy();
});
