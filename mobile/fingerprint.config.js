const { readFileSync } = require('node:fs');
const { join } = require('node:path');

const { EXPO_PUBLIC_GATEWAY_PRODUCTION, EXPO_PUBLIC_GATEWAY_PRE_PRODUCTION } = process.env;

/**
 * Replaces the certificate's path by its content. The app and its updates may be built on two machines that store the
 * certificate in different folders, and the fingerprint must be the same on both.
 */
function replaceCertificatePath(configText) {
  const { updates, ...config } = JSON.parse(configText);
  const certificatePath = updates?.codeSigningCertificate;
  return JSON.stringify({
    ...config,
    updates: {
      ...updates,
      codeSigningCertificate: certificatePath && readFileSync(join(__dirname, certificatePath), 'utf8'),
    },
  });
}

// The fingerprint identifies the native code of an app. Phones install an over-the-air update only if it was built for
// the same fingerprint. So exclude what can change without a change in native code: the version, and package.json, to
// which "expo prebuild" adds scripts.
module.exports = {
  sourceSkips: ['ExpoConfigVersions', 'PackageJsonScriptsAll'],
  ignorePaths: [
    '../package.json',
    // Gradle changes these files during the build, before it calculates the fingerprint for the app.
    '**/.kotlin/**/*',
    '**/@react-native-masked-view/masked-view/android/src/main/AndroidManifest.xml',
  ],
  // An update that was built for other servers would sign out all users, so the servers are part of the fingerprint.
  extraSources: [
    {
      type: 'contents',
      id: 'servers',
      contents: JSON.stringify([EXPO_PUBLIC_GATEWAY_PRODUCTION, EXPO_PUBLIC_GATEWAY_PRE_PRODUCTION]),
      reasons: ['servers'],
    },
  ],
  fileHookTransform: (source, content) =>
    source.type === 'contents' && source.id === 'expoConfig'
      ? replaceCertificatePath(String(content))
      : content,
};
