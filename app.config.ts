import type { ExpoConfig } from 'expo/config';

import { buildNumber } from './src/core/build.json';
import environments from './src/core/environments.json';

// .env.example explains the settings. src/core/config.ts and react-native.config.js read some of the same.

const environment = process.env.EXPO_PUBLIC_ENVIRONMENT || 'production';
// Every build reads this file. Without the check a misspelt "staging" would order and charge in earnest.
if (!Object.hasOwn(environments, environment)) {
  const known = Object.keys(environments).join(', ');
  throw new Error(`EXPO_PUBLIC_ENVIRONMENT is "${environment}", but must be one of: ${known}.`);
}
// The stand-in speaks plain HTTP.
const isLocal = environment === 'local';

// The hosts whose links open in the application. Up to Android 11 none do unless each host vouches for it, so the betas
// have no placeholder.
const linkHosts = [
  ...new Set([
    process.env.EXPO_PUBLIC_LINK_HOST || 'app.orvane.example',
    process.env.EXPO_PUBLIC_LINK_HOST_BETA,
    process.env.EXPO_PUBLIC_LINK_HOST_BETA2,
  ]),
].filter((host) => !!host);

// Their pages that Android hands to the application; others, such as the one for a new password, open in the browser.
// Android compares the case, and neither the query nor what follows "#".
const linkPaths = [
  { pathPrefix: '/v3-dashboard' },
  { pathPrefix: '/dashboard/' },
  ...['/catering/', '/Catering/', '/pantrio/', '/Pantrio/'].map((pathPrefix) => ({ pathPrefix })),
  { pathPrefix: '/catering_survey' },
  { pathPrefix: '/guest-ordering/' },
  { pathPrefix: '/invite' },
  // With the address of another page in its query.
  { path: '/login' },
  { path: '/login/' },
];

const googleIosClientId: string =
  process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID ||
  '000000000000-543210zyxwvutsrqponmlkjihgfedcba.apps.googleusercontent.com';

const red = '#FF2B32';

// Release builds send their source maps to the error reports' project. Without the token the upload would fail them.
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
  // From CocoaPods, as Google sign-in. Otherwise the libraries that both use would be linked twice.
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

// Elsewhere only a debug build may speak plain HTTP, to its development server. On Android the template sees to that.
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
    // They make even a simulator build ask for a signing certificate.
    associatedDomains: isLocal ? undefined : linkHosts.map((host) => `applinks:${host}`),
    // HTTPS and the system's own storage need no declaration to Apple.
    config: { usesNonExemptEncryption: false },
    infoPlist: {
      NSAppTransportSecurity: transportSecurity,
      // Apple refuses a build without both, since libraries could use the camera and the photos. Nothing asks for the
      // photos, and only the page of a company's sign-in can ask for the camera.
      NSCameraUsageDescription:
        'Orvane takes no pictures. The page on which you sign in can ask for the camera, for example to scan a code.',
      NSPhotoLibraryUsageDescription: 'Orvane does not use your photos.',
      // A long press on a picture of that page offers to save it, and without these words iOS ends the application.
      NSPhotoLibraryAddUsageDescription: 'Orvane only saves a picture that you choose to save.',
      // The screens colour the status bar. iOS 27 ignores the colour that a script asks for.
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
          // Each counts on every host.
          ...linkPaths,
        ],
      },
    ],
    // Push messages on Android need the project's file of that service; the build names it.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE || undefined,
  },
  experiments: { reactCompiler: true },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    [
      'expo-splash-screen',
      { image: './src/assets/icons/splash.png', imageWidth: 120, backgroundColor: '#FFFFFF' },
    ],
    // On iOS it asks for an entitlement that Apple's free accounts can't sign.
    hasPushOnIos ? notificationsPlugin : onlyOn('android', notificationsPlugin),
    ['expo-secure-store', { faceIDPermission: false }],
    [
      '@react-native-google-signin/google-signin',
      {
        // Google comes back to the application under its client's name, read backwards.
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
          // What Xcode 27 builds ends at launch without it. Expo 58 no longer needs to be asked.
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
