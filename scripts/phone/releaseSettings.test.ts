import { checkSettings } from './releaseSettings';

const COMPLETE = {
  ANDROID_KEYSTORE: '../release.keystore',
  ANDROID_KEYSTORE_PASSWORD: 'first secret',
  ANDROID_KEY_ALIAS: 'upload',
  ANDROID_KEY_PASSWORD: 'second secret',
  APPLE_TEAM_ID: 'ABCDE12345',
  EXPO_PUBLIC_API_PRODUCTION: 'https://api.lunch.test',
  EXPO_PUBLIC_API_STAGING2: 'https://api.staging.lunch.test:8443',
  EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID: 'ios.apps.googleusercontent.com',
  EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID: 'web.apps.googleusercontent.com',
  EXPO_PUBLIC_IMAGE_SERVICE_URL: 'https://images.lunch.test/account',
  EXPO_PUBLIC_INTERNAL_PRODUCTION: 'https://internal.lunch.test',
  EXPO_PUBLIC_INTERNAL_STAGING2: 'https://internal.staging.lunch.test',
  EXPO_PUBLIC_LINK_HOST: 'app.lunch.test',
  EXPO_PUBLIC_PRIVACY_URL: 'https://www.lunch.test/privacy/',
  EXPO_PUBLIC_STAFF_DOMAIN: 'lunch.test',
  EXPO_PUBLIC_STRIPE_KEY_PRODUCTION: 'pk_live',
  EXPO_PUBLIC_STRIPE_KEY_STAGING: 'pk_test',
  EXPO_PUBLIC_SUPPORT_ADDRESS: 'help@lunch.test',
  EXPO_PUBLIC_TERMS_URL: 'https://www.lunch.test/terms',
  EXPO_PUBLIC_WEB_PRODUCTION: 'https://app.lunch.test',
  EXPO_PUBLIC_WEB_STAGING2: 'http://app.staging.lunch.test:3000',
  GOOGLE_SERVICES_FILE: '../google-services.json',
  GOOGLE_SERVICES_FILE_IOS: '../GoogleService-Info.plist',
};

const named = (messages: string[]) => messages.map((message) => /[A-Z\d]+_[A-Z\d_]+/.exec(message)?.[0]);

test.each([
  ['android', 'production', 'APPLE_TEAM_ID EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID GOOGLE_SERVICES_FILE_IOS'],
  ['android', 'staging2', 'EXPO_PUBLIC_API_PRODUCTION EXPO_PUBLIC_STRIPE_KEY_PRODUCTION APPLE_TEAM_ID'],
  ['ios', 'production', 'ANDROID_KEYSTORE ANDROID_KEY_PASSWORD GOOGLE_SERVICES_FILE'],
] as const)('a release for %s and %s needs none of %s', (system, environment, others) => {
  const settings = { ...COMPLETE, ...Object.fromEntries(others.split(' ').map((name) => [name, ''])) };
  expect(checkSettings(system, environment, settings)).toEqual({ faults: [], lacks: [] });
});

test('all that is missing is named at once: what a release needs, and what it can do without', () => {
  const { faults, lacks } = checkSettings('ios', 'staging', {});
  expect(named(faults)).toEqual([
    'EXPO_PUBLIC_API_STAGING',
    'EXPO_PUBLIC_INTERNAL_STAGING',
    'EXPO_PUBLIC_WEB_STAGING',
    'EXPO_PUBLIC_LINK_HOST',
    'EXPO_PUBLIC_STAFF_DOMAIN',
    'EXPO_PUBLIC_SUPPORT_ADDRESS',
    'EXPO_PUBLIC_TERMS_URL',
    'EXPO_PUBLIC_PRIVACY_URL',
    'APPLE_TEAM_ID',
  ]);
  expect(named(lacks)).toEqual([
    'EXPO_PUBLIC_STRIPE_KEY_STAGING',
    'EXPO_PUBLIC_IMAGE_SERVICE_URL',
    'EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID',
    'EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID',
    'GOOGLE_SERVICES_FILE_IOS',
  ]);
});

test.each([
  ['EXPO_PUBLIC_API_PRODUCTION', 'https://api.lunch.test/'],
  ['EXPO_PUBLIC_API_PRODUCTION', 'http://api.lunch.test'],
  ['EXPO_PUBLIC_INTERNAL_PRODUCTION', 'https://lunch.test/internal'],
  ['EXPO_PUBLIC_WEB_PRODUCTION', 'app.lunch.test'],
  ['EXPO_PUBLIC_LINK_HOST', 'https://app.lunch.test'],
  ['EXPO_PUBLIC_LINK_HOST_BETA2', 'app.beta.lunch.test/'],
  ['EXPO_PUBLIC_STAFF_DOMAIN', '@lunch.test'],
  ['EXPO_PUBLIC_IMAGE_SERVICE_URL', 'https://images.lunch.test/'],
  ['EXPO_PUBLIC_PRIVACY_URL', 'www.lunch.test/privacy'],
  ['EXPO_PUBLIC_TERMS_URL', 'https://www.orvane.example/terms'],
])('%s must not be %s', (name, value) => {
  const { faults, lacks } = checkSettings('android', 'production', { ...COMPLETE, [name]: value });
  expect(named(faults)).toEqual([name]);
  expect(lacks).toEqual([]);
});
