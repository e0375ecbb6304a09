import { type Benchmark, createCpuTimer, median } from './bench.ts';

const TIMES = 6;

/** From the press on a question in a list until it stands with its comments. */
export const community: Benchmark = {
  title: 'A question opened from a list, on a processor slowed 4 times',
  async measure({ appGateway, openPage }) {
    const auth = await appGateway.reset({ seed: 'cycle' });
    const page = await openPage(appGateway, { cpuSlowdown: 4, auth });
    // The compiler of this file names functions with a helper that pages don't have.
    await page.addInitScript('globalThis.__name = (named) => named');
    await page.goto('/community-collection/14');
    const card = page.getByRole('link', { name: /کاپ قاعدگی/ });
    await card.waitFor();
    await page.waitForLoadState('networkidle');

    // She has looked at the list.
    await page.waitForTimeout(3000);
    const worked = await createCpuTimer(page);
    const times: number[] = [];
    const work: number[] = [];
    while (times.length < TIMES) {
      const start = await worked();
      times.push(
        await card.evaluate(async (link: HTMLElement) => {
          const frame = () => new Promise(requestAnimationFrame);
          const stands = () =>
            [...document.querySelectorAll('[aria-posinset] [aria-label="بازخورد به نظر"]')].some((button) =>
              button.checkVisibility({ visibilityProperty: true }),
            );
          const start = performance.now();
          link.click();
          while (!stands()) await frame();
          await frame();
          return performance.now() - start;
        }),
      );
      work.push((await worked()) - start);
      await page.goBack();
      await card.waitFor();
      await page.waitForLoadState('networkidle');
    }
    await page.context().close();
    const [first = 0, ...later] = times;
    return [
      { what: 'The first one', value: Math.round(first), unit: 'ms', goal: '500 ms' },
      { what: 'Later ones', value: Math.round(median(later)), unit: 'ms', goal: '500 ms' },
      // On a busy machine this alone tells of the page.
      { what: '  work of one', value: Math.round(median(work)), unit: 'ms' },
      { what: '  work of the first one', value: Math.round(work[0] ?? 0), unit: 'ms' },
    ];
  },
};
