import type { Page } from '@playwright/test';
import { type Benchmark, median } from './bench.ts';

/** Clicks the avatar and returns how many milliseconds pass until the last row of the account page is painted. */
const measureAccountOpening = (page: Page) =>
  page.getByRole('button', { name: 'پروفایل' }).evaluate(
    (avatar) =>
      new Promise<number>((resolve) => {
        const startTime = performance.now();
        (avatar as HTMLElement).click();
        requestAnimationFrame(function checkForLastRow() {
          if (!document.querySelector('[data-testid=logout] svg')) requestAnimationFrame(checkForLastRow);
          else requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - startTime)));
        });
      }),
  );

/** Measures the account page. It needs no request, because the app has already cached all of its data. */
export const accountOpeningBenchmark: Benchmark = {
  title: 'Opening the account page from the home screen',
  async measure({ productionBuildGateway, openPage }) {
    const sessionTokens = await productionBuildGateway.reset({ seed: 'cycle' });
    const openingTimes: number[] = [];
    for (let run = 0; run < 5; run += 1) {
      const page = await openPage(productionBuildGateway, { cpuSlowdown: 4, sessionTokens });
      // tsx inserts calls of a helper `__name` into functions. Without this definition, they would fail in the page.
      await page.addInitScript('globalThis.__name = (namedFunction) => namedFunction');
      await page.goto('/home');
      await page.getByTestId('cursor').waitFor();
      // Wait until the dial's opening animation has ended.
      await page.waitForTimeout(3000);
      openingTimes.push(await measureAccountOpening(page));
      await page.context().close();
    }
    return [
      {
        label: 'Time until the last row, CPU slowed 4 times',
        value: Math.round(median(openingTimes)),
        unit: 'ms',
        goal: '500 ms',
      },
    ];
  },
};
