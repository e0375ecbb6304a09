import { execFile } from 'node:child_process';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { buildWeb } from './build.mjs';
import { getBinPath, install, ROOT, run } from './tools.mjs';

const MOBILE = join(ROOT, 'mobile');
const PHONES = join(MOBILE, 'dist-phones');
const UPDATES = join(MOBILE, 'dist-updates');
const PLATFORMS = ['android', 'ios'];
const { UPDATES_URL, UPDATES_CERTIFICATE, UPDATES_KEY } = process.env;

/** What the native side of an app is made of, and a name that changes with it. */
async function nativeSide(platform) {
  const options = ['fingerprint:generate', '--platform', platform];
  const { stdout } = await promisify(execFile)(getBinPath('expo-updates'), options, {
    cwd: MOBILE,
    maxBuffer: 2 ** 26,
  });
  const { hash, sources } = JSON.parse(stdout);
  return { hash, files: sources.flatMap(({ filePath }) => (filePath ? [join(MOBILE, filePath)] : [])) };
}

/** The files that a platform's scripts were made of. */
function scriptFiles(platform) {
  const folder = join(PHONES, '_expo/static/js', platform);
  const maps = readdirSync(folder).filter((name) => name.endsWith('.map'));
  const sources = maps.flatMap((name) => JSON.parse(readFileSync(join(folder, name), 'utf8')).sources);
  return sources.map((path) => join(ROOT, path));
}

if (UPDATES_KEY && !UPDATES_URL)
  throw new Error('UPDATES_KEY signs scripts for phones, and UPDATES_URL must name where they will lie.');
await install();
console.log(`web: ${await buildWeb('production')}`);
const options = [
  'export',
  ...PLATFORMS.flatMap((name) => ['-p', name]),
  '--source-maps',
  '--output-dir',
  PHONES,
];
const env = { EXPO_PUBLIC_FLAVOUR: 'production', NODE_ENV: 'production', CI: '1' };
const code = await run(getBinPath('expo'), options, { cwd: MOBILE, env });
if (code) process.exit(code);

const [android, ios] = await Promise.all(PLATFORMS.map(nativeSide));
const { noticesOf } = await import('../mobile/notices.mjs');
const files = [...android.files, ...ios.files, ...PLATFORMS.flatMap(scriptFiles)];
writeFileSync(join(PHONES, 'licences.txt'), noticesOf(files));
console.log(`phones: ${PHONES}`);

if (UPDATES_KEY) {
  const { tsImport } = await import('tsx/esm/api');
  const { writeUpdates } = await tsImport('./updates.ts', import.meta.url);
  const { getConfig } = createRequire(import.meta.url)('expo/config');
  rmSync(UPDATES, { recursive: true, force: true });
  writeUpdates({
    exported: PHONES,
    folder: UPDATES,
    address: UPDATES_URL,
    runtimes: { android: android.hash, ios: ios.hash },
    certificate: readFileSync(resolve(ROOT, UPDATES_CERTIFICATE), 'utf8'),
    key: readFileSync(resolve(ROOT, UPDATES_KEY), 'utf8'),
    config: getConfig(MOBILE, { isPublicConfig: true }).exp,
  });
  console.log(`over the air: ${UPDATES}`);
}
