const { CodeGenerator, withMainActivity } = require('expo/config-plugins');

// When Android has ended the app and brings it back, it does so with the intent that once started it: an old link or
// push message would open again. What she taps then comes right after, before anything could hear of it: it takes the
// intent's place, where the start looks.
const PARTS = [
  {
    tag: 'launch-intent-return',
    anchor: /^ {2}override fun onCreate\(savedInstanceState: Bundle\?\) \{$/,
    newSrc: `    val isFromRecents = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromRecents) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }`,
  },
  {
    tag: 'launch-intent-new',
    anchor: /^class MainActivity : ReactActivity\(\) \{$/,
    newSrc: `  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`,
  },
];

/** Opens the app with a link or a push message only if she has just tapped it. Fails when the activity is another one. */
module.exports = function withLaunchIntent(config) {
  return withMainActivity(config, (result) => {
    for (const part of PARTS)
      result.modResults.contents = CodeGenerator.mergeContents({
        ...part,
        src: result.modResults.contents,
        offset: 1,
        comment: '  //',
      }).contents;
    return result;
  });
};
