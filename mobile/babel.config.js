// Jest runs without the module loader that import() needs.
const importByRequire = ({ template }) => ({
  visitor: {
    CallExpression(path) {
      if (path.node.callee.type !== 'Import') return;
      const load = template.expression('Promise.resolve().then(() => require(MODULE))');
      path.replaceWith(load({ MODULE: path.node.arguments[0] }));
    },
  },
});

// The web bundle does without the native sources of worklets. Jest keeps the plain preset: this plugin
// changes the options that it is given, which spoils Jest's cache.
module.exports = (api) => {
  if (api.caller((caller) => caller?.bundler === 'jest'))
    return { presets: ['babel-preset-expo'], plugins: [importByRequire] };
  if (api.caller((caller) => caller?.platform !== 'web')) return { presets: ['babel-preset-expo'] };
  return {
    presets: [['babel-preset-expo', { worklets: false }]],
    plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
  };
};
