const { getDefaultConfig } = require('expo/metro-config');

// The newer fetch on phones answers before the body is there, and Android's takes a body that broke off for a whole one.
// A lost network would then look like an answer of the service, and cost the session.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

const config = getDefaultConfig(__dirname);
// EXPO_PUBLIC_ values are written into cached code, so each set of values has its own cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(([one], [other]) => one.localeCompare(other)),
);
// A module runs when its first export is used, so the start runs none of what only later screens need.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
module.exports = config;
