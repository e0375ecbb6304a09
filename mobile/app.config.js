// Firebase's configuration files are no part of the sources. A phone build with push messages, the native crash
// log and Firebase's analytics names them; without them these stay silent.
const { GOOGLE_SERVICES_ANDROID, GOOGLE_SERVICES_IOS, EXPO_PUBLIC_WEB_HOST } = process.env;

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
  return {
    ...config,
    android: {
      ...config.android,
      intentFilters: [links],
      ...(hasFirebase && { googleServicesFile: GOOGLE_SERVICES_ANDROID }),
    },
    ios: {
      ...config.ios,
      associatedDomains: [`applinks:${host}`],
      ...(hasFirebase && { googleServicesFile: GOOGLE_SERVICES_IOS }),
    },
    ...(hasFirebase && {
      plugins: [
        ...(config.plugins ?? []),
        '@react-native-firebase/app',
        '@react-native-firebase/crashlytics',
        // For the right to receive push messages on iPhones.
        ['expo-notifications', { mode: 'production' }],
      ],
    }),
  };
};
