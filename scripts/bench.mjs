import { join } from 'node:path';
import { buildWeb } from './build.mjs';
import { findOrInstallChromium } from './findOrInstallChromium.mjs';
import { install, ROOT, run } from './tools.mjs';

await install();
const browserPath = await findOrInstallChromium();
// To compare releases, SITE can name the build folder of another release. Otherwise the current sources are measured.
const buildFolder = process.env.SITE ?? (await buildWeb('production'));
const env = { SITE: buildFolder, TEST_SITE: await buildWeb('test'), CHROMIUM: browserPath };
process.exit(
  await run(process.execPath, ['--import', 'tsx', 'bench/main.ts', ...process.argv.slice(2)], {
    cwd: join(ROOT, 'e2e'),
    env,
  }),
);
