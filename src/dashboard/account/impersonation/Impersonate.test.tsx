import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Keyboard } from 'react-native';

import {
  clearLocalStorage,
  getCookies,
  getDataFromLocalStorage,
  getImpersonateSession,
  getUsedDashboard3,
  locationKeyOf,
  setDataInLocalStorage,
  setUsedDashboard3,
} from '@/core/session/storage';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { restartApplication } from '@/platform/restart';
import { button, press, showScreen, type } from '../testing/showScreen';
import { Impersonate } from './Impersonate';

jest.mock('@/platform/restart');

const START = 'POST /impersonate';
const search = (text: string) => `GET /users?filter%5Bemail__icontains%5D=${text}`;

const found = (...names: string[]) => ({
  data: names.map((name) => ({ attributes: { email: `${name}@acme.example`, name }, id: `id-${name}` })),
});

const COOKIE_NAMES = ['token', 'sso_session', 'mangled_id', 'is_vendor', 'ov_user'];
const annsSession = { data: { cookies: COOKIE_NAMES.map((name) => ({ name, value: 'of-ann' })) } };

const sendLate = (held: ReturnType<typeof heldAnswer>, body: object) =>
  act(async () => {
    held.send(body);
    await new Promise((resolve) => setTimeout(resolve, 20));
  });

const show = () =>
  showScreen(Impersonate, makeStore({ user: makeUser({}, { email: 'iris@orvane.example' }) }));
const box = (name: string) => screen.getByRole('checkbox', { name: `${name}@acme.example` });

async function searchFor(text: string) {
  type('Email', text);
  await waitFor(() => expect(screen.queryByLabelText('Loading')).not.toBeOnTheScreen());
}

beforeEach(clearLocalStorage);

test('somebody who is not staff gets only the header', () => {
  showScreen(Impersonate);
  expect(screen.queryByLabelText('Email')).toBeNull();
});

test('a late answer changes neither the rows nor the selection, which holds one user at most', async () => {
  const late = heldAnswer();
  serve({ [search('a')]: late.answer, [search('a%2B')]: found('ann', 'anna') });
  show();
  type('Email', 'a');
  await searchFor('a+');
  fireEvent.press(box('ann'));
  fireEvent.press(box('anna'));
  await sendLate(late, found('ada'));
  expect(screen.getByRole('checkbox', { checked: true })).toBe(box('anna'));
  fireEvent.press(box('anna'));
  expect(button('Impersonate')).toBeDisabled();
});

test('several failed searches keep the list, show a single toast and close the keyboard', async () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  serve({ [search('a')]: found('ann'), [search('an')]: noNetwork, [search('')]: refusal(500) });
  const { errors } = show();
  for (const text of ['a', 'an', '']) await searchFor(text);
  box('ann');
  expect(dismiss).toHaveBeenCalledTimes(1);
  expect(errors()).toHaveLength(1);
  for (const text of ['a', 'an']) await searchFor(text);
  expect(errors()).toHaveLength(2);
});

test('while the session is requested the selection stays, and leaving the screen cancels the impersonation', async () => {
  const session = heldAnswer();
  const sent = serve({ [search('a')]: found('ann', 'anna'), [START]: session.answer });
  show();
  await searchFor('a');
  fireEvent.press(box('ann'));
  press('Impersonate');
  fireEvent.press(box('anna'));
  expect(box('ann')).toBeChecked();

  await waitFor(() => expect(sent).toHaveLength(2));
  screen.unmount();
  await sendLate(session, annsSession);
  expect(await getCookies()).toBeNull();
  expect(restartApplication).not.toHaveBeenCalled();
});

test('a refusal stores nothing and signs nobody out; a success restarts with the other session', async () => {
  serve({ [search('a')]: found('ann'), [START]: refusal(403) });
  const { errors } = show();
  await searchFor('a');
  fireEvent.press(box('ann'));
  press('Impersonate');
  await waitFor(() => expect(errors()).toHaveLength(1));
  expect(await getImpersonateSession()).toBeNull();
  expect(restartApplication).not.toHaveBeenCalled();

  await setDataInLocalStorage(locationKeyOf('pantrio'), { id: 412 });
  await setUsedDashboard3(true);
  const sent = serve({ [START]: annsSession });
  press('Impersonate');
  press('Impersonate');
  await waitFor(() => expect(restartApplication).toHaveBeenCalled());
  expect(sent.map(({ body }) => body)).toEqual([
    { data: { attributes: { userId: 'id-ann' }, type: 'Impersonate' } },
  ]);
  expect(await getCookies()).toMatchObject({ sso_session: 'of-ann' });
  expect(await getDataFromLocalStorage(locationKeyOf('pantrio'))).toBeNull();
  expect(await getUsedDashboard3()).toBeNull();
  expect(await getImpersonateSession()).toEqual({
    email: 'ann@acme.example',
    id: 'id-ann',
    isImpersonating: true,
    isSelected: true,
    name: 'ann',
  });
});
