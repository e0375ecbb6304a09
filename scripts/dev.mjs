import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { startGateway } from './startGateway.mjs';
import { findFreePort, getBinPath, install, ROOT } from './tools.mjs';

await install();
const vitePort = await findFreePort();
const viteOptions = [
  '--mode',
  'development',
  '--port',
  String(vitePort),
  '--strictPort',
  '--logLevel',
  'warn',
  // Keeps the app's address and the sign-in codes visible when Vite prints an error.
  '--clearScreen',
  'false',
];
const viteProcess = spawn(getBinPath('vite'), viteOptions, {
  cwd: join(ROOT, 'mobile'),
  // Vite would warn that a later version can't load the TypeScript files that its configuration imports.
  env: { ...process.env, VITE_CONFIG_NATIVE_IGNORE_WARNING: 'true' },
  stdio: 'inherit',
});
process.on('exit', () => viteProcess.kill());
viteProcess.on('exit', () => process.exit(1));
startGateway({ PORT: process.env.PORT ?? '8080', BUNDLER: String(vitePort) });
