const { relative, join } = require('node:path');

const { UPDATES_URL, UPDATES_CERTIFICATE } = process.env;

/**
 * Lets phones take newer scripts over the air. The app's native side asks for them at each start, before any script
 * runs, so that a release that fails can be followed by a sound one. What has come runs from the next start on.
 */
module.exports = function withCodePush(config, { env, storeName }) {
  if (!UPDATES_URL) return { ...config, updates: { enabled: false } };
  if (!UPDATES_CERTIFICATE)
    throw new Error(
      'UPDATES_CERTIFICATE must name the certificate that scripts from UPDATES_URL are signed for.',
    );
  return {
    ...config,
    // Names what the native side is made of: scripts for another one are never run.
    runtimeVersion: { policy: 'fingerprint' },
    updates: {
      url: UPDATES_URL,
      checkAutomatically: 'ON_LOAD',
      fallbackToCacheTimeout: 0,
      codeSigningCertificate: relative(join(__dirname, '..'), UPDATES_CERTIFICATE),
      codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
      // Scripts know their store and their servers from their build, so these count as part of the native side.
      requestHeaders: { 'x-environment': env, 'x-store': storeName },
    },
  };
};
