import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { buildWeb } from './build.mjs';
import { findOrInstallChromium } from './findOrInstallChromium.mjs';
import { getBinPath, install, ROOT, run } from './tools.mjs';

/** Runs the end-to-end tests against the web build with the flavour "test". Returns how many passed and failed. */
export async function runEndToEndTests(args = []) {
  const browserPath = await findOrInstallChromium();
  const reportFolder = mkdtempSync(join(tmpdir(), 'e2e-'));
  const reportFile = join(reportFolder, 'report.json');
  try {
    const buildFolder = await buildWeb('test');
    const exitCode = await run(getBinPath('playwright'), ['test', ...args], {
      cwd: join(ROOT, 'e2e'),
      env: {
        SITE: buildFolder,
        CHROMIUM: browserPath,
        REPORT: reportFile,
        // Without a UTF-8 locale, Chromium can't save downloads with Persian file names.
        LANG: process.env.LANG || 'C.UTF-8',
      },
    });
    const { expected, flaky, unexpected } = JSON.parse(readFileSync(reportFile, 'utf8')).stats;
    return { passed: expected + flaky, failed: exitCode && !unexpected ? 1 : unexpected };
  } catch (error) {
    console.error(error.message);
    return { passed: 0, failed: 1 };
  } finally {
    rmSync(reportFolder, { recursive: true, force: true });
  }
}

// Only run the tests if this file was started as a script, not if another script imports it.
if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  await install();
  process.exit((await runEndToEndTests(process.argv.slice(2))).failed ? 1 : 0);
}
