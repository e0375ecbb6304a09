import type { Page } from '@playwright/test';
import type { Gateway } from '../gateway.ts';
import { type Benchmark, type Measurement, median } from './bench.ts';

const CYCLES = 130;
const DAY = 24 * 60 * 60 * 1000;
const RING = '[aria-label^="نمایش جزئیات"]';

/** Ten years of periods, five days in every 28, the last of them ten days ago. */
async function logHistory(app: Gateway, access: string) {
  const last = Date.now() - 10 * DAY;
  const added = Array.from({ length: (CYCLES + 1) * 5 }, (_, index) => {
    const day = last - Math.floor(index / 5) * 28 * DAY + (index % 5) * DAY;
    return new Date(day).toISOString().slice(0, 10);
  });
  await app.sendRequest(access, '/api/v2/period/', { added, deleted: [] });
}

/** Milliseconds from a press until the rings in sight are painted. */
const openInsights = (page: Page) =>
  page.getByRole('link', { name: 'پیشنهاد میرولا' }).evaluate(
    (link, ring) =>
      new Promise<number>((resolve) => {
        const start = performance.now();
        (link as HTMLElement).click();
        requestAnimationFrame(function look() {
          if (!document.querySelector(ring)) requestAnimationFrame(look);
          else requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)));
        });
      }),
    RING,
  );

/** The frames of a ring on its way from its cell to the panel. */
const fly = (page: Page, index: number) =>
  page
    .locator(RING)
    .nth(index)
    .evaluate(
      (cell) =>
        new Promise<number[]>((resolve) => {
          const frames: number[] = [];
          let last = 0;
          (cell as HTMLElement).click();
          requestAnimationFrame(function frame(time) {
            const isFlying = document.querySelector('[data-testid=flying-ring]');
            if (isFlying && last) frames.push(time - last);
            last = isFlying ? time : 0;
            if (frames.length && !isFlying) resolve(frames);
            else requestAnimationFrame(frame);
          });
        }),
    );

/** Ten years of cycles, on a cheap phone. */
export const insights: Benchmark = {
  title: 'Her insights after ten years',
  async measure({ appGateway, openPage }) {
    const auth = await appGateway.reset({ seed: 'new' });
    await logHistory(appGateway, auth.access);
    const home = { imageUrl: '/pictures/home-banner-1200x300.png', link: '/analysis', linkType: 'in-app' };
    await appGateway.callControl('POST', 'frame', { adBanners: { home } });
    const openings: number[] = [];
    const frames: number[] = [];
    for (let visit = 0; visit < 3; visit += 1) {
      const page = await openPage(appGateway, { cpuSlowdown: 4, auth });
      // The compiler of this file names functions with a helper that pages don't have.
      await page.addInitScript('globalThis.__name = (named) => named');
      await page.goto('/home');
      await page.getByTestId('cursor').waitFor();
      // The first swing of the dial is over.
      await page.waitForTimeout(3000);
      openings.push(await openInsights(page));
      if ((await page.locator(RING).count()) === 0) throw new Error('There are no rings.');
      await page.waitForTimeout(1000);
      frames.push(...(await fly(page, visit)));
      await page.context().close();
    }
    const figure = (what: string, value: number, goal: string): Measurement => ({
      what: `${what}, on a processor slowed 4 times`,
      value: Math.round(value * 10) / 10,
      unit: 'ms',
      goal,
    });
    return [
      figure('The screen stands', median(openings), '500 ms'),
      figure('Frame of a flight', median(frames), '16.7 ms'),
      {
        what: `  frames that came late, of ${frames.length}`,
        value: frames.filter((time) => time > 25).length,
        unit: '',
      },
    ];
  },
};
