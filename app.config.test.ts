/*
 * Checks what the app's configuration becomes under different environment variables. configure
 * replaces the whole environment and then loads ./app.config anew, because that module reads its
 * settings while it loads. Modules that a test requires afterwards, such as ./src/core/config,
 * load under the same settings and can be compared with the configuration, so configure has to
 * come first.
 */
import type { ExpoConfig } from 'expo/config';
import { readFileSync } from 'node:fs';

function configure(settings: Record<string, string>): ExpoConfig {
  // Variables of the machine stay out, since only NODE_ENV and the given settings exist here.
  jest.replaceProperty(process, 'env', { NODE_ENV: 'test', ...settings });
  // Without this, require would return the module from the previous call, with that call's
  // settings.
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

test.each(['Staging', 'prod'])('a build for "%s" is refused', (environment) => {
  expect(() => configure({ EXPO_PUBLIC_ENVIRONMENT: environment })).toThrow(
    `"${environment}", but must be one of: local, staging, staging2, production`,
  );
});

test('a release has what the stores refuse it without', () => {
  const { android, ios } = configure({});
  // The build number that the application shows.
  expect(android?.versionCode).toBe(require('./src/core/config').APP_VERSION);
  expect(ios).toMatchObject({
    buildNumber: String(android?.versionCode),
    config: { usesNonExemptEncryption: false },
    infoPlist: {
      NSCameraUsageDescription: expect.any(String),
      NSPhotoLibraryAddUsageDescription: expect.any(String),
      NSPhotoLibraryUsageDescription: expect.any(String),
    },
  });
});

const host = 'app.example.test';
test.each<Record<string, string>>([
  {},
  { EXPO_PUBLIC_LINK_HOST_BETA: '', EXPO_PUBLIC_LINK_HOST_BETA2: '' },
  { EXPO_PUBLIC_LINK_HOST_BETA: host, EXPO_PUBLIC_LINK_HOST_BETA2: host },
])('with %j as betas there is one link host, named once', (betas) => {
  const { android, ios } = configure({ EXPO_PUBLIC_LINK_HOST: host, ...betas });
  expect(ios?.associatedDomains).toEqual([`applinks:${host}`]);
  // The same list also holds the path entries. The filter drops them, as they have no host.
  expect([android?.intentFilters?.[0]?.data].flat().filter((place) => place?.host)).toEqual([
    { scheme: 'https', host },
    { scheme: 'http', host },
  ]);
  expect(new Set(require('./src/core/config').LINK_HOSTS)).toEqual(new Set([host]));
});

test('an empty setting counts as missing', () => {
  const build = (settings: Record<string, string>) => [
    configure(settings),
    { ...require('./src/core/config') },
    { ...require('./src/dashboard/state/constants/menuConstants') },
  ];
  // Takes NAME from each line that starts like "# NAME=", so a setting added there in this form is
  // covered too.
  const names = readFileSync('.env.example', 'utf8').match(/(?<=^# )\w+(?==)/gm) ?? [];
  expect(build(Object.fromEntries(names.map((name) => [name, ''])))).toEqual(build({}));
});

test.each([
  ['SENTRY_ORG', false],
  ['SENTRY_PROJECT', false],
  ['SENTRY_AUTH_TOKEN', false],
  ['nothing', true],
])('a release that lacks %s uploads its source maps: %s', (missing, isUploaded) => {
  // The computed key comes last, so it empties one of the three values. For "nothing" it adds a
  // setting of that name, and all three stay filled.
  const settings = {
    SENTRY_ORG: 'orvane',
    SENTRY_PROJECT: 'phone',
    SENTRY_AUTH_TOKEN: 'token',
    [missing]: '',
  };
  expect(JSON.stringify(configure(settings).plugins).includes('@sentry')).toBe(isUploaded);
});
