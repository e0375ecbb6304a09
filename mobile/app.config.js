const { version } = require('../package.json');
const withCodePush = require('./phones/withCodePush');
const withLaunchIntent = require('./phones/withLaunchIntent');
const withNotices = require('./phones/withNotices');

// Firebase's configuration files are no part of the sources. A phone build with push messages, the native crash
// log and Firebase's analytics names them; without them these stay silent.
const { GOOGLE_SERVICES_ANDROID, GOOGLE_SERVICES_IOS, EXPO_PUBLIC_WEB_HOST } = process.env;
const { EXPO_PUBLIC_ENV: env = 'production', EXPO_PUBLIC_STORE: storeName = 'google-play' } = process.env;

// A store takes nothing with the number of an earlier release. It is the one that the app tells its servers:
// `versionToBuildNumber` in libs/core.
const buildNumber = version.split('.').reduce((number, part) => number * 1000 + Number.parseInt(part, 10), 0);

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
  const hasFirebase = GOOGLE_SERVICES_ANDROID && GOOGLE_SERVICES_IOS;
  const notifications = {
    icon: './phones/notification.png',
    color: '#9B55CA',
    // For the right to receive push messages on iPhones.
    ...(hasFirebase && { mode: 'production' }),
  };
  const app = {
    ...config,
    version,
    android: {
      ...config.android,
      versionCode: buildNumber,
      intentFilters: [links],
      ...(hasFirebase && { googleServicesFile: GOOGLE_SERVICES_ANDROID }),
    },
    ios: {
      ...config.ios,
      buildNumber: String(buildNumber),
      associatedDomains: [`applinks:${host}`],
      ...(hasFirebase && { googleServicesFile: GOOGLE_SERVICES_IOS }),
    },
    plugins: [
      ...config.plugins,
      withNotices,
      withLaunchIntent,
      ['expo-notifications', notifications],
      ...(hasFirebase ? ['@react-native-firebase/app', '@react-native-firebase/crashlytics'] : []),
    ],
  };
  return withCodePush(app, { env, storeName });
};
