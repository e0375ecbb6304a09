const { resolve } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

const ROOT = resolve(__dirname, '../..');

/** Each app carries a file that Firebase's console gives for it, and that is no part of the sources. */
const withFile = (config, platform, setting) =>
  withDangerousMod(config, [
    platform,
    (project) => {
      const file = process.env[setting];
      if (!file) throw new Error(`${setting} must name the file that Firebase's console gives for this app.`);
      project[platform].googleServicesFile = resolve(ROOT, file);
      return project;
    },
  ]);

/**
 * Scripts are made without Firebase's files, but no project is: push messages would stay out without a word, and Xcode
 * would end the build after many minutes.
 */
module.exports = (config) =>
  withFile(withFile(config, 'android', 'GOOGLE_SERVICES_ANDROID'), 'ios', 'GOOGLE_SERVICES_IOS');
