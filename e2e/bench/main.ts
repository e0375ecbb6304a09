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

/** Every topic, a line each. */
const topics: Record<string, Benchmark> = {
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

const wanted = process.argv.slice(2);
const results: Record<string, Measurement[]> = {};
await runWithBenchContext(async (bench) => {
  for (const [name, topic] of Object.entries(topics)) {
    if (wanted.length && !wanted.includes(name)) continue;
    results[name] = await topic.measure(bench);
    console.log(`\n${topic.title}`);
    for (const { what, value, unit, goal } of results[name])
      console.log(`  ${what.padEnd(52)} ${`${value} ${unit}`.padStart(12)}${goal ? `   goal ${goal}` : ''}`);
  }
});
writeFileSync(join(import.meta.dirname, 'results.json'), `${JSON.stringify(results, null, 2)}\n`);
