import { readFileSync } from 'node:fs';

const SHA256_FINGERPRINT = /^([\dA-F]{2}:){31}[\dA-F]{2}$/;

/**
 * Reads the comma-separated fingerprints of the signing certificates. There can be several, because each store may
 * sign the app with its own certificate. Android ignores wrong fingerprints without an error, so check them here.
 */
const parseFingerprints = (fingerprintList) =>
  fingerprintList.split(',').map((text) => {
    const fingerprint = text.trim().toUpperCase();
    if (!SHA256_FINGERPRINT.test(fingerprint))
      throw new Error(`ANDROID_FINGERPRINT: "${text}" must be a SHA-256 fingerprint, 32 pairs like "1A:2B".`);
    return fingerprint;
  });

/**
 * Writes the two files that Android and iOS download from the web host to verify the app. With them, links to the web
 * app open the installed app instead of a browser. Banks use such a link to lead users back after a payment.
 */
export function createAppLinksPlugin({ ANDROID_FINGERPRINT, APPLE_TEAM }) {
  const { android, ios } = JSON.parse(readFileSync(new URL('../app.json', import.meta.url), 'utf8')).expo;
  const contentByFileName = {};
  if (ANDROID_FINGERPRINT)
    contentByFileName['assetlinks.json'] = [
      {
        relation: ['delegate_permission/common.handle_all_urls'],
        target: {
          namespace: 'android_app',
          package_name: android.package,
          sha256_cert_fingerprints: parseFingerprints(ANDROID_FINGERPRINT),
        },
      },
    ];
  if (APPLE_TEAM)
    contentByFileName['apple-app-site-association'] = {
      applinks: {
        details: [
          {
            appIDs: [`${APPLE_TEAM}.${ios.bundleIdentifier}`],
            components: [{ '/': '/api/*', exclude: true }, { '/': '*' }],
          },
        ],
      },
    };
  return {
    name: 'app-links',
    apply: 'build',
    generateBundle() {
      for (const [fileName, content] of Object.entries(contentByFileName))
        this.emitFile({
          type: 'asset',
          fileName: `.well-known/${fileName}`,
          source: JSON.stringify(content),
        });
    },
  };
}
