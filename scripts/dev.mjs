import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { startGateway } from './startGateway.mjs';
import { findFreePort, getBinPath, install, ROOT } from './tools.mjs';

await install();
const port = await findFreePort();
const options = ['--mode', 'development', '--port', String(port), '--strictPort', '--logLevel', 'warn'];
const bundler = spawn(getBinPath('vite'), options, { cwd: join(ROOT, 'mobile'), stdio: 'inherit' });
process.on('exit', () => bundler.kill());
bundler.on('exit', () => process.exit(1));
startGateway({ PORT: process.env.PORT ?? '8080', BUNDLER: String(port) });
