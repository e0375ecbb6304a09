import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { articleListBenchmark } from './articles.ts';
import { type Benchmark, type Measurement, runWithBenchmarkContext } from './bench.ts';
import { monthSwipeBenchmark } from './calendar.ts';
import { chatConversionBenchmark } from './chat.ts';
import { questionOpeningBenchmark } from './community.ts';
import { cycleCalculationBenchmark } from './cycle.ts';
import { dialBenchmark } from './dial.ts';
import { doctorListBenchmark } from './doctors.ts';
import { firstLoadBenchmark } from './firstLoad.ts';
import { insightsBenchmark } from './insights.ts';
import { listScrollingBenchmark } from './lists.ts';
import { productReviewsBenchmark } from './product.ts';
import { accountOpeningBenchmark } from './profile.ts';
import { screenOpeningBenchmark } from './screens.ts';
import { shopOpeningBenchmark } from './shop.ts';
import { storySwipeBenchmark } from './stories.ts';
import { visitChatBenchmark } from './visit.ts';

/** The keys are the topics that `npm run bench -- <topic>` accepts. */
const benchmarks: Record<string, Benchmark> = {
  articles: articleListBenchmark,
  calendar: monthSwipeBenchmark,
  chat: chatConversionBenchmark,
  community: questionOpeningBenchmark,
  cycle: cycleCalculationBenchmark,
  dial: dialBenchmark,
  doctors: doctorListBenchmark,
  firstLoad: firstLoadBenchmark,
  insights: insightsBenchmark,
  screens: screenOpeningBenchmark,
  shop: shopOpeningBenchmark,
  lists: listScrollingBenchmark,
  product: productReviewsBenchmark,
  profile: accountOpeningBenchmark,
  stories: storySwipeBenchmark,
  visit: visitChatBenchmark,
};

const requestedTopics = process.argv.slice(2);
/** The file `results.json` stores the label as `what`. */
const toStoredMeasurement = ({ label, ...measurement }: Measurement) => ({ what: label, ...measurement });
const results: Record<string, ReturnType<typeof toStoredMeasurement>[]> = {};
await runWithBenchmarkContext(async (context) => {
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
