import type { Benchmark } from './bench.ts';
import { measureScrolling } from './measureScrolling.ts';

const DOCTOR_COUNT = 85;

/** Measures fast scrolling: down while further pages of the list load, then up through rows that are already loaded. */
export const doctorListBenchmark: Benchmark = {
  title: 'Scrolling through the doctors of a topic, CPU slowed 4 times',
  async measure({ testBuildGateway, openPage }) {
    const sessionTokens = await testBuildGateway.reset();
    const page = await openPage(testBuildGateway, { cpuSlowdown: 4, sessionTokens });
    // tsx inserts calls of a helper `__name` into functions. Without this definition, they would fail in the page.
    await page.addInitScript('globalThis.__name = (namedFunction) => namedFunction');
    await page.goto('/doctors/12');
    const rows = page.getByRole('listitem');
    await rows.first().waitFor();
    const measurements = await measureScrolling(page, rows, DOCTOR_COUNT);
    await page.context().close();
    return measurements;
  },
};
