import { readFileSync } from 'node:fs';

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
          // Each store may sign with a certificate of its own.
          sha256_cert_fingerprints: ANDROID_FINGERPRINT.split(',').map((print) => print.trim().toUpperCase()),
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
