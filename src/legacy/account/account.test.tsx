/*
 * Tests the legacy account screens against a fake server, with a real store, fake timers and a
 * mocked navigation. Each test first tells the server what to answer, then renders a page, acts on
 * it through labels and button names, and checks the texts on the screen or the list of requests
 * sent. Time moves only when a test calls the wait helper, so each action needs a wait before its
 * result can be checked.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { RefreshControl } from 'react-native';
import { Provider } from 'react-redux';

import { PASSWORD_RULE } from '@/core/values/validators';
import { setIsSendSuccessToastVisible } from '@/dashboard/state/invitations/inviteColleagueSlice';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { markOutdated } from '@/platform/absence';
import { selectUnsaidError } from '../state/app/appErrors';
import { makeLegacyStore } from '../state/testing/makeLegacyStore';
import { Impersonate } from './impersonation/Impersonate';
import { InviteColleague } from './invite/InviteColleague';
import { MyAccount } from './MyAccount';
import { ResetPassword } from './password/ResetPassword';

/**
 * Jest lifts the mock factory below above these declarations and allows it to use outer variables
 * only if their names start with "mock". They are read inside functions, so a test can still
 * change them before it renders.
 */
let mockIsFocused = true;
const mockRoute = { key: 'this', name: 'MyAccount', params: { mealId: 7 } };
let mockRoutes: object[];
/**
 * Going back also takes the focus away, as it would on a real stack, so code that asks for the
 * focus first doesn't go back twice.
 */
const mockGoBack = jest.fn(() => (mockIsFocused = false));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
  useNavigation: () => ({ goBack: mockGoBack, isFocused: () => mockIsFocused }),
  useNavigationState: (select: (state: object) => unknown) => select({ routes: mockRoutes }),
  useRoute: () => mockRoute,
}));
// The web version of the card field has inputs with labels, which fillCard can type into.
jest.mock('@/platform/cardPayment', () => jest.requireActual('@/platform/cardPayment.web'));

beforeEach(() => {
  jest.useFakeTimers();
  mockIsFocused = true;
  mockRoutes = [mockRoute];
});

const CARD = '/api/v4/pantrio/me/payment_method';
const VISA = { id: 2, brand: 'Visa', obscured_number: '4242', exp_month: '4', exp_year: '2060' };
const FAILURE = 'Something went wrong try again later';

/**
 * Moves the fake clock inside act, so that promises settle and React renders before the next
 * check.
 */
const wait = (ms = 300) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * Takes the first match. While the card form is open, "Save" is therefore the form's button,
 * because the form stands above the personal details, which have a "Save" too.
 */
const button = (name: string) => screen.getAllByRole('button', { name }).at(0)!;
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const leave = (label: string) => fireEvent(screen.getByLabelText(label), 'blur');

/**
 * The first wait settles what the press itself started, and the second gives time to timers that
 * were set only as a result.
 */
async function press(name: string) {
  fireEvent.press(button(name));
  await wait(0);
  await wait();
}

async function show(page: ReactNode, store = makeLegacyStore()) {
  render(<Provider store={store}>{page}</Provider>);
  await wait();
}

function fillCard(zip = '94110') {
  type('Name on Card', 'Vera Castell');
  type('Card number', '4242424242424242');
  type('Expiry date', '0460');
  type('Security code', '123');
  type('Zip', zip);
}

