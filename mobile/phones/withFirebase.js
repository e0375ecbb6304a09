const { resolve } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

const ROOT = resolve(__dirname, '../..');

/**
 * Adds the configuration file from the Firebase console. The file isn't in the repository: an environment variable
 * contains its path.
 */
const withFirebaseFile = (config, platform, variableName) =>
  withDangerousMod(config, [
    platform,
    (modConfig) => {
      const file = process.env[variableName];
      if (!file)
        throw new Error(
          `Set ${variableName} to the configuration file for this app from the Firebase console.`,
        );
      modConfig[platform].googleServicesFile = resolve(ROOT, file);
      return modConfig;
    },
  ]);

/**
 * Stops "expo prebuild" if a Firebase file is missing. Otherwise the Android app would receive no push messages, and
 * the Xcode build would fail after many minutes. "npm run bundle" works without these files.
 */
module.exports = (config) =>
  withFirebaseFile(
    withFirebaseFile(config, 'android', 'GOOGLE_SERVICES_ANDROID'),
    'ios',
    'GOOGLE_SERVICES_IOS',
  );
