import type * as Library from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Platform } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { EMAIL, readLog, send, startSession, runLocalBackend } from '@/dashboard/data/testing/localBackend';

/** The whole app with the phone's files, from its entry file on. It talks to the local backend over HTTP. */

// The first run on a new machine compiles the whole application inside of a test.
jest.setTimeout(600_000);

// Lunch can still be ordered in Los Angeles, and it is that Tuesday in nearly every time zone.
const NOW = '2026-03-10T04:00:00-07:00';
const CURRY = 'Coconut Chickpea Curry with Jasmine Rice';

const mockSystem = { registerRootComponent: jest.fn<void, [ComponentType]>(), reloadAppAsync: jest.fn() };
jest.mock('expo', () => ({ ...jest.requireActual('expo'), ...mockSystem }));

let phone: typeof Library | undefined;

/** A new process: all modules load anew, and only what the device has stored remains. */
function launch({ isPushLinked = true } = {}): typeof Library {
  phone?.cleanup();
  jest.resetModules();
  require('react-native').NativeModules.NativeRNFBTurboMessaging = isPushLinked ? {} : undefined;
  // oxlint-disable-next-line no-restricted-imports -- the entry file lies outside of all layers
  require('../../index');
  const library: typeof Library = require('@testing-library/react-native/pure');
  library.configure({ asyncUtilTimeout: 300_000 });
  openWindow(library);
  phone = library;
  return library;
}

const openWindow = (library: typeof Library) =>
  library.render(require('react').createElement(mockSystem.registerRootComponent.mock.lastCall?.[0]));

async function signIn({ fireEvent, screen }: typeof Library): Promise<void> {
  fireEvent.changeText(await screen.findByLabelText('Company Email'), EMAIL);
  // Keeps the daily rating drawer from covering the calendar.
  await require('@/core/session/storage').setDataInLocalStorage('quickRateModalLastSeen', NOW);
  fireEvent.press(screen.getByRole('button', { name: 'Continue' }));
  const submit = await screen.findByRole('button', { name: 'Sign in' });
  fireEvent.changeText(screen.getByLabelText('Password'), 'lunch');
  fireEvent.press(submit);
}

/** Passes a short touch to the views as React Native does, from the outermost one inwards until one stops it. */
function touch(element: ReactTestInstance, { fireEvent }: typeof Library, timestamp: number): void {
  let isOffered = true;
  const event = {
    nativeEvent: { pageX: 90, pageY: 90, timestamp },
    stopPropagation: () => (isOffered = false),
  };
  const path = [element];
  for (let view = element.parent; view; view = view.parent) path.unshift(view);
  for (const { props } of path) if (isOffered) props.onStartShouldSetResponderCapture?.(event);
  if (isOffered) fireEvent.press(element);
}

/** A tapped message opens its link. On iOS Firebase's fields lie in the payload itself. */
function tapMessage(path: string): void {
  const data = { url: `https://app.orvane.example/${path}` };
  const request = Platform.OS === 'ios' ? { content: {}, trigger: { payload: data } } : { content: { data } };
  const [onTap] =
    jest.requireMock('expo-notifications').addNotificationResponseReceivedListener.mock.lastCall;
  onTap({ notification: { request } });
}

/** Puts the application away, and brings it back a day later. */
async function returnNextDay({ act }: typeof Library, meanwhile: () => void = () => {}): Promise<void> {
  const { AppState } = require('react-native');
  const show = (state: string) => {
    AppState.currentState = state;
    const calls: [string, (state: string) => void][] = jest.mocked(AppState.addEventListener).mock.calls;
    for (const [, listener] of calls) listener(state);
  };
  act(() => show('background'));
  offset += 24 * 60 * 60_000;
  await send('/dev/clock', { minutes: 24 * 60 });
  act(meanwhile);
  act(() => show('active'));
}

let offset = 0;

runLocalBackend();

beforeEach(async () => {
  // `findBy` would rush through a faked time, and the answers over HTTP come in the real one.
  jest.useRealTimers();
  await send('/dev/reset', { now: NOW });
  // Answers arrive when they like, not inside of `act`.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false, requestIdleCallback: setImmediate });
  offset = Date.parse(NOW) - performance.now();
  jest.spyOn(Date, 'now').mockImplementation(() => Math.round(performance.now() + offset));
});

afterEach(async () => {
  phone?.cleanup();
  await require('@/core/session/storage').clearLocalStorage();
});

