const { getDefaultConfig } = require('expo/metro-config');

const { dependencies } = require('./react-native.config');

// The newer fetch on phones answers before the body is there, and Android's takes a body that broke off for a whole one.
// A lost network would then look like an answer of the service, and cost the session.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

// Expo's live bindings would run every default import together with its importer, and make the bundles a seventh larger.
// Only a package that assigns to its exports later would need them, and none here does.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS = '0';

const config = getDefaultConfig(__dirname);
// EXPO_PUBLIC_ values are written into cached code, so each set of values has its own cache.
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

/** What a phone's bundle would contain although it never runs there. */
const isNeverRun = (name, platform) =>
  platform !== 'web' &&
  // Firebase's kits can't run unless they are linked.
  (SENTRY_FOR_PAGES.test(name) || dependencies[name]?.platforms?.[platform] === null);

config.resolver.resolveRequest = (context, name, platform) => {
  if (isNeverRun(name, platform)) return { type: 'empty' };
  // Where imports are inlined, Metro takes some for a `require`, and these packages would come in both module formats.
  const isESMImport = context.isESMImport || name === 'immer' || name === '@sentry/core';
  return context.resolveRequest({ ...context, isESMImport }, name, platform);
};
module.exports = config;
