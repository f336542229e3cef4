const { getDefaultConfig } = require('expo/metro-config');

const { dependencies } = require('./react-native.config');

// Use React Native's `fetch` on phones, not Expo's. Expo's returns before the body has come, and on Android it takes an
// incomplete body for a complete one. A lost network would then look like an answer, and sign the user out.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

// With Expo's live bindings, each default import would run as soon as the file that imports it, and the bundles would
// be a seventh larger. Only packages that change their exports later need them, and there are none here.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS = '0';

const config = getDefaultConfig(__dirname);
// The cached code contains the EXPO_PUBLIC_ settings, so each set of settings needs its own cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(([one], [other]) => one.localeCompare(other)),
);
// A module runs when something in it is first used, so the start runs nothing that only later screens need.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// Sentry's tools for web pages: recordings of the page, and a form for feedback.
const SENTRY_FOR_PAGES = /^@sentry-internal\/(feedback|replay)|^\.\/feedback(Async|Sync)\.js$/;

/** Code that never runs on a phone, and is left out of its bundle. */
const isNeverRun = (name, platform) =>
  platform !== 'web' &&
  // Firebase's libraries run only if they are linked: see react-native.config.js.
  (SENTRY_FOR_PAGES.test(name) || dependencies[name]?.platforms?.[platform] === null);

config.resolver.resolveRequest = (context, name, platform) => {
  if (isNeverRun(name, platform)) return { type: 'empty' };
  // Because of `inlineRequires`, Metro takes some imports for a `require`. Without this, the bundle would contain these
  // packages in both module formats.
  const isESMImport = context.isESMImport || name === 'immer' || name === '@sentry/core';
  return context.resolveRequest({ ...context, isESMImport }, name, platform);
};
module.exports = config;
