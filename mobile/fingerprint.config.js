const { readFileSync } = require('node:fs');
const { join } = require('node:path');

const { EXPO_PUBLIC_GATEWAY_PRODUCTION, EXPO_PUBLIC_GATEWAY_PRE_PRODUCTION } = process.env;

/** Apps and scripts may be made on two machines, and each keeps the certificate in a place of its own. */
function withoutPlaces(text) {
  const { updates, ...config } = JSON.parse(text);
  const certificate = updates?.codeSigningCertificate;
  return JSON.stringify({
    ...config,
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
    // Gradle changes these while it builds, and only then has the app's native side named.
    '**/.kotlin/**/*',
    '**/@react-native-masked-view/masked-view/android/src/main/AndroidManifest.xml',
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
