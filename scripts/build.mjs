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

const BUILDS = join(ROOT, '.build');
const KEPT = 4;
/** What the web app takes from outside. */
const SETTING = /^(EXPO_PUBLIC_.*|ANDROID_FINGERPRINT|APPLE_TEAM)$/;
const SKIPPED = /(^|\/)(node_modules|dist[^/]*|\.expo|tests|android|ios)$|\.test\.tsx?$|\.md$/;
const PACKED = new Set(['.js', '.html', '.json', '.svg', '.ttf', '.css', '.webmanifest', '.mjs']);

function files(folder) {
  return readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const path = join(folder, entry.name);
    if (SKIPPED.test(path)) return [];
    return entry.isDirectory() ? files(path) : [path];
  });
}

function sourcesKey(settings) {
  const hash = createHash('sha256').update(JSON.stringify(settings));
  const sources = [
    import.meta.filename,
    join(ROOT, 'package.json'),
    join(ROOT, 'package-lock.json'),
    ...files(join(ROOT, 'libs')),
    ...files(join(ROOT, 'mobile')),
  ];
  for (const path of sources.sort()) hash.update(relative(ROOT, path)).update(readFileSync(path));
  return hash.digest('hex').slice(0, 16);
}

async function pack(folder) {
  const wanted = files(folder).filter((path) => PACKED.has(extname(path)) && statSync(path).size > 1024);
  await Promise.all(
    wanted.map(async (path) => {
      const content = readFileSync(path);
      writeFileSync(`${path}.gz`, await promisify(gzip)(content));
      // The best there is: seconds here, a tenth less on every phone's first visit.
      const params = { [constants.BROTLI_PARAM_QUALITY]: constants.BROTLI_MAX_QUALITY };
      writeFileSync(`${path}.br`, await promisify(brotliCompress)(content, { params }));
    }),
  );
}

function dropOld() {
  const builds = readdirSync(BUILDS)
    .map((name) => join(BUILDS, name))
    .sort((one, other) => statSync(other).mtimeMs - statSync(one).mtimeMs);
  for (const path of builds.slice(KEPT)) rmSync(path, { recursive: true, force: true });
}

/** The folder of a web build, made when its sources or its settings have changed. */
export async function buildWeb(flavour) {
  const settings = Object.entries(process.env).filter(([name]) => SETTING.test(name));
  const key = sourcesKey([flavour, settings]);
  const folder = join(BUILDS, `${flavour}-${key}`);
  if (existsSync(folder)) {
    utimesSync(folder, new Date(), new Date());
    return folder;
  }
  console.log(`Building the web app ("${flavour}") …`);
  mkdirSync(BUILDS, { recursive: true });
  // Made aside and then moved, so that nobody serves half a build.
  const draft = join(BUILDS, `draft-${process.pid}-${key}`);
  const options = ['--mode', flavour, '--outDir', draft, '--emptyOutDir', '--logLevel', 'error'];
  const code = await run(getBinPath('vite'), ['build', ...options], {
    cwd: join(ROOT, 'mobile'),
    env: { NODE_ENV: 'production' },
    quiet: true,
  });
  if (code) {
    rmSync(draft, { recursive: true, force: true });
    throw new Error('The web app did not build.');
  }
  await pack(draft);
  if (existsSync(folder)) rmSync(draft, { recursive: true, force: true });
  else renameSync(draft, folder);
  dropOld();
  return folder;
}
