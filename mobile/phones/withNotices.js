const { copyFileSync, existsSync, mkdirSync } = require('node:fs');
const { join } = require('node:path');
const { IOSConfig, withDangerousMod, withXcodeProject } = require('expo/config-plugins');

const FILE_NAME = 'licences.txt';
const NOTICES_FILE = join(__dirname, '../dist-phones', FILE_NAME);

function copyNoticesTo(folder) {
  if (!existsSync(NOTICES_FILE))
    throw new Error(`${NOTICES_FILE} is missing. Run "npm run bundle" first: it creates this file.`);
  mkdirSync(folder, { recursive: true });
  copyFileSync(NOTICES_FILE, join(folder, FILE_NAME));
}

/** Adds the licence notices of all libraries to the Android and iOS apps. */
module.exports = function withNotices(config) {
  const configWithAndroid = withDangerousMod(config, [
    'android',
    (modConfig) => {
      copyNoticesTo(join(modConfig.modRequest.platformProjectRoot, 'app/src/main/assets'));
      return modConfig;
    },
  ]);
  return withXcodeProject(configWithAndroid, (modConfig) => {
    const { platformProjectRoot, projectName } = modConfig.modRequest;
    copyNoticesTo(join(platformProjectRoot, projectName));
    IOSConfig.XcodeUtils.addResourceFileToGroup({
      filepath: `${projectName}/${FILE_NAME}`,
      groupName: projectName,
      isBuildFile: true,
      project: modConfig.modResults,
    });
    return modConfig;
  });
};
