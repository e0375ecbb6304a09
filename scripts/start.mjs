import { buildWeb } from './build.mjs';
import { startGateway } from './startGateway.mjs';
import { install } from './tools.mjs';

await install();
startGateway({ PORT: process.env.PORT ?? '8080', SITE: await buildWeb('production') });
