const { version } = require('../package.json');
const withCodePush = require('./phones/withCodePush');
const withFirebase = require('./phones/withFirebase');
const withLaunchIntent = require('./phones/withLaunchIntent');
const withLeftToRight = require('./phones/withLeftToRight');
const withNotices = require('./phones/withNotices');
const withSettings = require('./phones/withSettings');
const withTeam = require('./phones/withTeam');

const { EXPO_PUBLIC_WEB_HOST } = process.env;
const { EXPO_PUBLIC_ENV: env = 'production', EXPO_PUBLIC_STORE: storeName = 'google-play' } = process.env;

// Stores take whole numbers alone: "5.13.0-beta.1" is 5.13.0 there.
const [release] = version.split('-');
// A store takes nothing with the number of an earlier release. It is the one that the app tells its servers:
// `versionToBuildNumber` in libs/core.
const buildNumber = release.split('.').reduce((number, part) => number * 1000 + Number(part), 0);

// Links to the web app open the installed app, once its host vouches for it ("assetlinks.json" and
// "apple-app-site-association"). The host is the one of libs/core/src/config.ts.
const host = EXPO_PUBLIC_WEB_HOST ?? 'app.mirvela.app';
const links = {
  action: 'VIEW',
  autoVerify: true,
  category: ['BROWSABLE', 'DEFAULT'],
  data: ['https', 'http'].map((scheme) => ({ scheme, host })),
};

module.exports = ({ config }) => {
  const app = {
    ...config,
    version: release,
    android: { ...config.android, versionCode: buildNumber, intentFilters: [links] },
    ios: {
      ...config.ios,
      buildNumber: String(buildNumber),
      associatedDomains: [`applinks:${host}`],
    },
    plugins: [
      ...config.plugins,
      withNotices,
      withLaunchIntent,
      withLeftToRight,
      withSettings,
      withTeam,
      withFirebase,
    ],
  };
  return withCodePush(app, { env, storeName });
};
