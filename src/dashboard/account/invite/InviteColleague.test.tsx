import { act, screen, waitFor } from '@testing-library/react-native';

import { setIsSendSuccessToastVisible } from '@/dashboard/state/invitations/inviteColleagueSlice';
import { makeCompany, makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { button, press, showScreen, type } from '../testing/showScreen';
import { InviteColleague } from './InviteColleague';

const REGISTER = 'POST /api/v4/invite_colleague/register';
const ADDRESS = "Colleague's Work Email";
const SEND = 'Send registration invite';
const SENT = 'The invitation has been sent successfully.';
const REGISTERED = 'This user is already registered';

const refused = (code: string) => refusal(400, { results: { code } });
const answered = () => waitFor(() => expect(button(SEND)).not.toBeBusy());

function fillIn(address = 'bob@acme.example') {
  type(ADDRESS, address);
  type('Message', 'Join us');
}

afterEach(() => jest.useRealTimers());

test('sends the invitation once, confirms it for a moment, and shows no toast of an earlier visit', async () => {
  jest.useFakeTimers();
  const sent = serve({ [REGISTER]: {} });
  const store = makeStore({ user: makeUser() });
  store.dispatch(setIsSendSuccessToastVisible(true));
  showScreen(InviteColleague, store);
  expect(screen.queryByText(/cannot be empty|successfully/)).toBeNull();
  type(ADDRESS, 'bob@acme.example');
  expect(button(SEND)).toBeDisabled();

  fillIn(' bob@acme.example');
  press(SEND);
  press(SEND);
  await screen.findByText(SENT);
  press(SEND);
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(screen.queryByText(SENT)).toBeNull();
  expect(button(SEND)).toBeEnabled();
  expect(sent.map(({ body }) => body)).toEqual([
    { company_id: 3, message: 'Join us', recipient: ' bob@acme.example' },
  ]);
});

test('a refused address is an error only for the company that refused it', async () => {
  serve({ [REGISTER]: refused('invalid_recipient') });
  const companies = [
    makeCompany(),
    makeCompany({ companyId: 4, name: 'Labs' }),
    makeCompany({ allowEmployeeInvites: false, companyId: 5, name: 'Closed' }),
  ];
  showScreen(InviteColleague, makeStore({ user: makeUser({ companies }) }));
  fillIn();
  expect(button(SEND)).toBeDisabled();
  expect(screen.queryByText(/^Must be/)).toBeNull();
  press('Select Company');
  expect(screen.queryByText('Closed')).toBeNull();
  press('Acme');
  press(SEND);
  await screen.findByText(REGISTERED);
  expect(button(SEND)).toBeDisabled();

  press('Acme');
  press('Labs');
  expect(screen.queryByText(REGISTERED)).toBeNull();
  expect(button(SEND)).toBeEnabled();
});

test('a late refusal does not count for the address that was typed since', async () => {
  const first = heldAnswer();
  serve({ [REGISTER]: first.answer });
  showScreen(InviteColleague);
  fillIn();
  press(SEND);
  type(ADDRESS, 'eve@acme.example');
  act(() => first.send(refused('invalid_recipient')));
  await answered();
  expect(button(SEND)).toBeEnabled();
  press(SEND);
  expect(screen.queryByText(REGISTERED)).toBeNull();
  await answered();
});

test('a refusal that the form cannot explain raises the error toast', async () => {
  serve({ [REGISTER]: refused('too_many_invitations') });
  const { errors } = showScreen(InviteColleague);
  fillIn();
  press(SEND);
  await answered();
  expect(errors()).toHaveLength(1);
  expect(button(SEND)).toBeEnabled();
});
