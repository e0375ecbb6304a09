import { type Benchmark, createCpuTimer, median } from './bench.ts';

const OPENING_COUNT = 6;

/** Measures the time from the click on a question in a list until its comments are visible. */
export const questionOpeningBenchmark: Benchmark = {
  title: 'Opening a question from a list, CPU slowed 4 times',
  async measure({ productionBuildGateway, openPage }) {
    const sessionTokens = await productionBuildGateway.reset({ seed: 'cycle' });
    const page = await openPage(productionBuildGateway, { cpuSlowdown: 4, sessionTokens });
    // tsx inserts calls of a helper `__name` into functions. Without this definition, they would fail in the page.
    await page.addInitScript('globalThis.__name = (namedFunction) => namedFunction');
    await page.goto('/community-collection/14');
    const questionCard = page.getByRole('link', { name: /کاپ قاعدگی/ });
    await questionCard.waitFor();
    await page.waitForLoadState('networkidle');

    // Wait as long as a user would look at the list. Otherwise the first measurement would include background work of
    // the list.
    await page.waitForTimeout(3000);
    const getCpuTime = await createCpuTimer(page);
    const openingTimes: number[] = [];
    const cpuTimes: number[] = [];
    while (openingTimes.length < OPENING_COUNT) {
      const startCpuTime = await getCpuTime();
      openingTimes.push(
        await questionCard.evaluate(async (link: HTMLElement) => {
          const waitForFrame = () => new Promise(requestAnimationFrame);
          const hasVisibleComment = () =>
            [...document.querySelectorAll('[aria-posinset] [aria-label="بازخورد به نظر"]')].some((button) =>
              button.checkVisibility({ visibilityProperty: true }),
            );
          const startTime = performance.now();
          link.click();
          while (!hasVisibleComment()) await waitForFrame();
          await waitForFrame();
          return performance.now() - startTime;
        }),
      );
      cpuTimes.push((await getCpuTime()) - startCpuTime);
      await page.goBack();
      await questionCard.waitFor();
      await page.waitForLoadState('networkidle');
    }
    await page.context().close();
    const [firstTime = 0, ...laterTimes] = openingTimes;
    return [
      { label: 'First opening', value: Math.round(firstTime), unit: 'ms', goal: '500 ms' },
      { label: 'Later openings', value: Math.round(median(laterTimes)), unit: 'ms', goal: '500 ms' },
      // On a busy machine the times above depend on other programs. The CPU time depends on the page alone.
      { label: '  CPU time', value: Math.round(median(cpuTimes)), unit: 'ms' },
      { label: '  CPU time of the first opening', value: Math.round(cpuTimes[0] ?? 0), unit: 'ms' },
    ];
  },
};
