import type { Benchmark } from './bench.ts';
import { measureScrolling } from './measureScrolling.ts';

const ARTICLE_COUNT = 90;

/** Measures fast scrolling on the article list, whose cards contain pictures and bookmark buttons. */
export const articleListBenchmark: Benchmark = {
  title: 'Scrolling through the article list, CPU slowed 4 times',
  async measure({ productionBuildGateway, openPage }) {
    const sessionTokens = await productionBuildGateway.reset({ seed: 'cycle' });
    const page = await openPage(productionBuildGateway, { cpuSlowdown: 4, sessionTokens });
    // tsx inserts calls of a helper `__name` into functions. Without this definition, they would fail in the page.
    await page.addInitScript('globalThis.__name = (namedFunction) => namedFunction');
    await page.goto('/articles');
    const rows = page.getByRole('listitem');
    await rows.first().waitFor();
    const measurements = await measureScrolling(page, rows, ARTICLE_COUNT);
    await page.context().close();
    return measurements;
  },
};
