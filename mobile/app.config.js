const { version } = require('../package.json');
const withCodePush = require('./phones/withCodePush');
const withFirebase = require('./phones/withFirebase');
const withoutRepeatedLaunchLinks = require('./phones/withoutRepeatedLaunchLinks');
const withoutAutomaticRightToLeft = require('./phones/withoutAutomaticRightToLeft');
const withLicenceNotices = require('./phones/withLicenceNotices');
const withBuildSettings = require('./phones/withBuildSettings');
const withAppleTeam = require('./phones/withAppleTeam');

const { EXPO_PUBLIC_WEB_HOST } = process.env;
const { EXPO_PUBLIC_ENV: env = 'production', EXPO_PUBLIC_STORE: storeName = 'google-play' } = process.env;

// App stores don't accept suffixes: the version "5.13.0-beta.1" becomes "5.13.0".
const [releaseVersion] = version.split('-');
// Stores accept a release only if its build number is higher than the previous one. Servers receive the same number:
// calculate it like `versionToBuildNumber` in libs/core.
const buildNumber = releaseVersion.split('.').reduce((number, part) => number * 1000 + Number(part), 0);

// Links to this host open the installed app. Android and iOS first verify the app with two files on the host
// (vite/appLinksPlugin.mjs). The default must be the same host as `webAppHost` in libs/core/src/servers.ts.
const webAppHost = EXPO_PUBLIC_WEB_HOST ?? 'app.mirvela.app';
const webLinksIntentFilter = {
  action: 'VIEW',
  autoVerify: true,
  category: ['BROWSABLE', 'DEFAULT'],
  data: ['https', 'http'].map((scheme) => ({ scheme, host: webAppHost })),
};

module.exports = ({ config }) => {
  const appConfig = {
    ...config,
    version: releaseVersion,
    android: { ...config.android, versionCode: buildNumber, intentFilters: [webLinksIntentFilter] },
    ios: {
      ...config.ios,
      buildNumber: String(buildNumber),
      associatedDomains: [`applinks:${webAppHost}`],
    },
    plugins: [
      ...config.plugins,
      withLicenceNotices,
      withoutRepeatedLaunchLinks,
      withoutAutomaticRightToLeft,
      withBuildSettings,
      withAppleTeam,
      withFirebase,
    ],
  };
  return withCodePush(appConfig, { env, storeName });
};
