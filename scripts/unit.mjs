import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { getBinPath, install, run } from './tools.mjs';

/** Runs the unit tests, all or those of the given paths, and answers how many passed and failed. */
export async function runUnitTests(args = []) {
  const folder = mkdtempSync(join(tmpdir(), 'unit-'));
  const report = join(folder, 'report.json');
  const jest = ['--config', 'mobile/jest.config.js', '--json', '--outputFile', report, ...args];
  const code = await run(getBinPath('jest'), jest);
  try {
    const { numPassedTests, numFailedTests, numRuntimeErrorTestSuites } = JSON.parse(
      readFileSync(report, 'utf8'),
    );
    const failed = numFailedTests + numRuntimeErrorTestSuites;
    return { passed: numPassedTests, failed: code && !failed ? 1 : failed };
  } catch {
    return { passed: 0, failed: 1 };
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  await install();
  process.exit((await runUnitTests(process.argv.slice(2))).failed ? 1 : 0);
}
