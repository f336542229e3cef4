const { withPlugins } = require('expo/config-plugins');

/** Applies a plug-in only to one system, although it would change both. */
module.exports = (config, { plugin, system }) => {
  const other = system === 'ios' ? 'android' : 'ios';
  const untouched = { ...config.mods?.[other] };
  const prepared = withPlugins(config, [plugin]);
  return { ...prepared, mods: { ...prepared.mods, [other]: untouched } };
};
