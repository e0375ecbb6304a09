import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { join } from 'node:path';

export const ROOT = join(import.meta.dirname, '..');

// Stops tools from sending usage data or checking for updates when they start.
const NO_TELEMETRY = {
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  DO_NOT_TRACK: '1',
  BROWSERSLIST_IGNORE_OLD_DATA: '1',
};

export const getBinPath = (name) => join(ROOT, 'node_modules/.bin', name);

/** Runs a command and returns its exit code. With `quiet`, its output is only printed if the command fails. */
export function run(command, args, { env, cwd = ROOT, quiet = false } = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      cwd,
      env: { ...process.env, ...NO_TELEMETRY, ...env },
      stdio: quiet ? ['ignore', 'pipe', 'pipe'] : 'inherit',
    });
    let output = '';
    const addOutput = (chunk) => {
      output += chunk;
    };
    child.stdout?.on('data', addOutput);
    child.stderr?.on('data', addOutput);
    child.on('error', (error) => {
      console.error(error.message);
      resolve(1);
    });
    child.on('close', (exitCode) => {
      if (exitCode && quiet) process.stdout.write(output);
      resolve(exitCode ?? 1);
    });
  });
}

/** Installs the npm packages if package-lock.json has changed since the last installation. */
export async function install() {
  const lockFileHash = createHash('sha256')
    .update(readFileSync(join(ROOT, 'package-lock.json')))
    .digest('hex');
  const installedHashFile = join(ROOT, 'node_modules/.installed');
  if (existsSync(installedHashFile) && readFileSync(installedHashFile, 'utf8') === lockFileHash) return;
  console.log('Installing packages …');
  const exitCode = await run('npm', ['ci', '--no-audit', '--no-fund'], { quiet: true });
  if (exitCode) process.exit(exitCode);
  writeFileSync(installedHashFile, lockFileHash);
}

export const findFreePort = () =>
  new Promise((resolve) => {
    const server = createServer().listen(0, '127.0.0.1', () => {
      const { port } = server.address();
      server.close(() => resolve(port));
    });
  });

/** Removes the option "--name value" from `args` and returns its value. */
export function takeOption(args, name) {
  const index = args.indexOf(`--${name}`);
  return index < 0 ? undefined : args.splice(index, 2)[1];
}

/** Removes the flag "--name" from `args`. Returns whether it was there. */
export function takeFlag(args, name) {
  const index = args.indexOf(`--${name}`);
  if (index >= 0) args.splice(index, 1);
  return index >= 0;
}
