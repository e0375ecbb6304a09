// Firebase's configuration files are no part of the sources. A phone build with push messages, the native crash
// log and Firebase's analytics names them; without them these stay silent.
const { GOOGLE_SERVICES_ANDROID, GOOGLE_SERVICES_IOS } = process.env;

module.exports = ({ config }) => {
  if (!GOOGLE_SERVICES_ANDROID || !GOOGLE_SERVICES_IOS) return config;
  return {
    ...config,
    android: { ...config.android, googleServicesFile: GOOGLE_SERVICES_ANDROID },
    ios: { ...config.ios, googleServicesFile: GOOGLE_SERVICES_IOS },
    plugins: [...(config.plugins ?? []), '@react-native-firebase/app', '@react-native-firebase/crashlytics'],
  };
};
