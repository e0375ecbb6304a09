import type { Benchmark } from './bench.ts';
import { scrollThrough } from './scrollThrough.ts';

/** A long list under a quick finger, first with its pages coming in, then through cards that are there. */
export const doctors: Benchmark = {
  title: 'The doctors of a topic, scrolled on a processor slowed 4 times',
  async measure({ kitGateway, openPage }) {
    const auth = await kitGateway.reset();
    const page = await openPage(kitGateway, { cpuSlowdown: 4, auth });
    // The compiler of this file names functions with a helper that pages don't have.
    await page.addInitScript('globalThis.__name = (named) => named');
    await page.goto('/doctors/12');
    const rows = page.getByRole('listitem');
    await rows.first().waitFor();
    const figures = await scrollThrough(page, rows, 85);
    await page.context().close();
    return figures;
  },
};