describe('My Account', () => {
  // One line is for the card and one for the notification settings, whose requests have no answer
  // here and so fail too.
  test("a failed load doesn't show an empty card form", async () => {
    serve({ [`GET ${CARD}`]: refusal(500) });
    await show(<MyAccount />);
    expect(screen.getAllByText('Something went wrong. Pull down to refresh')).toHaveLength(2);
    expect(screen.queryByLabelText('Name on Card')).not.toBeOnTheScreen();
  });

  test('without the account, the name field is hidden, but the notifications are there', async () => {
    const answers: Record<string, unknown> = {
      [`GET ${CARD}`]: VISA,
      'GET /api/v4/notification/me': { opt_out_preferences: [] },
      'GET /api/v4/notification/types': [{ id: 1, name: 'meal_delivery' }],
      'GET /me': refusal(500),
    };
    serve(answers);
    await show(<MyAccount />, makeLegacyStore({ isAccountMissing: true }));
    expect(screen.getByText('Something went wrong. Pull down to refresh')).toBeOnTheScreen();
    expect(screen.queryByLabelText('Full Name')).not.toBeOnTheScreen();
    expect(screen.getByRole('switch', { name: 'Meal Delivery' })).toBeOnTheScreen();

    // The server looks up its answer at each request, so a changed entry counts from the next load
    // on.
    answers['GET /me'] = { data: { id: '7', attributes: { name: 'Vera Castell' } } };
    act(() => markOutdated());
    await wait();
    expect(screen.getByDisplayValue('Vera Castell')).toBeOnTheScreen();
  });

  test.each([
    ['an absence', () => markOutdated()],
    ['a pull', () => fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh')],
  ])(
    'a card and a name that are being typed survive the reload after %s, also when it fails',
    async (_, reload) => {
      // A 404 means that no card is stored, so the empty form appears. A 500 is a failure, and
      // must not replace the form once the user is typing.
      const answers: Record<string, unknown> = { [`GET ${CARD}`]: refusal(404) };
      const sent = serve(answers);
      await show(<MyAccount />);
      type('Name on Card', 'V. Castell');
      type('Full Name', 'Vera Moss');
      answers[`GET ${CARD}`] = refusal(500);
      act(reload);
      await wait();
      // One request comes from the first load and one from the reload, which proves that the
      // reload really took place.
      expect(sent.filter(({ request }) => request === `GET ${CARD}`)).toHaveLength(2);
      for (const text of ['V. Castell', 'Vera Moss'])
        expect(screen.getByDisplayValue(text)).toBeOnTheScreen();
      expect(screen.queryByLabelText('Loading')).not.toBeOnTheScreen();
    },
  );

  test.each([
    ['ResetPassword', 1],
    ['MyAccount', 0],
  ])('with %s above it, it renders %i card fields', async (name, count) => {
    serve({ [`GET ${CARD}`]: refusal(404) });
    // With a second MyAccount on top, the last route of that name has the key "above" and not
    // "this", so the page under test draws nothing. ResetPassword has another name, so the card
    // field stays.
    mockRoutes = [mockRoute, { key: 'above', name }];
    await show(<MyAccount />);
    expect(screen.queryAllByLabelText('Card number')).toHaveLength(count);
  });

  test('a card is validated, sent once, and leads back to the meal, also when it equals the old one', async () => {
    // The answer is held back until save.send, which keeps the save open during the second press.
    const save = heldAnswer();
    const sent = serve({ [`GET ${CARD}`]: VISA, [`POST ${CARD}`]: save.answer });
    await show(<MyAccount />);
    await press('Edit');
    // Four digits fail the form's own check, so this first press of "Save" sends nothing.
    fillCard('9411');
    await press('Save');
    expect(screen.getByText(/^Zipcode must be/)).toBeOnTheScreen();

    type('Zip', '94110');
    const saveButton = button('Save');
    fireEvent.press(saveButton);
    await wait();
    fireEvent.press(saveButton);
    save.send(VISA);
    await wait(0);
    expect(sent.filter(({ request }) => request.startsWith('POST'))).toHaveLength(1);
    // The mocked route has a mealId, so the notice counts down to the way back: two seconds after
    // the save, one second is left.
    await wait(2000);
    expect(screen.getByText('You will be redirected in 1 second Back to meal')).toBeOnTheScreen();
    // This runs well past the last second, to show that the page goes back once and not again.
    await wait(3100);
    expect(mockGoBack).toHaveBeenCalledTimes(1);
    // The served month "4" and year "2060" are shown as 04/60.
    expect(screen.getByText('Exp: 04/60')).toBeOnTheScreen();
  });

  test('a failed deletion shows an error, and the next one asks for confirmation again', async () => {
    // The first deletion gets the refusal and the second the empty success.
    const answers = [refusal(500), {}];
    serve({ [`GET ${CARD}`]: VISA, [`DELETE ${CARD}/2`]: () => answers.shift() });
    await show(<MyAccount />);
    for (const name of ['Edit', 'Delete', 'YES']) await press(name);
    expect(screen.getByText(/^An error occurred while deleting/)).toBeOnTheScreen();
    // "Edit" isn't pressed again, because the form stays open after the failed deletion.
    for (const name of ['Close', 'Delete', 'YES']) await press(name);
    expect(screen.getByLabelText('Name on Card')).toBeOnTheScreen();
    // Without a stored card there is nothing to delete, so the form is shown without that button.
    expect(screen.queryByRole('button', { name: 'Delete' })).not.toBeOnTheScreen();
  });

  test('a short name is not sent, and after a failed save even the old name can be', async () => {
    const sent = serve({ [`GET ${CARD}`]: VISA, 'PATCH /me': refusal(500) });
    await show(<MyAccount />, makeLegacyStore({ profile: { anonymize_data: false } }));
    expect(button('Save')).toBeDisabled();
    type('Full Name', 'V');
    await press('Save');
    expect(sent.map(({ request }) => request)).not.toContain('PATCH /me');

    type('Full Name', 'Vera Moss');
    await press('Save');
    expect(screen.getByText(FAILURE)).toBeOnTheScreen();
    // This is the name the page started with. A failed answer doesn't tell whether the new name
    // was stored, so the old one must be sendable again.
    type('Full Name', 'Vera Castell');
    expect(button('Save')).toBeEnabled();

    // The user may have changed the anonymity on another device, so it isn't sent unless it was changed here.
    const anonymityChanges = () => sent.filter(({ request }) => request === 'PUT /api/v4/catering/me');
    expect(anonymityChanges()).toEqual([]);
    fireEvent.press(screen.getByRole('checkbox', { name: /Anonymous User/ }));
    await press('Save');
    expect(anonymityChanges()).toMatchObject([{ body: { anonymize_data: true } }]);
  });

  // No answer is set for the PUT, so it fails. The repeated save must again contain the anonymity
  // alone, without a PATCH for the name.
  test("a name that the user hasn't changed is not sent, because another device may have changed it", async () => {
    const sent = serve({ [`GET ${CARD}`]: VISA });
    await show(<MyAccount />, makeLegacyStore({ profile: { anonymize_data: false } }));
    fireEvent.press(screen.getByRole('checkbox', { name: /Anonymous User/ }));
    // The first save fails, and the second repeats it.
    for (const name of ['Save', 'Save']) await press(name);
    const changes = sent.filter(({ request }) => !request.startsWith('GET'));
    expect(changes.map(({ request }) => request)).toEqual(Array(2).fill('PUT /api/v4/catering/me'));
  });
});

test('a new password is checked by the save, and corrected to match its confirmation', async () => {
  const sent = serve({});
  await show(<ResetPassword />);
  // The confirmation is filled in first, so leaving it reports a mismatch. Typing the same text
  // above it must remove that message without another visit to the field.
  type('Confirm New Password', 'short');
  leave('Confirm New Password');
  expect(screen.getByText('The passwords do not match.')).toBeOnTheScreen();
  type('New Password', 'short');
  expect(screen.queryByText('The passwords do not match.')).not.toBeOnTheScreen();
  await press('Reset password');
  // This is a check too, because getByHintText throws if the rule isn't shown.
  screen.getByHintText(PASSWORD_RULE);
  expect(sent).toEqual([]);
  for (const field of ['New Password', 'Confirm New Password']) type(field, 'lunch12!');
  expect(button('Reset password')).toBeEnabled();
});

test("an invitation ignores the last visit's notice, explains a refusal, and closes only its own screen", async () => {
  const ADDRESS = "Colleague's Work Email";
  const answers = [refusal(400, { results: { code: 'invalid_recipient' } }), {}];
  const sent = serve({ 'POST /api/v4/invite_colleague/register': () => answers.shift() });
  const store = makeLegacyStore();
  // This flag is left over from an earlier visit. If the page took it for its own, it would close
  // during the wait below.
  store.dispatch(setIsSendSuccessToastVisible(true));
  await show(<InviteColleague />, store);
  await wait(2000);
  expect(mockGoBack).not.toHaveBeenCalled();

  type('Message', 'Join me');
  // The form itself turns down an address at this other domain, so no request goes out.
  type(ADDRESS, 'noor@elsewhere.example');
  await press('Send registration invite');
  expect(sent).toEqual([]);

  type(ADDRESS, 'vera@fernhill.example');
  await press('Send registration invite');
  expect(screen.getByText('This user is already registered')).toBeOnTheScreen();
  type(ADDRESS, 'noor@fernhill.example');
  await press('Send registration invite');
  expect(screen.getByText('Invite sent!')).toBeOnTheScreen();
  // Closing the notice by hand and then waiting out its time must add up to a single step back.
  fireEvent.press(screen.getByTestId('overlay-backdrop'));
  await wait(2000);
  expect(mockGoBack).toHaveBeenCalledTimes(1);
});

// Each row holds a page, the texts to type, the button to press and the request whose answer is
// held back.
test.each<[string, () => ReactNode, Record<string, string>, string, string]>([
  ['name', MyAccount, { 'Full Name': 'Vera Moss' }, 'Save', 'PATCH /me'],
  [
    'password',
    ResetPassword,
    { 'New Password': 'lunch12!', 'Confirm New Password': 'lunch12!' },
    'Reset password',
    'PATCH /me',
  ],
  [
    'invitation',
    InviteColleague,
    { "Colleague's Work Email": 'noor@fernhill.example', Message: 'Join me' },
    'Send registration invite',
    'POST /api/v4/invite_colleague/register',
  ],
])(
  'if a link has closed the page, a notice says that %s was refused',
  async (_, Page, texts, name, request) => {
    const save = heldAnswer();
    serve({ [`GET ${CARD}`]: VISA, [request]: save.answer });
    const store = makeLegacyStore();
    await show(<Page />, store);
    for (const [label, text] of Object.entries(texts)) type(label, text);
    await press(name);
    // The page is gone before the refusal arrives and can't show it any more, so the error has to
    // wait in the store.
    screen.unmount();
    save.send(refusal(400, { results: { code: 'invalid_recipient' } }));
    await wait();
    expect(selectUnsaidError(store.getState())).not.toBeNull();
  },
);

test('only staff can impersonate', async () => {
  // The user of the default store isn't staff.
  await show(<Impersonate />);
  expect(screen.toJSON()).toBeNull();
});
