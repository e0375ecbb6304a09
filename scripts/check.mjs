import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { getBinPath, install, ROOT, run } from './tools.mjs';

// What hasn't changed since the last time isn't checked again.
const kept = (name) => join(ROOT, 'node_modules/.cache', name);
const LINT = [
  '--max-warnings',
  '0',
  '--cache',
  '--cache-strategy',
  'content',
  '--cache-location',
  kept('eslint/'),
];
const TYPES = ['--noEmit', '--incremental', '--tsBuildInfoFile', kept('types.json')];

const checks = (paths) => [
  ['format and lint', getBinPath('biome'), ['check', '--error-on-warnings', ...paths]],
  ['layers and compiler rules', getBinPath('eslint'), [...LINT, ...(paths.length ? paths : ['.'])]],
  ['types', getBinPath('tsc'), TYPES],
  ['documents of the shop', process.execPath, ['scripts/documents.mjs', '--check']],
];

/** Answers how many checks passed and failed. */
export async function runChecks(paths = []) {
  const codes = await Promise.all(
    checks(paths).map(([, command, args]) => run(command, args, { quiet: true })),
  );
  for (const [index, [title]] of checks(paths).entries()) console.log(`${codes[index] ? '✗' : '✓'} ${title}`);
  const failed = codes.filter(Boolean).length;
  return { passed: codes.length - failed, failed };
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  await install();
  process.exit((await runChecks(process.argv.slice(2))).failed ? 1 : 0);
}
