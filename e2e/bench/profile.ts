import type { Page } from '@playwright/test';
import { type Benchmark, median } from './bench.ts';

/** Milliseconds from a press on her picture until the last row of her account is painted. */
const openAccount = (page: Page) =>
  page.getByRole('button', { name: 'پروفایل' }).evaluate(
    (avatar) =>
      new Promise<number>((resolve) => {
        const start = performance.now();
        (avatar as HTMLElement).click();
        requestAnimationFrame(function look() {
          if (!document.querySelector('[data-testid=logout] svg')) requestAnimationFrame(look);
          else requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)));
        });
      }),
  );

/** Her account, all of which is in the cache since the start. */
export const profile: Benchmark = {
  title: 'Her account, opened from the home screen',
  async measure({ appGateway, openPage }) {
    const auth = await appGateway.reset({ seed: 'cycle' });
    const openings: number[] = [];
    for (let visit = 0; visit < 5; visit += 1) {
      const page = await openPage(appGateway, { cpuSlowdown: 4, auth });
      // The compiler of this file names functions with a helper that pages don't have.
      await page.addInitScript('globalThis.__name = (named) => named');
      await page.goto('/home');
      await page.getByTestId('cursor').waitFor();
      // The first swing of the dial is over.
      await page.waitForTimeout(3000);
      openings.push(await openAccount(page));
      await page.context().close();
    }
    return [
      {
        what: 'It stands, on a processor slowed 4 times',
        value: Math.round(median(openings)),
        unit: 'ms',
        goal: '500 ms',
      },
    ];
  },
};
