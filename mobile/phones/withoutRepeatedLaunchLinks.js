const { CodeGenerator, withMainActivity } = require('expo/config-plugins');

const CODE_INSERTIONS = [
  {
    // Android can end the app in the background. When the user returns, Android starts the app with the old intent,
    // which would open an old link or push message again. Replace it with an intent that contains no link.
    tag: 'launch-intent-return',
    anchor: /^ {2}override fun onCreate\(savedInstanceState: Bundle\?\) \{$/,
    newSrc: `    val isFromRecents = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromRecents) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }`,
  },
  {
    // If the user returns by tapping a link, Android delivers it in a second intent, before JavaScript can listen.
    // The app only reads the launch intent when it starts, so replace the launch intent by the new one.
    tag: 'launch-intent-new',
    anchor: /^class MainActivity : ReactActivity\(\) \{$/,
    newSrc: `  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`,
  },
];

/**
 * Opens a link or push message only if the user has just tapped it. Throws if MainActivity lacks one of the anchors.
 */
module.exports = function withoutRepeatedLaunchLinks(config) {
  return withMainActivity(config, (modConfig) => {
    for (const insertion of CODE_INSERTIONS)
      modConfig.modResults.contents = CodeGenerator.mergeContents({
        ...insertion,
        src: modConfig.modResults.contents,
        offset: 1,
        comment: '  //',
      }).contents;
    return modConfig;
  });
};
