import type { Page } from '@playwright/test';

/** What she feels of an opening: milliseconds, but for `shift`. */
export type Vitals = {
  /** Until anything stands. */
  firstPaint: number;
  /** Until the largest picture or text stands. */
  largestPaint: number;
  /** For which scripts hold up her finger: of each task what goes beyond 50. */
  blockingTime: number;
  /** How much of the window jumps, and how far, as browsers reckon it. */
  layoutShift: number;
  /** Kilobytes over the wire. */
  transferSize: number;
};
declare global {
  interface Window {
    vitals: Vitals & { at: number };
  }
}

/** Milliseconds without work or answers after which a page has come to rest. */
const REST = 3000;

/** Runs in the page, before anything of its own. */
function watch() {
  const vitals = { firstPaint: 0, largestPaint: 0, blockingTime: 0, layoutShift: 0, transferSize: 0, at: 0 };
  window.vitals = vitals;
  let burst = { start: 0, end: 0, sum: 0 };
  const hear = (type: string, take: (entry: never) => void) =>
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) take(entry as never);
      vitals.at = performance.now();
    }).observe({ type, buffered: true });
  hear('paint', ({ name, startTime }: PerformanceEntry) => {
    if (name === 'first-contentful-paint') vitals.firstPaint = startTime;
  });
  hear('largest-contentful-paint', ({ startTime }: PerformanceEntry) => {
    vitals.largestPaint = startTime;
  });
  hear('longtask', ({ duration }: PerformanceEntry) => {
    vitals.blockingTime += duration - 50;
  });
  // The worst burst counts: shifts less than a second apart, within five seconds.
  hear('layout-shift', ({ startTime, value }: PerformanceEntry & { value: number }) => {
    if (startTime - burst.end > 1000 || startTime - burst.start > 5000)
      burst = { start: startTime, end: startTime, sum: 0 };
    burst.end = startTime;
    burst.sum += value;
    vitals.layoutShift = Math.max(vitals.layoutShift, burst.sum);
  });
  hear('resource', ({ encodedBodySize }: PerformanceResourceTiming) => {
    vitals.transferSize += encodedBodySize / 1000;
  });
}

/** Opens an address and measures until the page has come to rest. */
export async function measureVitals(page: Page, address: string): Promise<Vitals> {
  // The compiler of this file names functions with a helper that pages don't have.
  await page.addInitScript('globalThis.__name = (named) => named');
  await page.addInitScript(watch);
  await page.goto(address);
  await page.waitForFunction(
    (rest) => window.vitals.largestPaint && performance.now() - window.vitals.at > rest,
    REST,
    { polling: 200, timeout: 60_000 },
  );
  return page.evaluate(() => window.vitals);
}

/** Value that scores 90 and value that scores 50, and the weight, by which Lighthouse 10 judges a phone. */
const SCALES = {
  firstPaint: [1800, 3000, 10],
  largestPaint: [2500, 4000, 25],
  blockingTime: [200, 600, 30],
  layoutShift: [0.1, 0.25, 25],
} as const;

/** The error function, to seven digits. */
function erf(value: number) {
  const share = 1 / (1 + 0.3275911 * Math.abs(value));
  const terms = [1.061405429, -1.453152027, 1.421413741, -0.284496736, 0.254829592];
  const sum = terms.reduce((result, term) => (result + term) * share, 0);
  return Math.sign(value) * (1 - sum * Math.exp(-value * value));
}

/** From 0 to 100, as Lighthouse reckons it. Its speed index is left out, and the others share its weight. */
export function getLighthouseScore(vitals: Vitals) {
  let sum = 0;
  let weights = 0;
  for (const [name, [good, fair, weight]] of Object.entries(SCALES)) {
    const distance = Math.log(Math.max(vitals[name as keyof typeof SCALES], 1e-6) / fair);
    sum += (weight * (1 - erf((0.9061938 * distance) / Math.log(fair / good)))) / 2;
    weights += weight;
  }
  return (100 * sum) / weights;
}
