import { check } from './check.mjs';
import { chromium } from './chromium.mjs';
import { journeys } from './e2e.mjs';
import { install } from './tools.mjs';
import { unit } from './unit.mjs';

await install();
// Without a browser the long part would be in vain.
await chromium();
// One after the other: each of them takes all the machine's cores.
const results = [await check(), await unit(), await journeys()];
const sum = (name) => results.reduce((total, result) => total + result[name], 0);
console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
process.exit(sum('failed') ? 1 : 0);
