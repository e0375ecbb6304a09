import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { ROOT } from './tools.mjs';

/** Starts the gateway in a child process. This process ends together with the gateway, with the same exit code. */
export function startGateway(env) {
  const gatewayProcess = spawn(process.execPath, ['--import', 'tsx', 'src/main.ts'], {
    cwd: join(ROOT, 'gateway'),
    env: { ...process.env, ...env },
    stdio: 'inherit',
  });
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => gatewayProcess.kill(signal));
  process.on('exit', () => gatewayProcess.kill());
  gatewayProcess.on('close', (exitCode) => process.exit(exitCode ?? 0));
  return gatewayProcess;
}
