import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { serve } from './serve.mjs';
import { bin, freePort, install, ROOT } from './tools.mjs';

await install();
const port = await freePort();
const options = ['--mode', 'development', '--port', String(port), '--strictPort', '--logLevel', 'warn'];
const bundler = spawn(bin('vite'), options, { cwd: join(ROOT, 'mobile'), stdio: 'inherit' });
process.on('exit', () => bundler.kill());
bundler.on('exit', () => process.exit(1));
serve({ PORT: process.env.PORT ?? '8080', BUNDLER: String(port) });
