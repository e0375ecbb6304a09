import type { Benchmark } from './bench.ts';
import { scrollThrough } from './scrollThrough.ts';

/** Cards with pictures and bookmarks, and a header that follows, under a quick finger. */
export const articles: Benchmark = {
  title: 'The articles, scrolled on a processor slowed 4 times',
  async measure({ appGateway, openPage }) {
    const auth = await appGateway.reset({ seed: 'cycle' });
    const page = await openPage(appGateway, { cpuSlowdown: 4, auth });
    // The compiler of this file names functions with a helper that pages don't have.
    await page.addInitScript('globalThis.__name = (named) => named');
    await page.goto('/articles');
    const rows = page.getByRole('listitem');
    await rows.first().waitFor();
    const figures = await scrollThrough(page, rows, 90);
    await page.context().close();
    return figures;
  },
};
