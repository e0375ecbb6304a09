const { appendFileSync } = require('node:fs');
const { join } = require('node:path');
const { withAppBuildGradle, withDangerousMod } = require('expo/config-plugins');

const isSetting = (name) => /^(EXPO_PUBLIC_\w+|UPDATES_URL|UPDATES_CERTIFICATE)$/.test(name);

/**
 * Gradle and Xcode make the app's scripts anew. Without the settings that its project was made with, a release would be
 * a development build, or end at its start. Xcode gets them in a file, and Gradle stops where one is missing.
 */
module.exports = function withSettings(config) {
  const settings = Object.entries(process.env).filter(([name, value]) => value && isSetting(name));
  const android = withAppBuildGradle(config, (result) => {
    const names = settings.map(([name]) => `'${name}'`).join(', ');
    result.modResults.contents += `
for (name in [${names}])
    if (!System.getenv(name)) throw new GradleException("$name is missing: this project was made with it.")
`;
    return result;
  });
  return withDangerousMod(android, [
    'ios',
    (result) => {
      const lines = settings.map(([name, value]) => `export ${name}='${value.replaceAll("'", "'\\''")}'\n`);
      appendFileSync(join(result.modRequest.platformProjectRoot, '.xcode.env'), lines.join(''));
      return result;
    },
  ]);
};
