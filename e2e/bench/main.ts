import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { articles } from './articles.ts';
import { type Benchmark, type Measurement, runWithBenchContext } from './bench.ts';
import { calendar } from './calendar.ts';
import { chat } from './chat.ts';
import { community } from './community.ts';
import { cycle } from './cycle.ts';
import { dial } from './dial.ts';
import { doctors } from './doctors.ts';
import { firstLoad } from './firstLoad.ts';
import { insights } from './insights.ts';
import { lists } from './lists.ts';
import { product } from './product.ts';
import { profile } from './profile.ts';
import { screens } from './screens.ts';
import { shop } from './shop.ts';
import { stories } from './stories.ts';
import { visit } from './visit.ts';

/** The keys are the topics that `npm run bench -- <topic>` accepts. */
const benchmarks: Record<string, Benchmark> = {
  articles,
  calendar,
  chat,
  community,
  cycle,
  dial,
  doctors,
  firstLoad,
  insights,
  screens,
  shop,
  lists,
  product,
  profile,
  stories,
  visit,
};

const requestedTopics = process.argv.slice(2);
/** The file `results.json` stores the label as `what`. */
const toStoredMeasurement = ({ label, ...measurement }: Measurement) => ({ what: label, ...measurement });
const results: Record<string, ReturnType<typeof toStoredMeasurement>[]> = {};
await runWithBenchContext(async (context) => {
  for (const [topic, benchmark] of Object.entries(benchmarks)) {
    if (requestedTopics.length && !requestedTopics.includes(topic)) continue;
    const measurements = await benchmark.measure(context);
    results[topic] = measurements.map(toStoredMeasurement);
    console.log(`\n${benchmark.title}`);
    for (const { label, value, unit, goal } of measurements)
      console.log(`  ${label.padEnd(52)} ${`${value} ${unit}`.padStart(12)}${goal ? `   goal ${goal}` : ''}`);
  }
});
writeFileSync(join(import.meta.dirname, 'results.json'), `${JSON.stringify(results, null, 2)}\n`);
