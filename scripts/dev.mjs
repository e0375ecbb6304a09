import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { serve } from './serve.mjs';
import { bin, freePort, install, ROOT } from './tools.mjs';

await install();
const port = await freePort();
// The bundler watches no files when it believes that it runs in CI.
const { CI, ...env } = process.env;
const bundler = spawn(bin('expo'), ['start', '--localhost', '--port', String(port)], {
  cwd: join(ROOT, 'mobile'),
  env: {
    ...env,
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    EXPO_PUBLIC_FLAVOUR: 'development',
    BROWSER: 'none',
  },
  stdio: ['ignore', 'inherit', 'inherit'],
});
process.on('exit', () => bundler.kill());
bundler.on('exit', () => process.exit(1));
serve({ PORT: process.env.PORT ?? '8080', BUNDLER: String(port) });
