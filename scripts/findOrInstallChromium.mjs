import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { delimiter, join, resolve } from 'node:path';
import { getBinPath, run } from './tools.mjs';

const EXECUTABLE_NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const MAC_APP_FOLDERS = ['/Applications', join(homedir(), 'Applications')];
const MAC_APP_NAMES = ['Google Chrome', 'Chromium'];

const getPossibleBrowserPaths = () => [
  ...(process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => EXECUTABLE_NAMES.map((name) => join(folder, name))),
  ...MAC_APP_FOLDERS.flatMap((folder) =>
    MAC_APP_NAMES.map((name) => join(folder, `${name}.app/Contents/MacOS`, name)),
  ),
  '/opt/google/chrome/chrome',
];

/**
 * Checks that a browser starts and isn't a snap package. A snap saves downloads in its own folder, where the tests
 * can't find them. On Ubuntu, the file `chromium` may only print how to install the snap.
 */
function isUsable(browserPath) {
  if (!existsSync(browserPath)) return false;
  const { status, stdout } = spawnSync(browserPath, ['--version'], {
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

function exitWithError(message) {
  console.error(message);
  process.exit(1);
}

/**
 * Returns the path of the browser for the end-to-end tests. If none is installed, it installs Chromium. Call
 * `install()` first, because this function needs Playwright.
 */
export async function findOrInstallChromium() {
  if (process.env.CHROMIUM) {
    const configuredPath = resolve(process.env.CHROMIUM);
    return isUsable(configuredPath)
      ? configuredPath
      : exitWithError(`The browser in the variable CHROMIUM doesn't work: ${configuredPath}`);
  }
  const systemBrowser = getPossibleBrowserPaths().find(isUsable);
  if (systemBrowser) return systemBrowser;
  if (isRootOnDebian()) {
    console.log('Installing Chromium …');
    const runApt = (...args) => spawnSync('apt-get', args, { stdio: ['ignore', 'ignore', 'inherit'] });
    runApt('update');
    runApt('install', '-y', '--no-install-recommends', 'chromium');
    const installedBrowser = getPossibleBrowserPaths().find(isUsable);
    if (installedBrowser) return installedBrowser;
  }
  // Playwright installs Chromium in the user's home folder, so this works without root.
  const playwrightBrowser = (await import('@playwright/test')).chromium.executablePath();
  if (!isUsable(playwrightBrowser))
    await run(getBinPath('playwright'), ['install', '--no-shell', 'chromium']);
  if (isUsable(playwrightBrowser)) return playwrightBrowser;
  return exitWithError(
    existsSync(playwrightBrowser)
      ? 'Chromium does not start. System libraries may be missing: "npx playwright install-deps chromium" installs them and needs root.'
      : 'The end-to-end tests need Chrome or Chromium. Install one of them, or set the variable CHROMIUM to its path.',
  );
}
