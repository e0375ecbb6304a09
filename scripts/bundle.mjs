import { join } from 'node:path';
import { buildWeb } from './build.mjs';
import { bin, install, ROOT, run } from './tools.mjs';

await install();
console.log(`web: ${await buildWeb('production')}`);
const code = await run(
  bin('expo'),
  ['export', '-p', 'android', '-p', 'ios', '--output-dir', join(ROOT, 'mobile/dist-phones')],
  { cwd: join(ROOT, 'mobile'), env: { EXPO_PUBLIC_FLAVOUR: 'production', NODE_ENV: 'production', CI: '1' } },
);
process.exit(code);
