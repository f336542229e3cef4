require('react-native-gesture-handler/jestSetup');
jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));
require('react-native-reanimated').setUpTests();
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@stripe/stripe-react-native', () => require('@stripe/stripe-react-native/jest/mock.js'));
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: { configure: jest.fn(), signIn: jest.fn(), signOut: jest.fn() },
}));
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@preeternal/react-native-cookie-manager', () => ({
  __esModule: true,
  default: { get: jest.fn(async () => ({})), clearAllStores: jest.fn() },
}));
// The encrypted storage, kept in memory as the other one.
jest.mock('./src/platform/credentials', () => jest.requireActual('./src/platform/credentials.web'));
// The kit of the error reports keeps a timer running from its import on.
jest.mock('./src/platform/errorReporting', () => jest.requireActual('./src/platform/errorReporting.web'));
