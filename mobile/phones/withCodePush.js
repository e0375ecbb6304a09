const { X509Certificate } = require('node:crypto');
const { readFileSync } = require('node:fs');
const { join, relative, resolve } = require('node:path');

const { UPDATES_URL, UPDATES_CERTIFICATE } = process.env;
const MOBILE_FOLDER = join(__dirname, '..');
/** The object identifier (OID) that certificates for code signing contain. */
const CODE_SIGNING_OID = '1.3.6.1.5.5.7.3.3';

/**
 * Checks the certificate before it becomes part of the app. With a wrong certificate, the app would silently refuse
 * updates.
 */
function isValidCertificate(certificateFile) {
  const certificateText = readFileSync(certificateFile, 'utf8');
  if (certificateText.includes('PRIVATE KEY')) return false;
  const { keyUsage, validTo } = new X509Certificate(certificateText);
  return keyUsage?.includes(CODE_SIGNING_OID) && Date.parse(validTo) > Date.now();
}

/**
 * Configures over-the-air updates. The native code checks for an update at each start, before any JavaScript runs, so
 * that a release that crashes at the start can still be replaced. A downloaded update runs from the next start on.
 */
module.exports = function withCodePush(config, { env, storeName }) {
  if (!UPDATES_URL && !UPDATES_CERTIFICATE) return { ...config, updates: { enabled: false } };
  if (!UPDATES_URL || !UPDATES_CERTIFICATE)
    throw new Error(
      'Set both UPDATES_URL (the URL of the updates) and UPDATES_CERTIFICATE (the file with their certificate), or neither.',
    );
  // Tools run this file in different working directories, so resolve the path from the project's root folder.
  const certificateFile = resolve(MOBILE_FOLDER, '..', UPDATES_CERTIFICATE);
  if (!isValidCertificate(certificateFile))
    throw new Error(
      `${certificateFile} must contain a code signing certificate that has not expired, and no private key.`,
    );
  return {
    ...config,
    // Phones only install updates that were built for the same native code (fingerprint.config.js).
    runtimeVersion: { policy: 'fingerprint' },
    updates: {
      url: UPDATES_URL,
      checkAutomatically: 'ON_LOAD',
      fallbackToCacheTimeout: 0,
      codeSigningCertificate: relative(MOBILE_FOLDER, certificateFile),
      codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
      // The name of the app store is compiled into the JavaScript. These headers are part of the fingerprint, and an
      // app only installs updates with its own fingerprint. So it never gets an update that was built for another
      // store.
      requestHeaders: { 'x-environment': env, 'x-store': storeName },
    },
  };
};
