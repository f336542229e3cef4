const { withPlugins } = require('expo/config-plugins');

/** Firebase's plug-in prepares both systems, and stops an Android prebuild that lacks the project's file. */
module.exports = (config) => {
  const android = { ...config.mods?.android };
  const prepared = withPlugins(config, ['@react-native-firebase/app']);
  return { ...prepared, mods: { ...prepared.mods, android } };
};
