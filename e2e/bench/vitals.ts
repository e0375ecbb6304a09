import type { Page } from '@playwright/test';

/** How fast a page opens for the user (Web Vitals). All times are in milliseconds. */
export type Vitals = {
  /** First contentful paint: when the first text or picture is visible. */
  firstContentfulPaint: number;
  /** Largest contentful paint: when the largest text or picture is visible. */
  largestContentfulPaint: number;
  /** Total blocking time: the part of each script task beyond 50 ms. The page can't react to touches during a task. */
  blockingTime: number;
  /** Cumulative layout shift: how much the visible content moves while the page loads. 0 means that nothing moves. */
  layoutShift: number;
  /** Downloaded kilobytes, without the HTML page itself. */
  downloadedKilobytes: number;
};
declare global {
  interface Window {
    vitals: Vitals & { lastActivityTime: number };
  }
}

/** A page has finished loading when it has had no long task, response, paint or layout shift for this time. */
const IDLE_MS = 3000;

/** Runs in the page before its own scripts, so that no performance entry is missed. */
function observePerformance() {
  const vitals = {
    firstContentfulPaint: 0,
    largestContentfulPaint: 0,
    blockingTime: 0,
    layoutShift: 0,
    downloadedKilobytes: 0,
    lastActivityTime: 0,
  };
  window.vitals = vitals;
  let shiftBurst = { start: 0, end: 0, sum: 0 };
  const observe = (type: string, handleEntry: (entry: never) => void) =>
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) handleEntry(entry as never);
      vitals.lastActivityTime = performance.now();
    }).observe({ type, buffered: true });
  observe('paint', ({ name, startTime }: PerformanceEntry) => {
    if (name === 'first-contentful-paint') vitals.firstContentfulPaint = startTime;
  });
  observe('largest-contentful-paint', ({ startTime }: PerformanceEntry) => {
    vitals.largestContentfulPaint = startTime;
  });
  observe('longtask', ({ duration }: PerformanceEntry) => {
    vitals.blockingTime += duration - 50;
  });
  // Browsers define cumulative layout shift as the worst burst of shifts. A burst lasts at most five seconds, and its
  // shifts are less than one second apart.
  observe('layout-shift', ({ startTime, value }: PerformanceEntry & { value: number }) => {
    if (startTime - shiftBurst.end > 1000 || startTime - shiftBurst.start > 5000)
      shiftBurst = { start: startTime, end: startTime, sum: 0 };
    shiftBurst.end = startTime;
    shiftBurst.sum += value;
    vitals.layoutShift = Math.max(vitals.layoutShift, shiftBurst.sum);
  });
  observe('resource', ({ encodedBodySize }: PerformanceResourceTiming) => {
    vitals.downloadedKilobytes += encodedBodySize / 1000;
  });
}

/** Opens a page and measures until it has finished loading. */
export async function measureVitals(page: Page, path: string): Promise<Vitals> {
  // tsx inserts calls of a helper `__name` into functions. Without this definition, they would fail in the page.
  await page.addInitScript('globalThis.__name = (namedFunction) => namedFunction');
  await page.addInitScript(observePerformance);
  await page.goto(path);
  await page.waitForFunction(
    (idleMs) =>
      window.vitals.largestContentfulPaint && performance.now() - window.vitals.lastActivityTime > idleMs,
    IDLE_MS,
    { polling: 200, timeout: 60_000 },
  );
  return page.evaluate(() => window.vitals);
}

/** Scoring of Lighthouse 10 for phones: the value that scores 90 points, the value that scores 50, and the weight. */
const SCORE_PARAMETERS = {
  firstContentfulPaint: [1800, 3000, 10],
  largestContentfulPaint: [2500, 4000, 25],
  blockingTime: [200, 600, 30],
  layoutShift: [0.1, 0.25, 25],
} as const;

/** Approximates the mathematical error function to about seven digits. */
function approximateErrorFunction(value: number) {
  const factor = 1 / (1 + 0.3275911 * Math.abs(value));
  const coefficients = [1.061405429, -1.453152027, 1.421413741, -0.284496736, 0.254829592];
  const sum = coefficients.reduce((result, coefficient) => (result + coefficient) * factor, 0);
  return Math.sign(value) * (1 - sum * Math.exp(-value * value));
}

/** Returns a score from 0 to 100, like Lighthouse. It leaves out the speed index, so the other values weigh more. */
export function getLighthouseScore(vitals: Vitals) {
  let weightedSum = 0;
  let totalWeight = 0;
  for (const [name, [goodValue, medianValue, weight]] of Object.entries(SCORE_PARAMETERS)) {
    const logRatio = Math.log(Math.max(vitals[name as keyof typeof SCORE_PARAMETERS], 1e-6) / medianValue);
    weightedSum +=
      (weight * (1 - approximateErrorFunction((0.9061938 * logRatio) / Math.log(medianValue / goodValue)))) /
      2;
    totalWeight += weight;
  }
  return (100 * weightedSum) / totalWeight;
}
