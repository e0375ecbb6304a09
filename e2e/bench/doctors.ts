import type { Topic } from './bench.ts';
import { scrollThrough } from './drag.ts';

/** A long list under a quick finger, first with its pages coming in, then through cards that are there. */
export const doctors: Topic = {
  title: 'The doctors of a topic, scrolled on a processor slowed 4 times',
  async measure({ kit, open }) {
    const auth = await kit.reset();
    const page = await open(kit, { slowed: 4, auth });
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
