const { X509Certificate } = require('node:crypto');
const { readFileSync } = require('node:fs');
const { join, relative, resolve } = require('node:path');

const { UPDATES_URL, UPDATES_CERTIFICATE } = process.env;
const MOBILE = join(__dirname, '..');
/** What a certificate is for when it is for code. */
const CODE_SIGNING = '1.3.6.1.5.5.7.3.3';

/** Each app carries the file whole, and with a wrong one it refuses all scripts without a word. */
function isSound(file) {
  const text = readFileSync(file, 'utf8');
  if (text.includes('PRIVATE KEY')) return false;
  const { keyUsage, validTo } = new X509Certificate(text);
  return keyUsage?.includes(CODE_SIGNING) && Date.parse(validTo) > Date.now();
}

/**
 * Lets phones take newer scripts over the air. The app's native side asks for them at each start, before any script
 * runs, so that a release that fails can be followed by a sound one. What has come runs from the next start on.
 */
module.exports = function withCodePush(config, { env, storeName }) {
  if (!UPDATES_URL && !UPDATES_CERTIFICATE) return { ...config, updates: { enabled: false } };
  if (!UPDATES_URL || !UPDATES_CERTIFICATE)
    throw new Error(
      'UPDATES_URL must name the address of newer scripts, and UPDATES_CERTIFICATE the certificate that they are signed for.',
    );
  // This runs in several folders, and all of them mean the same file.
  const certificate = resolve(MOBILE, '..', UPDATES_CERTIFICATE);
  if (!isSound(certificate))
    throw new Error(
      `${certificate} must hold a certificate for signing code that is still valid, and no private key.`,
    );
  return {
    ...config,
    // Names what the native side is made of: scripts for another one are never run.
    runtimeVersion: { policy: 'fingerprint' },
    updates: {
      url: UPDATES_URL,
      checkAutomatically: 'ON_LOAD',
      fallbackToCacheTimeout: 0,
      codeSigningCertificate: relative(MOBILE, certificate),
      codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
      // Scripts know their store from their build, so it counts as part of the native side.
      requestHeaders: { 'x-environment': env, 'x-store': storeName },
    },
  };
};
