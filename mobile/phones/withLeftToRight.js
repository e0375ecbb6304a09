const { AndroidConfig, CodeGenerator, withAndroidManifest, withAppDelegate } = require('expo/config-plugins');

/** Components reverse their own rows: a phone set to Persian must not turn them round once more. */
module.exports = function withLeftToRight(config) {
  const android = withAndroidManifest(config, (result) => {
    const { $: attributes } = AndroidConfig.Manifest.getMainApplicationOrThrow(result.modResults);
    // Some libraries ask for the opposite.
    Object.assign(attributes, { 'android:supportsRtl': 'false', 'tools:replace': 'android:supportsRtl' });
    return result;
  });
  return withAppDelegate(android, (result) => {
    result.modResults.contents = CodeGenerator.mergeContents({
      src: result.modResults.contents,
      tag: 'left-to-right',
      comment: '//',
      anchor: /let delegate = ReactNativeDelegate\(\)/,
      offset: 0,
      // React Native reads it when it starts.
      newSrc: '    UserDefaults.standard.register(defaults: ["RCTI18nUtil_allowRTL": false])',
    }).contents;
    return result;
  });
};
