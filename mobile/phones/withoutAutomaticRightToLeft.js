const { AndroidConfig, CodeGenerator, withAndroidManifest, withAppDelegate } = require('expo/config-plugins');

/**
 * Turns off the automatic right-to-left layout of Android and iOS. The app's components already arrange their rows
 * from right to left. On phones that are set to Persian, the system would reverse these rows again.
 */
module.exports = function withoutAutomaticRightToLeft(config) {
  const configWithAndroidLayout = withAndroidManifest(config, (modConfig) => {
    const { $: attributes } = AndroidConfig.Manifest.getMainApplicationOrThrow(modConfig.modResults);
    // Some libraries set `supportsRtl` to true. Without `tools:replace`, the Android build fails with a conflict.
    Object.assign(attributes, { 'android:supportsRtl': 'false', 'tools:replace': 'android:supportsRtl' });
    return modConfig;
  });
  return withAppDelegate(configWithAndroidLayout, (modConfig) => {
    modConfig.modResults.contents = CodeGenerator.mergeContents({
      src: modConfig.modResults.contents,
      tag: 'left-to-right',
      comment: '//',
      anchor: /let delegate = ReactNativeDelegate\(\)/,
      offset: 0,
      // React Native reads this value when it starts, so it must be set before the delegate is created.
      newSrc: '    UserDefaults.standard.register(defaults: ["RCTI18nUtil_allowRTL": false])',
    }).contents;
    return modConfig;
  });
};
