import type { ExpoConfig } from 'expo/config';

function configure(settings: Record<string, string>): ExpoConfig {
  jest.replaceProperty(process, 'env', { NODE_ENV: 'test', ...settings });
  jest.resetModules();
  return require('./app.config').default;
}

afterEach(() => jest.restoreAllMocks());

test.each([
  ['local', true],
  ['staging', false],
  ['production', false],
])('a release for %s may speak plain HTTP, and has no associated domains: %s', (environment, isLocal) => {
  const { ios, plugins } = configure({ EXPO_PUBLIC_ENVIRONMENT: environment });
  expect(ios?.associatedDomains === undefined).toBe(isLocal);
  expect(Object.values(ios?.infoPlist?.NSAppTransportSecurity).includes(true)).toBe(isLocal);
  expect(plugins).toContainEqual([
    'expo-build-properties',
    expect.objectContaining({ android: { usesCleartextTraffic: isLocal } }),
  ]);
});

test.each([
  ['SENTRY_ORG', false],
  ['SENTRY_PROJECT', false],
  ['SENTRY_AUTH_TOKEN', false],
  ['nothing', true],
])('a release that lacks %s uploads its source maps: %s', (missing, isUploaded) => {
  const settings = {
    SENTRY_ORG: 'orvane',
    SENTRY_PROJECT: 'phone',
    SENTRY_AUTH_TOKEN: 'token',
    [missing]: '',
  };
  expect(JSON.stringify(configure(settings).plugins).includes('@sentry')).toBe(isUploaded);
});
