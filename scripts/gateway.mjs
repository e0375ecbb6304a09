import { buildWeb } from './build.mjs';
import { serve } from './serve.mjs';
import { install, option } from './tools.mjs';

const args = process.argv.slice(2);
const port = option(args, 'port') ?? '8080';
const build = option(args, 'build') ?? 'production';
await install();
serve({ PORT: port, SITE: await buildWeb(build) });
