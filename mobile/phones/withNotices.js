const { copyFileSync, existsSync, mkdirSync } = require('node:fs');
const { join } = require('node:path');
const { IOSConfig, withDangerousMod, withXcodeProject } = require('expo/config-plugins');

const NAME = 'licences.txt';
const NOTICES = join(__dirname, '../dist-phones', NAME);

function copyTo(folder) {
  if (!existsSync(NOTICES))
    throw new Error('The notices of the libraries are missing. "npm run bundle" writes them.');
  mkdirSync(folder, { recursive: true });
  copyFileSync(NOTICES, join(folder, NAME));
}

/** Puts the notices of all libraries into the apps. */
module.exports = function withNotices(config) {
  const android = withDangerousMod(config, [
    'android',
    (result) => {
      copyTo(join(result.modRequest.platformProjectRoot, 'app/src/main/assets'));
      return result;
    },
  ]);
  return withXcodeProject(android, (result) => {
    const { platformProjectRoot, projectName } = result.modRequest;
    copyTo(join(platformProjectRoot, projectName));
    IOSConfig.XcodeUtils.addResourceFileToGroup({
      filepath: `${projectName}/${NAME}`,
      groupName: projectName,
      isBuildFile: true,
      project: result.modResults,
    });
    return result;
  });
};
