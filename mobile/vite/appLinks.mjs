import { readFileSync } from 'node:fs';

const FINGERPRINT = /^([\dA-F]{2}:){31}[\dA-F]{2}$/;

/** Each store may sign with a certificate of its own. Phones pass over a wrong fingerprint without a word. */
const fingerprintsOf = (setting) =>
  setting.split(',').map((part) => {
    const fingerprint = part.trim().toUpperCase();
    if (!FINGERPRINT.test(fingerprint))
      throw new Error(`ANDROID_FINGERPRINT: "${part}" must be a SHA-256 fingerprint, 32 pairs like "1A:2B".`);
    return fingerprint;
  });

/**
 * The two files by which the web app's host vouches for the phones' apps: with them a link to it, as the bank's way
 * back is one, opens the installed app in place of a browser.
 */
export function appLinks({ ANDROID_FINGERPRINT, APPLE_TEAM }) {
  const { android, ios } = JSON.parse(readFileSync(new URL('../app.json', import.meta.url), 'utf8')).expo;
  const files = {};
  if (ANDROID_FINGERPRINT)
    files['assetlinks.json'] = [
      {
        relation: ['delegate_permission/common.handle_all_urls'],
        target: {
          namespace: 'android_app',
          package_name: android.package,
          sha256_cert_fingerprints: fingerprintsOf(ANDROID_FINGERPRINT),
        },
      },
    ];
  if (APPLE_TEAM)
    files['apple-app-site-association'] = {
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
      for (const [name, content] of Object.entries(files))
        this.emitFile({ type: 'asset', fileName: `.well-known/${name}`, source: JSON.stringify(content) });
    },
  };
}