test('signs in, registers the device, orders, is still signed in after a restart, and signs out', async () => {
  let app = launch();
  await signIn(app);
  // The second tap of a double tap must not confirm the order. The overlay learns of touches from the root view.
  const findConfirm = () => app.screen.findByRole('button', { name: 'Confirm Order' });
  touch(await app.screen.findByLabelText(`Order ${CURRY}`), app, 1000);
  touch(await findConfirm(), app, 1300);
  touch(await findConfirm(), app, 1700);
  await app.screen.findByText('1 Item Ordered');

  expect((await readLog('/user_registration')).at(-1)).toMatchObject({
    device: { device_key: `${Platform.OS}-device`, firebase_key: 'firebase-token' },
    email: EMAIL,
  });
  const { AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY, setItemAsync } = jest.requireMock('expo-secure-store');
  expect(setItemAsync.mock.lastCall[2]).toEqual({ keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY });

  app = launch();
  await app.screen.findByLabelText(`${CURRY}: 1 ordered, cancel the order`);

  app.act(() => tapMessage('v3-dashboard/my-account'));

  const signOut = await app.screen.findByText('Sign Out');
  // Without a network the push token can't be deleted, and the next registration must know.
  const notifications = jest.requireMock('expo-notifications');
  notifications.unregisterForNotificationsAsync.mockRejectedValueOnce(new Error('offline'));
  // No screen may be drawn during the reload, because an animation would crash the app on Android. If the reload fails,
  // the screens appear again.
  let drawn: unknown;
  mockSystem.reloadAppAsync.mockImplementationOnce(async () => {
    drawn = app.screen.queryAllByText(/./).length;
    throw new Error('busy');
  });
  app.fireEvent.press(signOut);
  await app.screen.findByLabelText('Company Email');
  expect(drawn).toBe(0);
  expect(notifications.dismissAllNotificationsAsync).toHaveBeenCalled();
  await launch().screen.findByLabelText('Company Email');
  expect(await require('@/core/session/storage').getHasOldPushToken()).toBe(true);
});

test.each(['before', 'after'])(
  'a message that is tapped on the next day opens once, also when the tap is told %s the return',
  async (when) => {
    const { setAuthState, setCookiesInLocalStorage } = require('@/core/session/storage');
    await setCookiesInLocalStorage(await startSession(EMAIL));
    await setAuthState(true);
    const app = launch();
    await app.screen.findByLabelText(`Order ${CURRY}`);
    const tap = () => tapMessage('v3-dashboard/my-account');
    await returnNextDay(app, when === 'before' ? tap : undefined);
    if (when === 'after') app.act(tap);
    await app.screen.findByText('Sign Out');
    await returnNextDay(app);
    await app.screen.findAllByText('View Full Menu');
    expect(app.screen.queryByText('Sign Out')).toBeNull();
  },
);

test('an invitation that leads back on the next day opens', async () => {
  const app = launch();
  await app.screen.findByLabelText('Company Email');
  await returnNextDay(app, () => tapMessage('invite'));
  await app.screen.findByText('Please provide your company email');
});

test('whoever returns on the next day is still told of a change that got no answer', async () => {
  const app = launch();
  await app.screen.findByLabelText('Company Email');
  require('@/core/http/lostAnswers').lostAnswer();
  await returnNextDay(app);
  await app.screen.findByText(/We couldn't confirm your last change/);
});

(Platform.OS === 'ios' ? test : test.skip)("without Firebase's library no device is registered", async () => {
  const before = await readLog('/user_registration');
  const app = launch({ isPushLinked: false });
  await signIn(app);
  await app.screen.findByText(CURRY);
  expect(await readLog('/user_registration')).toEqual(before);
});

(Platform.OS === 'android' ? test : test.skip).each([
  [EMAIL, 'v3-dashboard/schedule-settings', CURRY],
  ['vera@fernhill.example', 'dashboard/pantrio/412/calendar?meal=7990101', 'Week of Mar 9th'],
])('a link opens the second window of %s above the calendar', async (email, path, calendar) => {
  const { setAuthState, setCookiesInLocalStorage } = require('@/core/session/storage');
  await setCookiesInLocalStorage(await startSession(email));
  await setAuthState(true);
  const app = launch();
  await app.screen.findAllByText(calendar);

  await app.cleanupAsync();
  const address = `https://app.orvane.example/${path}`;
  jest.mocked(require('react-native').Linking.getInitialURL).mockResolvedValueOnce(address);
  openWindow(app);
  app.fireEvent.press(await app.screen.findByLabelText('Back'));
  await app.screen.findAllByText(calendar);
});
