import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { delimiter, join, resolve } from 'node:path';
import { getBinPath, run } from './tools.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const MAC_FOLDERS = ['/Applications', join(homedir(), 'Applications')];
const MAC_NAMES = ['Google Chrome', 'Chromium'];

const places = () => [
  ...(process.env.PATH ?? '').split(delimiter).flatMap((folder) => NAMES.map((name) => join(folder, name))),
  ...MAC_FOLDERS.flatMap((folder) =>
    MAC_NAMES.map((name) => join(folder, `${name}.app/Contents/MacOS`, name)),
  ),
  '/opt/google/chrome/chrome',
];

/** Ubuntu's file may only name the snap to install, and a snap saves downloads where no journey finds them. */
function works(browser) {
  if (!existsSync(browser)) return false;
  const { status, stdout } = spawnSync(browser, ['--version'], {
    encoding: 'utf8',
    timeout: 20_000,
    killSignal: 'SIGKILL',
  });
  return status === 0 && !/\bsnap\b/.test(stdout);
}

const isRootOnDebian = () =>
  process.getuid?.() === 0 &&
  existsSync('/etc/os-release') &&
  /^ID=debian$/m.test(readFileSync('/etc/os-release', 'utf8'));

function fail(message) {
  console.error(message);
  process.exit(1);
}

/** The browser for journeys: the system's, or else one that is installed. Needs the packages. */
export async function findChromium() {
  if (process.env.CHROMIUM) {
    const named = resolve(process.env.CHROMIUM);
    return works(named) ? named : fail(`CHROMIUM names no browser that journeys can use: ${named}`);
  }
  const known = places().find(works);
  if (known) return known;
  if (isRootOnDebian()) {
    console.log('Installing Chromium …');
    const apt = (...args) => spawnSync('apt-get', args, { stdio: ['ignore', 'ignore', 'inherit'] });
    apt('update');
    apt('install', '-y', '--no-install-recommends', 'chromium');
    const installed = places().find(works);
    if (installed) return installed;
  }
  // Playwright keeps one in the developer's home, which needs no root.
  const own = (await import('@playwright/test')).chromium.executablePath();
  if (!works(own)) await run(getBinPath('playwright'), ['install', '--no-shell', 'chromium']);
  if (works(own)) return own;
  return fail(
    existsSync(own)
      ? 'Chromium does not start. "npx playwright install-deps chromium" asks for root and installs the libraries that it may lack.'
      : 'Browser journeys need Chrome or Chromium: install one, or put its address into CHROMIUM.',
  );
}
