import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { getBinPath, install, run } from './tools.mjs';

/** Runs all unit tests, or those that Jest's `args` select. Returns how many passed and failed. */
export async function runUnitTests(args = []) {
  const reportFolder = mkdtempSync(join(tmpdir(), 'unit-'));
  const reportFile = join(reportFolder, 'report.json');
  const jestOptions = ['--config', 'mobile/jest.config.js', '--json', '--outputFile', reportFile, ...args];
  const exitCode = await run(getBinPath('jest'), jestOptions);
  try {
    const { numPassedTests, numFailedTests, numRuntimeErrorTestSuites } = JSON.parse(
      readFileSync(reportFile, 'utf8'),
    );
    const failed = numFailedTests + numRuntimeErrorTestSuites;
    return { passed: numPassedTests, failed: exitCode && !failed ? 1 : failed };
  } catch {
    return { passed: 0, failed: 1 };
  } finally {
    rmSync(reportFolder, { recursive: true, force: true });
  }
}

// Only run the tests if this file was started as a script, not if another script imports it.
if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  await install();
  process.exit((await runUnitTests(process.argv.slice(2))).failed ? 1 : 0);
}
