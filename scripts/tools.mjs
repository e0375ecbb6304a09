import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { join } from 'node:path';

export const ROOT = join(import.meta.dirname, '..');

// Tools that call home at the start are told not to.
const QUIET = {
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  DO_NOT_TRACK: '1',
  BROWSERSLIST_IGNORE_OLD_DATA: '1',
};

export const getBinPath = (name) => join(ROOT, 'node_modules/.bin', name);

/** Runs a command and answers its exit code. With `quiet` its output is kept and shown only when it fails. */
export function run(command, args, { env, cwd = ROOT, quiet = false } = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      cwd,
      env: { ...process.env, ...QUIET, ...env },
      stdio: quiet ? ['ignore', 'pipe', 'pipe'] : 'inherit',
    });
    let output = '';
    const keep = (chunk) => {
      output += chunk;
    };
    child.stdout?.on('data', keep);
    child.stderr?.on('data', keep);
    child.on('error', (error) => {
      console.error(error.message);
      resolve(1);
    });
    child.on('close', (code) => {
      if (code && quiet) process.stdout.write(output);
      resolve(code ?? 1);
    });
  });
}

/** Installs the packages when the lock file has changed since the last time. */
export async function install() {
  const lock = createHash('sha256')
    .update(readFileSync(join(ROOT, 'package-lock.json')))
    .digest('hex');
  const stamp = join(ROOT, 'node_modules/.installed');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  console.log('Installing packages …');
  const code = await run('npm', ['ci', '--no-audit', '--no-fund'], { quiet: true });
  if (code) process.exit(code);
  writeFileSync(stamp, lock);
}

export const findFreePort = () =>
  new Promise((resolve) => {
    const server = createServer().listen(0, '127.0.0.1', () => {
      const { port } = server.address();
      server.close(() => resolve(port));
    });
  });

/** The value behind "--name", taken out of the arguments. */
export function takeOption(args, name) {
  const index = args.indexOf(`--${name}`);
  return index < 0 ? undefined : args.splice(index, 2)[1];
}

export function takeFlag(args, name) {
  const index = args.indexOf(`--${name}`);
  if (index >= 0) args.splice(index, 1);
  return index >= 0;
}
