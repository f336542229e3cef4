import { fireEvent, render, screen } from '@testing-library/react-native';

import { navigate } from '@/core/navigation/navigation';
import { noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { ForgotPassword } from './ForgotPasswordScreen';

jest.mock('@/core/navigation/navigation', () => ({
  ...jest.requireActual('@/core/navigation/navigation'),
  navigate: jest.fn(),
}));

const SENT = 'Please check your email for a link to reset password';
const FAILED = 'Something went wrong';
const page = (status: number) =>
  new Response('<h1>Sign in to this network</h1>', { headers: { 'Content-Type': 'text/html' }, status });

test.each([
  ['an accepted address', {}, SENT, 1],
  // Otherwise the screen would tell who has an account.
  ['an unknown address', refusal(404), SENT, 1],
  ['too many requests', refusal(429), FAILED, 0],
  ['a proxy’s own page', page(200), FAILED, 0],
  ['a proxy’s refusal', page(403), FAILED, 0],
  ['a broken service', refusal(502), FAILED, 0],
  ['no network', noNetwork, FAILED, 0],
])('after %s the dialog says what happened and leads on', async (_, answer, message, departures) => {
  const sent = serve({ 'POST /forgot_password': answer });
  render(<ForgotPassword />);
  fireEvent.changeText(screen.getByLabelText('Company Email'), 'maya@fern.example ');
  fireEvent.press(screen.getByText('Reset password'));
  expect(await screen.findByText(message)).toBeTruthy();
  expect(sent[0]?.body).toMatchObject({ data: { attributes: { email: 'maya@fern.example' } } });
  fireEvent.press(screen.getByLabelText('Close'));
  expect(navigate).toHaveBeenCalledTimes(departures);
  expect(screen.getByLabelText('Company Email').props.value).toBe('maya@fern.example ');
});
