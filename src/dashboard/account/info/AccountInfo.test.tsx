import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { makeUser, wireAccount } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { button, press, showScreen, type } from '../testing/showScreen';
import { AccountInfo } from './AccountInfo';

const ACCOUNT = 'PATCH /me';
const ANONYMITY = 'PUT /api/v4/catering/me';

const flipAnonymity = () => fireEvent.press(screen.getByRole('checkbox'));

test('saves a changed, valid name once, and keeps what is typed meanwhile', async () => {
  const account = heldAnswer();
  const sent = serve({ [ACCOUNT]: account.answer, [ANONYMITY]: { results: { anonymize_data: false } } });
  showScreen(AccountInfo);
  expect(button('Save')).toBeDisabled();
  type('Full Name', ' A ');
  screen.getByText('Name must be at least 2 non space characters.');
  expect(button('Save')).toBeDisabled();

  type('Full Name', 'Ann Ray ');
  press('Save');
  press('Save');
  expect(button('Save')).toBeBusy();
  type('Full Name', 'Ann Rayner');
  act(() => account.send(wireAccount({ name: 'Ann Ray' })));
  await waitFor(() => expect(button('Save')).toBeEnabled());
  expect(screen.getByLabelText('Full Name')).toHaveDisplayValue('Ann Rayner');
  // The setting isn't sent: another device may have changed it.
  expect(sent.map(({ body }) => body)).toEqual([
    { data: { attributes: { name: 'Ann Ray ' }, type: 'User' } },
  ]);
  type('Full Name', 'Ann Ray');
  expect(button('Save')).toBeDisabled();
});

test('after half a save the old choice can be saved again, and a new attempt hides the error', async () => {
  serve({ [ACCOUNT]: refusal(500), [ANONYMITY]: { results: { anonymize_data: true } } });
  const { errors } = showScreen(AccountInfo);
  flipAnonymity();
  type('Full Name', 'Ann Ray');
  press('Save');
  await waitFor(() => expect(errors()).toHaveLength(1));

  const sent = serve({ [ACCOUNT]: wireAccount(), [ANONYMITY]: { results: { anonymize_data: false } } });
  flipAnonymity();
  type('Full Name', 'Ann Lee');
  press('Save');
  await waitFor(() => expect(button('Save')).not.toBeBusy());
  expect(sent[0]?.body).toEqual({ anonymize_data: false });
  expect(button('Save')).toBeDisabled();
  expect(errors()).toEqual([]);
});

test('a password needs its confirmation, stays after a failure and is emptied after a success', async () => {
  serve({ [ACCOUNT]: refusal(500) });
  const { errors } = showScreen(AccountInfo);
  type('New Password', 'lunch');
  screen.getByHintText(/^Password must contain/);
  type('New Password', 'lunch#123');
  type('Confirm New Password', 'lunch#12');
  screen.getByText('The passwords do not match.');
  expect(button('Reset Password')).toBeDisabled();
  type('New Password', 'lunch#12');
  expect(screen.queryByText('The passwords do not match.')).toBeNull();
  press('Reset Password');
  await waitFor(() => expect(button('Reset Password')).toBeEnabled());
  expect(errors()).toHaveLength(1);

  const sent = serve({ [ACCOUNT]: wireAccount() });
  press('Reset Password');
  await waitFor(() => expect(screen.getByLabelText('New Password')).toHaveDisplayValue(''));
  expect(sent[0]?.body).toEqual({ data: { attributes: { password: 'lunch#12' }, type: 'User' } });
  expect(screen.queryByHintText(/^Password/)).toBeNull();
});

test('the company manages the name and the password of somebody with single sign-on', async () => {
  showScreen(AccountInfo, makeStore({ user: makeUser({}, { isManagedUser: true, isSsoUser: true }) }));
  expect(screen.getByLabelText('Full Name')).toBeDisabled();
  expect(screen.queryByText('Change Password')).toBeNull();
  const sent = serve({ [ANONYMITY]: { results: { anonymize_data: true } } });
  flipAnonymity();
  press('Save');
  await waitFor(() => expect(button('Save')).toBeDisabled());
  // Nor is the name sent, which may have been changed since.
  expect(sent.map(({ request }) => request)).toEqual([ANONYMITY]);
});
