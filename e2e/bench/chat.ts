import { type Benchmark, FUNCTION_BENCHMARK_PATH, type Measurement, median } from './bench.ts';

/** Measures how long the chat takes to convert its posts into list items. It converts all of them for each new post. */
export const chatConversionBenchmark: Benchmark = {
  title: 'Converting a long chat into list items',
  async measure({ testBuildGateway, openPage }) {
    const sessionTokens = await testBuildGateway.reset();
    const measurements: Measurement[] = [];
    for (const cpuSlowdown of [1, 4]) {
      const page = await openPage(testBuildGateway, { cpuSlowdown, sessionTokens });
      await page.goto(FUNCTION_BENCHMARK_PATH);
      await page.getByRole('button', { name: 'Measure a thousand posts' }).click();
      const times = (await page.getByTestId('times').innerText()).split(' ').map(Number);
      const cpuLabel = cpuSlowdown === 1 ? '' : `, CPU slowed ${cpuSlowdown} times`;
      measurements.push({
        label: `1,000 posts${cpuLabel}`,
        value: median(times),
        unit: 'ms',
        ...(cpuSlowdown === 1 && { goal: '10 ms' }),
      });
      await page.context().close();
    }
    return measurements;
  },
};
