import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { startGateway } from './startGateway.mjs';
import { findFreePort, getBinPath, install, ROOT } from './tools.mjs';

await install();
const vitePort = await findFreePort();
const viteOptions = [
  '--configLoader',
  'native',
  '--mode',
  'development',
  '--port',
  String(vitePort),
  '--strictPort',
  '--logLevel',
  'warn',
];
// Vite's configuration imports TypeScript files. Node loads them with the help of tsx.
const viteProcess = spawn(process.execPath, ['--import', 'tsx', getBinPath('vite'), ...viteOptions], {
  cwd: join(ROOT, 'mobile'),
  // With this variable, Vite doesn't clear the terminal. The app's address and the sign-in codes stay visible.
  env: { ...process.env, CI: '1' },
  stdio: 'inherit',
});
process.on('exit', () => viteProcess.kill());
viteProcess.on('exit', () => process.exit(1));
startGateway({ PORT: process.env.PORT ?? '8080', BUNDLER: String(vitePort) });
