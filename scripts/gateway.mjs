import { buildWeb } from './build.mjs';
import { startGateway } from './startGateway.mjs';
import { install, takeOption } from './tools.mjs';

const args = process.argv.slice(2);
const port = takeOption(args, 'port') ?? '8080';
const flavour = takeOption(args, 'build') ?? 'production';
await install();
startGateway({ PORT: port, SITE: await buildWeb(flavour) });
