import { type Benchmark, FUNCTION_BENCHMARK_PATH, type Measurement, median } from './bench.ts';

/** Measures how long the app takes to divide the user's history into cycles. It does so after every change to a day. */
export const cycleCalculationBenchmark: Benchmark = {
  title: 'Dividing the history into cycles',
  async measure({ testBuildGateway, openPage }) {
    const sessionTokens = await testBuildGateway.reset();
    const measurements: Measurement[] = [];
    for (const cpuSlowdown of [1, 4]) {
      const page = await openPage(testBuildGateway, { cpuSlowdown, sessionTokens });
      await page.goto(FUNCTION_BENCHMARK_PATH);
      await page.getByRole('button', { name: 'Measure ten years' }).click();
      const times = (await page.getByTestId('times').innerText()).split(' ').map(Number);
      const cpuLabel = cpuSlowdown === 1 ? '' : `, CPU slowed ${cpuSlowdown} times`;
      measurements.push({
        label: `Ten years${cpuLabel}`,
        value: median(times),
        unit: 'ms',
        ...(cpuSlowdown === 1 && { goal: '10 ms' }),
      });
      measurements.push({ label: `  first run${cpuLabel}`, value: times[0] ?? 0, unit: 'ms' });
      await page.context().close();
    }
    return measurements;
  },
};
