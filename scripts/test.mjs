import { runChecks } from './check.mjs';
import { runEndToEndTests } from './e2e.mjs';
import { findOrInstallChromium } from './findOrInstallChromium.mjs';
import { install } from './tools.mjs';
import { runUnitTests } from './unit.mjs';

await install();
// Fail now if there is no browser. Otherwise the error would only appear after several minutes of checks and unit
// tests.
await findOrInstallChromium();
// Run them one after the other, because each of them already uses all CPU cores.
const results = [await runChecks(), await runUnitTests(), await runEndToEndTests()];
const getTotal = (field) => results.reduce((total, result) => total + result[field], 0);
console.log(`\n${getTotal('passed')} passed, ${getTotal('failed')} failed`);
process.exit(getTotal('failed') ? 1 : 0);
