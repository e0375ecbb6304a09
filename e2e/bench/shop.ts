/*
 * Times in each round how long the shop needs to show a product that can be added, first from a
 * tab click inside the running app, then from a full page load. Both timings share one page, and
 * the medians over the rounds become the two results.
 */
import type { Page } from '@playwright/test';
import { type Benchmark, type Measurement, median } from './bench.ts';

const ROUND_COUNT = 3;

/** Opens the shop and returns how many seconds pass until the first product can be added to the basket. */
const measureOpening = async (page: Page, openShop: () => Promise<unknown>) => {
  // The clock runs in the test process and starts before the action, so the click or navigation
  // itself counts.
  const startTime = performance.now();
  await openShop();
  await page
    .getByRole('button', { name: /^افزودن/ })
    .first()
    .waitFor();
  return (performance.now() - startTime) / 1000;
};

/** Measures the shop's front page, opened from its tab and by its URL. */
export const shopOpeningBenchmark: Benchmark = {
  title: "The shop's front page, CPU slowed 4 times",
  async measure({ productionBuildGateway, openPage }) {
    const openingTimes: Record<'tab' | 'url', number[]> = { tab: [], url: [] };
    for (let round = 0; round < ROUND_COUNT; round++) {
      const sessionTokens = await productionBuildGateway.reset({ seed: 'cycle' });
      const page = await openPage(productionBuildGateway, { cpuSlowdown: 4, sessionTokens });
      await page.goto('/cycle');
      const tab = page.getByRole('tab', { name: /فروشگاه/ });
      await tab.waitFor();
      // Lets the start page's own requests finish first, so that they don't slow the tab timing.
      await page.waitForLoadState('networkidle');
      openingTimes.tab.push(await measureOpening(page, () => tab.click()));
      // This must come second, because the tab click needs the page at `/cycle`.
      openingTimes.url.push(await measureOpening(page, () => page.goto('/shop')));
      await page.context().close();
    }
    // Rounds to hundredths: a median of 1.234 s becomes 123.4, then 123, then 1.23.
    const createMeasurement = (label: string, times: number[]): Measurement => ({
      label,
      value: Math.round(median(times) * 100) / 100,
      unit: 's',
      goal: '2 s',
    });
    return [
      createMeasurement('First products after a click on the tab', openingTimes.tab),
      createMeasurement('First products after opening the URL', openingTimes.url),
    ];
  },
};
