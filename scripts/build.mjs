import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs';
import { extname, join, relative } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { getBinPath, ROOT, run } from './tools.mjs';

const BUILDS_FOLDER = join(ROOT, '.build');
const MAX_STORED_BUILDS = 4;
/** Matches the environment variables that the web build reads. If one of them changes, the app is built again. */
const BUILD_VARIABLE_PATTERN = /^(EXPO_PUBLIC_.*|ANDROID_FINGERPRINT|APPLE_TEAM)$/;
const IGNORED_PATH_PATTERN = /(^|\/)(node_modules|dist[^/]*|\.expo|tests|android|ios)$|\.test\.tsx?$|\.md$/;
const COMPRESSED_EXTENSIONS = new Set([
  '.js',
  '.html',
  '.json',
  '.svg',
  '.ttf',
  '.css',
  '.webmanifest',
  '.mjs',
]);

function listFiles(folder) {
  return readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const path = join(folder, entry.name);
    if (IGNORED_PATH_PATTERN.test(path)) return [];
    return entry.isDirectory() ? listFiles(path) : [path];
  });
}

/** Returns a hash of the settings and all files that the web build depends on. */
function getBuildInputsHash(settings) {
  const hash = createHash('sha256').update(JSON.stringify(settings));
  const sources = [
    import.meta.filename,
    join(ROOT, 'package.json'),
    join(ROOT, 'package-lock.json'),
    ...listFiles(join(ROOT, 'libs')),
    ...listFiles(join(ROOT, 'mobile')),
  ];
  for (const path of sources.sort()) hash.update(relative(ROOT, path)).update(readFileSync(path));
  return hash.digest('hex').slice(0, 16);
}

/** Adds a .gz and a .br file beside each text file, so that the server doesn't compress them for each request. */
async function compressFiles(folder) {
  const paths = listFiles(folder).filter(
    (path) => COMPRESSED_EXTENSIONS.has(extname(path)) && statSync(path).size > 1024,
  );
  await Promise.all(
    paths.map(async (path) => {
      const content = readFileSync(path);
      writeFileSync(`${path}.gz`, await promisify(gzip)(content));
      // The highest quality costs a few seconds per build, but makes each user's first download 10 % smaller.
      const params = { [constants.BROTLI_PARAM_QUALITY]: constants.BROTLI_MAX_QUALITY };
      writeFileSync(`${path}.br`, await promisify(brotliCompress)(content, { params }));
    }),
  );
}

function removeOldBuilds() {
  const buildFolders = readdirSync(BUILDS_FOLDER)
    .map((name) => join(BUILDS_FOLDER, name))
    .sort((first, second) => statSync(second).mtimeMs - statSync(first).mtimeMs);
  for (const path of buildFolders.slice(MAX_STORED_BUILDS)) rmSync(path, { recursive: true, force: true });
}

/** Builds the web app, unless a build of the same sources and settings exists. Returns the build's folder. */
export async function buildWeb(flavour) {
  const settings = Object.entries(process.env).filter(([name]) => BUILD_VARIABLE_PATTERN.test(name));
  const buildInputsHash = getBuildInputsHash([flavour, settings]);
  const buildFolder = join(BUILDS_FOLDER, `${flavour}-${buildInputsHash}`);
  if (existsSync(buildFolder)) {
    // `removeOldBuilds` deletes the builds with the oldest timestamps, so mark this one as recently used.
    utimesSync(buildFolder, new Date(), new Date());
    return buildFolder;
  }
  console.log(`Building the web app ("${flavour}") …`);
  mkdirSync(BUILDS_FOLDER, { recursive: true });
  // Build in a temporary folder and rename it at the end, so that no other process serves an incomplete build.
  const temporaryFolder = join(BUILDS_FOLDER, `draft-${process.pid}-${buildInputsHash}`);
  const options = ['--mode', flavour, '--outDir', temporaryFolder, '--emptyOutDir', '--logLevel', 'error'];
  const exitCode = await run(getBinPath('vite'), ['build', ...options], {
    cwd: join(ROOT, 'mobile'),
    env: { NODE_ENV: 'production' },
    quiet: true,
  });
  if (exitCode) {
    rmSync(temporaryFolder, { recursive: true, force: true });
    throw new Error('The web build failed. The reason is printed above.');
  }
  await compressFiles(temporaryFolder);
  if (existsSync(buildFolder)) rmSync(temporaryFolder, { recursive: true, force: true });
  else renameSync(temporaryFolder, buildFolder);
  removeOldBuilds();
  return buildFolder;
}
