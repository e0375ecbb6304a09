import type { Benchmark } from './bench.ts';
import { scrollThrough } from './scrollThrough.ts';

/** Has 400 reviews. */
const PRODUCT = Buffer.from('Product:101').toString('base64');

export const product: Benchmark = {
  title: "A product's 400 reviews, scrolled on a processor slowed 4 times",
  async measure({ kitGateway, openPage }) {
    const auth = await kitGateway.reset();
    const page = await openPage(kitGateway, { cpuSlowdown: 4, auth });
    // The compiler of this file names functions with a helper that pages don't have.
    await page.addInitScript('globalThis.__name = (named) => named');
    await page.goto(`/product/${PRODUCT}`);
    // They stand at the end of a long page.
    await page.getByRole('button', { name: 'جدیدترین‌ها' }).scrollIntoViewIfNeeded();
    const rows = page.locator('[aria-posinset]');
    await rows.first().waitFor();
    const figures = await scrollThrough(page, rows, 400);
    await page.context().close();
    return figures;
  },
};
