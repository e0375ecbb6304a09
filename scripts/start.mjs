import { buildWeb } from './build.mjs';
import { serve } from './serve.mjs';
import { install } from './tools.mjs';

await install();
serve({ PORT: process.env.PORT ?? '8080', SITE: await buildWeb('production') });
