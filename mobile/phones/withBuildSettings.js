const { appendFileSync } = require('node:fs');
const { join } = require('node:path');
const { withAppBuildGradle, withDangerousMod } = require('expo/config-plugins');

const isBuildSetting = (name) => /^(EXPO_PUBLIC_\w+|UPDATES_URL|UPDATES_CERTIFICATE)$/.test(name);

/**
 * Passes the current settings on to Gradle and Xcode, because both bundle the JavaScript again. Without the settings,
 * the app would be a development build, or it would crash when it starts. Xcode reads them from a file. Gradle reads
 * the environment, so its build stops with an error if a variable is missing there.
 */
module.exports = function withBuildSettings(config) {
  const settings = Object.entries(process.env).filter(([name, value]) => value && isBuildSetting(name));
  const configWithGradleSettings = withAppBuildGradle(config, (modConfig) => {
    const quotedNames = settings.map(([name]) => `'${name}'`).join(', ');
    modConfig.modResults.contents += `
for (name in [${quotedNames}])
    if (!System.getenv(name)) throw new GradleException("Set $name: it was set when this project was created.")
`;
    return modConfig;
  });
  return withDangerousMod(configWithGradleSettings, [
    'ios',
    (modConfig) => {
      const exportLines = settings.map(
        ([name, value]) => `export ${name}='${value.replaceAll("'", "'\\''")}'\n`,
      );
      appendFileSync(join(modConfig.modRequest.platformProjectRoot, '.xcode.env'), exportLines.join(''));
      return modConfig;
    },
  ]);
};
