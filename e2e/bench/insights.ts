import type { Page } from '@playwright/test';
import type { Gateway } from '../gateway.ts';
import { type Benchmark, type Measurement, median } from './bench.ts';

const CYCLE_COUNT = 130;
const DAY_MS = 24 * 60 * 60 * 1000;
/** Finds the buttons that show a cycle as a ring and open its details. */
const CYCLE_BUTTON_SELECTOR = '[aria-label^="نمایش جزئیات"]';

/** Saves ten years of periods: five days in every 28 days. The latest period started ten days ago. */
async function saveTenYearsOfPeriods(gateway: Gateway, accessToken: string) {
  const latestPeriodStart = Date.now() - 10 * DAY_MS;
  const periodDays = Array.from({ length: (CYCLE_COUNT + 1) * 5 }, (_, index) => {
    const time = latestPeriodStart - Math.floor(index / 5) * 28 * DAY_MS + (index % 5) * DAY_MS;
    return new Date(time).toISOString().slice(0, 10);
  });
  await gateway.sendRequest(accessToken, '/api/v2/period/', { added: periodDays, deleted: [] });
}

/** Opens the insights from the home screen and returns how many milliseconds pass until the first rings are painted. */
const measureInsightsOpening = (page: Page) =>
  page.getByRole('link', { name: 'پیشنهاد میرولا' }).evaluate(
    (link, cycleButtonSelector) =>
      new Promise<number>((resolve) => {
        const startTime = performance.now();
        (link as HTMLElement).click();
        requestAnimationFrame(function checkForRings() {
          if (!document.querySelector(cycleButtonSelector)) requestAnimationFrame(checkForRings);
          else requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - startTime)));
        });
      }),
    CYCLE_BUTTON_SELECTOR,
  );

/** Clicks a ring, which then moves from its list cell into the details panel. Returns the time of each frame. */
const recordRingAnimation = (page: Page, ringIndex: number) =>
  page
    .locator(CYCLE_BUTTON_SELECTOR)
    .nth(ringIndex)
    .evaluate(
      (cycleButton) =>
        new Promise<number[]>((resolve) => {
          const frameTimes: number[] = [];
          let previousTime = 0;
          (cycleButton as HTMLElement).click();
          requestAnimationFrame(function recordFrame(time) {
            const movingRing = document.querySelector('[data-testid=flying-ring]');
            if (movingRing && previousTime) frameTimes.push(time - previousTime);
            previousTime = movingRing ? time : 0;
            if (frameTimes.length && !movingRing) resolve(frameTimes);
            else requestAnimationFrame(recordFrame);
          });
        }),
    );

/** Measures the insights screen with ten years of cycles on a slow phone. */
export const insightsBenchmark: Benchmark = {
  title: 'Insights after ten years',
  async measure({ productionBuildGateway, openPage }) {
    const sessionTokens = await productionBuildGateway.reset({ seed: 'new' });
    await saveTenYearsOfPeriods(productionBuildGateway, sessionTokens.access);
    const homeBanner = {
      imageUrl: '/pictures/home-banner-1200x300.png',
      link: '/analysis',
      linkType: 'in-app',
    };
    await productionBuildGateway.setBanners({ adBanners: { home: homeBanner } });
    const openingTimes: number[] = [];
    const frameTimes: number[] = [];
    for (let run = 0; run < 3; run += 1) {
      const page = await openPage(productionBuildGateway, { cpuSlowdown: 4, sessionTokens });
      // tsx inserts calls of a helper `__name` into functions. Without this definition, they would fail in the page.
      await page.addInitScript('globalThis.__name = (namedFunction) => namedFunction');
      await page.goto('/home');
      await page.getByTestId('cursor').waitFor();
      // Wait until the dial's opening animation has ended.
      await page.waitForTimeout(3000);
      openingTimes.push(await measureInsightsOpening(page));
      if ((await page.locator(CYCLE_BUTTON_SELECTOR).count()) === 0) throw new Error('There are no rings.');
      await page.waitForTimeout(1000);
      frameTimes.push(...(await recordRingAnimation(page, run)));
      await page.context().close();
    }
    const createMeasurement = (label: string, value: number, goal: string): Measurement => ({
      label: `${label}, CPU slowed 4 times`,
      value: Math.round(value * 10) / 10,
      unit: 'ms',
      goal,
    });
    return [
      createMeasurement('Opening the screen', median(openingTimes), '500 ms'),
      createMeasurement('Median frame of the ring animation', median(frameTimes), '16.7 ms'),
      {
        label: `  delayed frames, of ${frameTimes.length}`,
        value: frameTimes.filter((time) => time > 25).length,
        unit: '',
      },
    ];
  },
};
