import type { Page } from '@playwright/test';
import { type Benchmark, type Measurement, median } from './bench.ts';

const ROUNDS = 3;

const seconds = async (page: Page, begin: () => Promise<unknown>) => {
  const start = performance.now();
  await begin();
  await page
    .getByRole('button', { name: /^افزودن/ })
    .first()
    .waitFor();
  return (performance.now() - start) / 1000;
};

/** How long she waits for something to buy. */
export const shop: Benchmark = {
  title: "The shop's front page on a processor slowed 4 times",
  async measure({ appGateway, openPage }) {
    const waits: Record<'tab' | 'address', number[]> = { tab: [], address: [] };
    for (let round = 0; round < ROUNDS; round++) {
      const auth = await appGateway.reset({ seed: 'cycle' });
      const page = await openPage(appGateway, { cpuSlowdown: 4, auth });
      await page.goto('/cycle');
      const tab = page.getByRole('tab', { name: /فروشگاه/ });
      await tab.waitFor();
      await page.waitForLoadState('networkidle');
      waits.tab.push(await seconds(page, () => tab.click()));
      waits.address.push(await seconds(page, () => page.goto('/shop')));
      await page.context().close();
    }
    const figure = (what: string, values: number[]): Measurement => ({
      what,
      value: Math.round(median(values) * 100) / 100,
      unit: 's',
      goal: '2 s',
    });
    return [
      figure('The first cards, from a press on the tab', waits.tab),
      figure('The first cards, from the address', waits.address),
    ];
  },
};
