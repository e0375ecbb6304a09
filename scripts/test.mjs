import { runChecks } from './check.mjs';
import { runJourneys } from './e2e.mjs';
import { findChromium } from './findChromium.mjs';
import { install } from './tools.mjs';
import { runUnitTests } from './unit.mjs';

await install();
// Without a browser the long part would be in vain.
await findChromium();
// One after the other: each of them takes all the machine's cores.
const results = [await runChecks(), await runUnitTests(), await runJourneys()];
const sum = (name) => results.reduce((total, result) => total + result[name], 0);
console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
process.exit(sum('failed') ? 1 : 0);
