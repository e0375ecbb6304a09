import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { buildWeb } from './build.mjs';
import { findChromium } from './findChromium.mjs';
import { getBinPath, install, ROOT, run } from './tools.mjs';

/** Runs the browser journeys on the "test" build and answers how many passed and failed. */
export async function runJourneys(args = []) {
  const browser = await findChromium();
  const folder = mkdtempSync(join(tmpdir(), 'e2e-'));
  const report = join(folder, 'report.json');
  try {
    const site = await buildWeb('test');
    const code = await run(getBinPath('playwright'), ['test', ...args], {
      cwd: join(ROOT, 'e2e'),
      env: {
        SITE: site,
        CHROMIUM: browser,
        REPORT: report,
        // Without a language Chromium can't write a Persian file name.
        LANG: process.env.LANG || 'C.UTF-8',
      },
    });
    const { expected, flaky, unexpected } = JSON.parse(readFileSync(report, 'utf8')).stats;
    return { passed: expected + flaky, failed: code && !unexpected ? 1 : unexpected };
  } catch (error) {
    console.error(error.message);
    return { passed: 0, failed: 1 };
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  await install();
  process.exit((await runJourneys(process.argv.slice(2))).failed ? 1 : 0);
}
