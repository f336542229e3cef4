import type { ExpoConfig } from 'expo/config';

import { buildNumber } from './src/core/build.json';
import environments from './src/core/environments.json';

// .env.example explains the settings. src/core/config.ts and react-native.config.js read some of the same.

const environment = process.env.EXPO_PUBLIC_ENVIRONMENT || 'production';
// Every build reads this file. Without this check, a build for a misspelt "staging" would place real orders.
if (!Object.hasOwn(environments, environment)) {
  const known = Object.keys(environments).join(', ');
  throw new Error(`EXPO_PUBLIC_ENVIRONMENT is "${environment}", but must be one of: ${known}.`);
}
// The local backend uses plain HTTP.
const isLocal = environment === 'local';

// The hosts whose links open in the app. Up to Android 11, a single host without an `assetlinks.json` for the app keeps
// all links from opening. So the betas are left out by default.
const linkHosts = [
  ...new Set([
    process.env.EXPO_PUBLIC_LINK_HOST || 'app.orvane.example',
    process.env.EXPO_PUBLIC_LINK_HOST_BETA,
    process.env.EXPO_PUBLIC_LINK_HOST_BETA2,
  ]),
].filter((host) => !!host);

// The pages of these hosts that Android opens in the app. Others, such as the one for a new password, open in the
// browser. Upper and lower case matter. The query and the part after "#" don't.
const linkPaths = [
  { pathPrefix: '/v3-dashboard' },
  { pathPrefix: '/dashboard/' },
  ...['/catering/', '/Catering/', '/pantrio/', '/Pantrio/'].map((pathPrefix) => ({ pathPrefix })),
  { pathPrefix: '/catering_survey' },
  { pathPrefix: '/guest-ordering/' },
  { pathPrefix: '/invite' },
  // The query contains the address of another page.
  { path: '/login' },
  { path: '/login/' },
];

const googleIosClientId: string =
  process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID ||
  '000000000000-543210zyxwvutsrqponmlkjihgfedcba.apps.googleusercontent.com';

const red = '#FF2B32';

// Release builds upload their source maps to Sentry. Without the token, the upload would make the build fail.
const { SENTRY_AUTH_TOKEN, SENTRY_ORG: organization, SENTRY_PROJECT: project } = process.env;
const sourceMapUpload: ExpoConfig['plugins'] =
  SENTRY_AUTH_TOKEN && organization && project
    ? [['@sentry/react-native/expo', { organization, project }]]
    : [];

type Plugin = NonNullable<ExpoConfig['plugins']>[number];
const onlyOn = (system: 'android' | 'ios', plugin: Plugin): Plugin => [
  './scripts/phone/withPluginOn.js',
  { plugin, system },
];

// The second analytics service needs Firebase on both systems, push messages need it on iOS.
const hasSecondAnalytics = process.env.EXPO_PUBLIC_FIREBASE_ANALYTICS === 'on';
const hasPushOnIos = Boolean(process.env.GOOGLE_SERVICES_FILE_IOS);
const hasFirebaseOnIos = hasSecondAnalytics || hasPushOnIos;
const firebase: Plugin = [
  '@react-native-firebase/app',
  // Use CocoaPods, as Google sign-in does. Otherwise the libraries that both need would be linked twice.
  { ios: { disableSPM: true } },
];
const firebasePlugin = hasSecondAnalytics ? firebase : onlyOn('ios', firebase);

const notificationsPlugin: Plugin = [
  'expo-notifications',
  {
    icon: './src/assets/icons/notification.png',
    color: red,
    // Created in src/platform/push.ts.
    defaultChannel: 'expo_notifications_fallback_notification_channel',
  },
];

// Except for local builds, only debug builds may use plain HTTP, for their development server. On Android, Expo's
// template takes care of that.
const transportSecurity = isLocal
  ? { NSAllowsArbitraryLoads: true }
  : { NSAllowsArbitraryLoads: false, NSAllowsLocalNetworking: process.env.DEVELOPMENT_SERVER === 'on' };

const config: ExpoConfig = {
  name: 'Orvane',
  slug: 'orvane',
  scheme: 'orvane',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  primaryColor: red,
  platforms: ['ios', 'android', 'web'],
  icon: './src/assets/icons/icon.png',
  ios: {
    bundleIdentifier: 'example.orvane.app',
    buildNumber: String(buildNumber),
    supportsTablet: false,
    // Not in local builds: with these, even a build for the simulator needs a signing certificate.
    associatedDomains: isLocal ? undefined : linkHosts.map((host) => `applinks:${host}`),
    // The app encrypts only with HTTPS and the system's own storage, which needs no declaration to Apple.
    config: { usesNonExemptEncryption: false },
    infoPlist: {
      NSAppTransportSecurity: transportSecurity,
      // Apple refuses builds without these two texts, because libraries could use the camera and the photos. The app
      // never asks for the photos, and only a company's sign-in page can ask for the camera.
      NSCameraUsageDescription:
        'Orvane takes no pictures. The page on which you sign in can ask for the camera, for example to scan a code.',
      NSPhotoLibraryUsageDescription: 'Orvane does not use your photos.',
      // A long press on a picture in that page offers to save it. Without this text, iOS would then end the app.
      NSPhotoLibraryAddUsageDescription: 'Orvane only saves a picture that you choose to save.',
      // Lets each screen set the colour of the status bar. iOS 27 ignores the colour that JavaScript sets.
      UIViewControllerBasedStatusBarAppearance: true,
    },
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE_IOS || undefined,
  },
  android: {
    package: 'example.orvane.app',
    versionCode: buildNumber,
    adaptiveIcon: { foregroundImage: './src/assets/icons/adaptive-foreground.png', backgroundColor: red },
    // The template and libraries ask for these, but nothing uses them.
    blockedPermissions: [
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.WRITE_EXTERNAL_STORAGE',
    ],
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        data: [
          ...linkHosts.flatMap((host) => [
            { scheme: 'https', host },
            { scheme: 'http', host },
          ]),
          // Each path applies to all hosts.
          ...linkPaths,
        ],
      },
    ],
    // Firebase's file, which push messages on Android need.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE || undefined,
  },
  experiments: { reactCompiler: true },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    [
      'expo-splash-screen',
      { image: './src/assets/icons/splash.png', imageWidth: 120, backgroundColor: '#FFFFFF' },
    ],
    // On iOS only with Firebase's file: the plug-in adds an entitlement that Apple's free accounts can't sign.
    hasPushOnIos ? notificationsPlugin : onlyOn('android', notificationsPlugin),
    ['expo-secure-store', { faceIDPermission: false }],
    [
      '@react-native-google-signin/google-signin',
      {
        // Google's page returns to the app through this address: the client's id with its parts in reverse order.
        iosUrlScheme: googleIosClientId.split('.').reverse().join('.'),
      },
    ],
    ...sourceMapUpload,
    ...(hasFirebaseOnIos ? [firebasePlugin] : []),
    [
      'expo-build-properties',
      {
        android: { usesCleartextTraffic: isLocal },
        ios: {
          // Without this, apps built with Xcode 27 end at the launch. Expo 58 no longer needs the setting.
          enableSceneSupport: true,
          ...(hasFirebaseOnIos && { useFrameworks: 'static' }),
        },
      },
    ],
    '@react-native-community/datetimepicker',
    'expo-image',
    'expo-font',
    './scripts/phone/withNativeCode.js',
  ],
};

export default config;
