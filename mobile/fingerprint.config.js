const { readFileSync } = require('node:fs');
const { join, relative, resolve } = require('node:path');

const { GOOGLE_SERVICES_ANDROID, GOOGLE_SERVICES_IOS } = process.env;
const { EXPO_PUBLIC_GATEWAY_PRODUCTION, EXPO_PUBLIC_GATEWAY_PRE_PRODUCTION } = process.env;

const firebaseFiles = [GOOGLE_SERVICES_ANDROID, GOOGLE_SERVICES_IOS].filter(Boolean);

/** Apps and scripts may be made on two machines, and each keeps the publisher's files in a place of its own. */
function withoutPlaces(text) {
  const { android, ios, updates, ...config } = JSON.parse(text);
  const certificate = updates?.codeSigningCertificate;
  return JSON.stringify({
    ...config,
    android: { ...android, googleServicesFile: undefined },
    ios: { ...ios, googleServicesFile: undefined },
    updates: {
      ...updates,
      codeSigningCertificate: certificate && readFileSync(join(__dirname, certificate), 'utf8'),
    },
  });
}

// What tells one native side from another when phones take scripts over the air. Releases that differ in their version
// alone share theirs, and "expo prebuild" writes scripts of its own into package.json.
module.exports = {
  sourceSkips: ['ExpoConfigVersions', 'PackageJsonScriptsAll'],
  ignorePaths: [
    '../package.json',
    ...firebaseFiles.map((file) => relative(__dirname, resolve(__dirname, file))),
  ],
  // Scripts that were made for other servers would sign everybody out.
  extraSources: [
    {
      type: 'contents',
      id: 'servers',
      contents: JSON.stringify([EXPO_PUBLIC_GATEWAY_PRODUCTION, EXPO_PUBLIC_GATEWAY_PRE_PRODUCTION]),
      reasons: ['servers'],
    },
  ],
  fileHookTransform: (source, chunk) =>
    source.type === 'contents' && source.id === 'expoConfig' ? withoutPlaces(String(chunk)) : chunk,
};
