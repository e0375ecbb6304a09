import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { ROOT } from './tools.mjs';

/** Starts the gateway as one process and stays until it ends. */
export function startGateway(env) {
  const child = spawn(process.execPath, ['--import', 'tsx', 'src/main.ts'], {
    cwd: join(ROOT, 'gateway'),
    env: { ...process.env, ...env },
    stdio: 'inherit',
  });
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
  process.on('exit', () => child.kill());
  child.on('close', (code) => process.exit(code ?? 0));
  return child;
}
