import type { Benchmark } from './bench.ts';
import { scrollThrough } from './scrollThrough.ts';

const REVIEW_COUNT = 400;
/** The test data has this number of reviews for one product only. */
const PRODUCT_ID = Buffer.from('Product:101').toString('base64');

export const product: Benchmark = {
  title: "Scrolling through a product's 400 reviews, CPU slowed 4 times",
  async measure({ kitGateway, openPage }) {
    const auth = await kitGateway.reset();
    const page = await openPage(kitGateway, { cpuSlowdown: 4, auth });
    // tsx wraps each function in a call to `__name`, which it defines in Node.js only. Define it in the page, too.
    await page.addInitScript('globalThis.__name = (namedFunction) => namedFunction');
    await page.goto(`/product/${PRODUCT_ID}`);
    // The reviews are at the end of a long page. Scroll to their sort button, so that the first rows are rendered.
    await page.getByRole('button', { name: 'جدیدترین‌ها' }).scrollIntoViewIfNeeded();
    const rows = page.locator('[aria-posinset]');
    await rows.first().waitFor();
    const measurements = await scrollThrough(page, rows, REVIEW_COUNT);
    await page.context().close();
    return measurements;
  },
};
