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
