module.exports = (api) => {
  if (!api.caller((caller) => caller?.platform === 'web')) return { presets: ['babel-preset-expo'] };
  // Only phones run worklets from copies of their source. In a browser these would be a fifteenth of the code.
  const worklets = ['react-native-worklets/plugin', { omitNativeOnlyData: true }];
  return {
    presets: [{ plugins: [worklets] }, ['babel-preset-expo', { worklets: false, reanimated: false }]],
  };
};
