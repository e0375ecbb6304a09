// The web bundle does without the native sources of worklets. Jest keeps the plain preset: this plugin
// changes the options that it is given, which spoils Jest's cache.
module.exports = (api) => {
  const webBundle = api.caller((caller) => caller?.platform === 'web' && caller.bundler !== 'jest');
  if (!webBundle) return { presets: ['babel-preset-expo'] };
  return {
    presets: [['babel-preset-expo', { worklets: false }]],
    plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
  };
};
