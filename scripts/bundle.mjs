import { execFile } from 'node:child_process';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { buildWeb } from './build.mjs';
import { getBinPath, install, ROOT, run } from './tools.mjs';

const MOBILE_FOLDER = join(ROOT, 'mobile');
const EXPORT_FOLDER = join(MOBILE_FOLDER, 'dist-phones');
const UPDATES_FOLDER = join(MOBILE_FOLDER, 'dist-updates');
const PLATFORMS = ['android', 'ios'];
const { UPDATES_URL, UPDATES_CERTIFICATE, UPDATES_KEY } = process.env;

/** Returns the fingerprint of an app's native code, and the files that it was calculated from. */
async function getFingerprint(platform) {
  const options = ['fingerprint:generate', '--platform', platform];
  const { stdout } = await promisify(execFile)(getBinPath('expo-updates'), options, {
    cwd: MOBILE_FOLDER,
    maxBuffer: 2 ** 26,
  });
  const { hash, sources } = JSON.parse(stdout);
  return {
    hash,
    files: sources.flatMap(({ filePath }) => (filePath ? [join(MOBILE_FOLDER, filePath)] : [])),
  };
}

/** Lists the source files in a platform's JavaScript bundle. Its source maps name them. */
function listBundledFiles(platform) {
  const bundleFolder = join(EXPORT_FOLDER, '_expo/static/js', platform);
  const sourceMaps = readdirSync(bundleFolder).filter((name) => name.endsWith('.map'));
  const sources = sourceMaps.flatMap(
    (name) => JSON.parse(readFileSync(join(bundleFolder, name), 'utf8')).sources,
  );
  return sources.map((path) => join(ROOT, path));
}

if (UPDATES_KEY && !UPDATES_URL)
  throw new Error(
    'UPDATES_KEY is set, so this build creates over-the-air updates. Set UPDATES_URL to their URL, too.',
  );
await install();
console.log(`Web app: ${await buildWeb('production')}`);
const exportOptions = [
  'export',
  ...PLATFORMS.flatMap((platform) => ['-p', platform]),
  '--source-maps',
  '--output-dir',
  EXPORT_FOLDER,
];
const env = { EXPO_PUBLIC_FLAVOUR: 'production', NODE_ENV: 'production', CI: '1' };
const exitCode = await run(getBinPath('expo'), exportOptions, { cwd: MOBILE_FOLDER, env });
if (exitCode) process.exit(exitCode);

const [androidFingerprint, iosFingerprint] = await Promise.all(PLATFORMS.map(getFingerprint));
// Don't import this file at the top: `install()` above may have to install its packages first.
const { getLicenceNotices } = await import('../mobile/getLicenceNotices.mjs');
const files = [...androidFingerprint.files, ...iosFingerprint.files, ...PLATFORMS.flatMap(listBundledFiles)];
writeFileSync(join(EXPORT_FOLDER, 'licences.txt'), getLicenceNotices(files));
console.log(`JavaScript bundles for Android and iOS: ${EXPORT_FOLDER}`);

if (UPDATES_KEY) {
  const { tsImport } = await import('tsx/esm/api');
  const { writeUpdates } = await tsImport('./writeUpdates.ts', import.meta.url);
  const { getConfig } = createRequire(import.meta.url)('expo/config');
  rmSync(UPDATES_FOLDER, { recursive: true, force: true });
  writeUpdates({
    exportFolder: EXPORT_FOLDER,
    outputFolder: UPDATES_FOLDER,
    updatesUrl: UPDATES_URL,
    fingerprintsByPlatform: { android: androidFingerprint.hash, ios: iosFingerprint.hash },
    certificate: readFileSync(resolve(ROOT, UPDATES_CERTIFICATE), 'utf8'),
    privateKeyPem: readFileSync(resolve(ROOT, UPDATES_KEY), 'utf8'),
    publicAppConfig: getConfig(MOBILE_FOLDER, { isPublicConfig: true }).exp,
  });
  console.log(`Over-the-air updates: ${UPDATES_FOLDER}`);
}
