import type { Benchmark } from './bench.ts';
import { measureScrolling } from './measureScrolling.ts';

const REVIEW_COUNT = 400;
/** The only product in the test data that has 400 reviews. */
const PRODUCT_ID = Buffer.from('Product:101').toString('base64');

export const productReviewsBenchmark: Benchmark = {
  title: "Scrolling through a product's 400 reviews, CPU slowed 4 times",
  async measure({ testBuildGateway, openPage }) {
    const sessionTokens = await testBuildGateway.reset();
    const page = await openPage(testBuildGateway, { cpuSlowdown: 4, sessionTokens });
    // tsx inserts calls of a helper `__name` into functions. Without this definition, they would fail in the page.
    await page.addInitScript('globalThis.__name = (namedFunction) => namedFunction');
    await page.goto(`/product/${PRODUCT_ID}`);
    // The reviews are at the end of a long page. Scroll to their sort button, so that the first rows are rendered.
    await page.getByRole('button', { name: 'جدیدترین‌ها' }).scrollIntoViewIfNeeded();
    const rows = page.locator('[aria-posinset]');
    await rows.first().waitFor();
    const measurements = await measureScrolling(page, rows, REVIEW_COUNT);
    await page.context().close();
    return measurements;
  },
};
