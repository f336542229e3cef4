// Mocks only the native libraries. The app's own files for phones run in the tests as they are.

/** What the device stores. It survives `jest.resetModules`, just as it survives a restart of the app. */
const mockDevice = { keychain: new Map(), storage: undefined };
const mockDeletePushToken = jest.fn(async () => {});

// Load this now. If it loaded later, it would end the tests' clock.
require('@testing-library/react-native/pure');
require('react-native-gesture-handler/jestSetup');
jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));
// The real hook listens to a native scroll view, which tests don't have.
jest.mock('react-native-reanimated/lib/module/hook/useScrollOffset', () => ({
  useScrollOffset: () => require('react-native-reanimated').useSharedValue(0),
}));
require('react-native-reanimated').setUpTests();
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

jest.mock(
  '@react-native-async-storage/async-storage',
  () => (mockDevice.storage ??= require('@react-native-async-storage/async-storage/jest/async-storage-mock')),
);
jest.mock('expo-secure-store', () => ({
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 'after first unlock, this device only',
  deleteItemAsync: async (key) => void mockDevice.keychain.delete(key),
  getItemAsync: async (key) => mockDevice.keychain.get(key) ?? null,
  setItemAsync: jest.fn(async (key, value) => void mockDevice.keychain.set(key, value)),
}));
jest.mock('@preeternal/react-native-cookie-manager', () => ({
  __esModule: true,
  default: { get: jest.fn(async () => ({})), clearAllStores: jest.fn() },
}));

jest.mock('expo-application', () => ({
  getAndroidId: () => 'android-device',
  getIosIdForVendorAsync: async () => 'ios-device',
  nativeApplicationVersion: '1.0.0',
}));
jest.mock('expo-notifications', () => ({
  AndroidImportance: { HIGH: 6 },
  IosAuthorizationStatus: { PROVISIONAL: 3, EPHEMERAL: 4 },
  addNotificationResponseReceivedListener: jest.fn(() => ({ remove: () => {} })),
  clearLastNotificationResponse: jest.fn(),
  dismissAllNotificationsAsync: jest.fn(async () => {}),
  getDevicePushTokenAsync: async () => ({
    data: require('react-native').Platform.OS === 'ios' ? 'apple-token' : 'firebase-token',
  }),
  getLastNotificationResponse: jest.fn(() => null),
  getPermissionsAsync: jest.fn(async () => ({ granted: true })),
  requestPermissionsAsync: jest.fn(async () => ({ granted: true })),
  setNotificationChannelAsync: async () => null,
  setNotificationHandler: jest.fn(),
  unregisterForNotificationsAsync: mockDeletePushToken,
}));
jest.mock('@react-native-firebase/messaging', () => ({
  deleteToken: mockDeletePushToken,
  getMessaging: () => ({}),
  getToken: async () => 'firebase-token',
  isDeviceRegisteredForRemoteMessages: () => true,
}));

jest.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: { configure: jest.fn(), signIn: jest.fn(), signOut: jest.fn() },
}));
jest.mock('@stripe/stripe-react-native', () => require('@stripe/stripe-react-native/jest/mock.js'));
jest.mock('mixpanel-react-native', () => ({
  Mixpanel: jest.fn(() => ({ init: async () => {}, track: jest.fn() })),
}));
jest.mock('@sentry/react-native', () => ({
  addBreadcrumb: jest.fn(),
  captureException: jest.fn(),
  flush: async () => true,
  init: jest.fn(),
  setUser: jest.fn(),
}));
// Mocks only the native modules, because the library's own code tells a choice from a cancelled dialog.
for (const name of ['DatePicker', 'TimePicker', 'MaterialDatePicker', 'MaterialTimePicker']) {
  jest.doMock(`@react-native-community/datetimepicker/src/specs/NativeModule${name}`, () => ({
    __esModule: true,
    default: { dismiss: jest.fn(), open: jest.fn() },
  }));
}

beforeEach(() => {
  require('./src/core/http/catchUp').forgetLoads();
  require('./src/ui/doubleTaps').forgetTouches();
});

// Testing Library waits a moment before it unmounts. React must not warn about timers that run in that time.
beforeEach(() => {
  globalThis.IS_REACT_ACT_ENVIRONMENT = true;
});
afterEach(() => {
  globalThis.IS_REACT_ACT_ENVIRONMENT = false;
});
