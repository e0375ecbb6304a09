import { type Benchmark, type Measurement, median } from './bench.ts';
import { getLighthouseScore, measureVitals, type Vitals } from './vitals.ts';

const ROUND_COUNT = 5;
const PRODUCT_ID = Buffer.from('Product:101').toString('base64');

const screenPaths = {
  Home: '/',
  Calendar: '/calendar',
  Article: '/article-details/1',
  Shop: '/shop',
  Product: `/product/${PRODUCT_ID}`,
  Clinic: '/telehealth',
};
type ScreenName = keyof typeof screenPaths;

/** The CPU and network speed with which Lighthouse simulates a phone. */
const SLOW_PHONE = { cpuSlowdown: 4, networkLimit: { latencyMs: 150, megabitsPerSecond: 1.6 } };

/**
 * Opens each screen by its URL, signed in and with an empty cache. The goals of the other screens are calculated from
 * the values of the home screen. Every round opens all screens, so that a busy machine slows all of them equally. Each
 * value is the median of the rounds.
 *
 * To measure an earlier version, build it in a separate git worktree with "npm run bundle". Then run "SITE=<folder of
 * that build> npm run bench -- screens".
 */
export const screenOpeningBenchmark: Benchmark = {
  title: 'Opening six screens by their URL, on a slow phone',
  async measure({ productionBuildGateway, openPage }) {
    const screenNames = Object.keys(screenPaths) as ScreenName[];
    const vitalsByScreen = Object.fromEntries(screenNames.map((name) => [name, [] as Vitals[]])) as Record<
      ScreenName,
      Vitals[]
    >;
    for (let round = 0; round < ROUND_COUNT; round += 1)
      for (const name of screenNames) {
        const page = await openPage(productionBuildGateway, {
          ...SLOW_PHONE,
          sessionTokens: await productionBuildGateway.reset(),
        });
        vitalsByScreen[name].push(await measureVitals(page, screenPaths[name]));
        await page.context().close();
      }

    const getMedian = (name: ScreenName, getValue: (vitals: Vitals) => number) =>
      median(vitalsByScreen[name].map(getValue));
    const homeMedians = {
      score: getMedian('Home', getLighthouseScore),
      largestContentfulPaint:
        getMedian('Home', ({ largestContentfulPaint }) => largestContentfulPaint) / 1000,
    };
    return screenNames.flatMap((name): Measurement[] => {
      const getGoal = (goal: string) => (name === 'Home' ? undefined : goal);
      const roundTo = (value: number, digits = 0) => Number(value.toFixed(digits));
      return [
        {
          label: `${name}: Lighthouse score`,
          value: roundTo(getMedian(name, getLighthouseScore)),
          unit: 'of 100',
          goal: getGoal(`${roundTo(homeMedians.score - 10)}`),
        },
        {
          label: '  Largest contentful paint',
          value: roundTo(getMedian(name, ({ largestContentfulPaint }) => largestContentfulPaint) / 1000, 1),
          unit: 's',
          goal: getGoal(`${roundTo(homeMedians.largestContentfulPaint + 1, 1)} s`),
        },
        {
          label: '  Total blocking time',
          value: roundTo(getMedian(name, ({ blockingTime }) => blockingTime)),
          unit: 'ms',
        },
        {
          label: '  Cumulative layout shift',
          value: roundTo(
            getMedian(name, ({ layoutShift }) => layoutShift),
            3,
          ),
          unit: '',
          goal: '0',
        },
        {
          label: '  Downloaded',
          value: roundTo(getMedian(name, ({ downloadedKilobytes }) => downloadedKilobytes)),
          unit: 'kB',
        },
      ];
    });
  },
};
