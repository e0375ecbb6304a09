const { copyFileSync, existsSync, mkdirSync } = require('node:fs');
const { join } = require('node:path');
const { IOSConfig, withDangerousMod, withXcodeProject } = require('expo/config-plugins');

const NOTICES_FILE_NAME = 'licences.txt';
const NOTICES_FILE = join(__dirname, '../dist-phones', NOTICES_FILE_NAME);

function copyNoticesTo(folder) {
  if (!existsSync(NOTICES_FILE))
    throw new Error(`${NOTICES_FILE} is missing. Run "npm run bundle" first: it creates this file.`);
  mkdirSync(folder, { recursive: true });
  copyFileSync(NOTICES_FILE, join(folder, NOTICES_FILE_NAME));
}

/** Adds the licence notices of all libraries to the Android and iOS apps. */
module.exports = function withLicenceNotices(config) {
  const configWithAndroidNotices = withDangerousMod(config, [
    'android',
    (modConfig) => {
      copyNoticesTo(join(modConfig.modRequest.platformProjectRoot, 'app/src/main/assets'));
      return modConfig;
    },
  ]);
  return withXcodeProject(configWithAndroidNotices, (modConfig) => {
    const { platformProjectRoot, projectName } = modConfig.modRequest;
    copyNoticesTo(join(platformProjectRoot, projectName));
    IOSConfig.XcodeUtils.addResourceFileToGroup({
      filepath: `${projectName}/${NOTICES_FILE_NAME}`,
      groupName: projectName,
      isBuildFile: true,
      project: modConfig.modResults,
    });
    return modConfig;
  });
};
