const { withPlugins } = require('expo/config-plugins');

/** Lets a plug-in that prepares both systems prepare only one. */
module.exports = (config, { plugin, system }) => {
  const other = system === 'ios' ? 'android' : 'ios';
  const untouched = { ...config.mods?.[other] };
  const prepared = withPlugins(config, [plugin]);
  return { ...prepared, mods: { ...prepared.mods, [other]: untouched } };
};
