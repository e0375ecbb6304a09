import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { getBinPath, install, ROOT, run } from './tools.mjs';

// ESLint and TypeScript store their results here and skip files that haven't changed since the last run.
const getCachePath = (name) => join(ROOT, 'node_modules/.cache', name);
const ESLINT_OPTIONS = [
  '--max-warnings',
  '0',
  '--cache',
  '--cache-strategy',
  'content',
  '--cache-location',
  getCachePath('eslint/'),
];
const TYPESCRIPT_OPTIONS = ['--noEmit', '--incremental', '--tsBuildInfoFile', getCachePath('types.json')];

const getChecks = (paths) => [
  ['Formatting and lint rules (Biome)', getBinPath('biome'), ['check', '--error-on-warnings', ...paths]],
  [
    'Import and React rules (ESLint)',
    getBinPath('eslint'),
    [...ESLINT_OPTIONS, ...(paths.length ? paths : ['.'])],
  ],
  ['Types (TypeScript)', getBinPath('tsc'), TYPESCRIPT_OPTIONS],
  ['Generated GraphQL documents', process.execPath, ['scripts/documents.mjs', '--check']],
];

/** Runs all checks at the same time. Biome and ESLint only check the given paths, or everything without paths. */
export async function runChecks(paths = []) {
  const checks = getChecks(paths);
  const exitCodes = await Promise.all(checks.map(([, command, args]) => run(command, args, { quiet: true })));
  for (const [index, [title]] of checks.entries()) console.log(`${exitCodes[index] ? '✗' : '✓'} ${title}`);
  const failedCount = exitCodes.filter(Boolean).length;
  return { passed: exitCodes.length - failedCount, failed: failedCount };
}

// Only run the checks if this file was started as a script, not if another script imports it.
if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  await install();
  process.exit((await runChecks(process.argv.slice(2))).failed ? 1 : 0);
}
