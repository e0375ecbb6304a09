import { type Benchmark, type Measurement, median } from './bench.ts';
import { getLighthouseScore, measureVitals, type Vitals } from './vitals.ts';

const ROUNDS = 5;
const PRODUCT = Buffer.from('Product:101').toString('base64');

/** The yardstick first. */
const addresses = {
  Home: '/',
  Calendar: '/calendar',
  Article: '/article-details/1',
  Shop: '/shop',
  Product: `/product/${PRODUCT}`,
  Clinic: '/telehealth',
};
type Name = keyof typeof addresses;

/** As Lighthouse takes a phone: its processor is slowed, and an answer travels 150 ms over a slow line. */
const PHONE = { slowed: 4, network: { latency: 150, megabits: 1.6 } };

/**
 * Where links and reloads lead, each opened with an empty cache, signed in. Every round opens all of them, so that a
 * machine that gets busy slows them all; each figure is the median of the rounds. To compare with an earlier version,
 * build that one in a work tree of its own ("npm run bundle") and name its folder: "SITE=… npm run bench -- screens".
 */
export const screens: Benchmark = {
  title: 'Six screens opened by their address, on a slow phone',
  async measure({ appGateway, openPage }) {
    const names = Object.keys(addresses) as Name[];
    const visits = Object.fromEntries(names.map((name) => [name, [] as Vitals[]])) as Record<Name, Vitals[]>;
    for (let round = 0; round < ROUNDS; round += 1)
      for (const name of names) {
        const page = await openPage(appGateway, { ...PHONE, auth: await appGateway.reset() });
        visits[name].push(await measureVitals(page, addresses[name]));
        await page.context().close();
      }

    const middle = (name: Name, read: (vitals: Vitals) => number) => median(visits[name].map(read));
    const yardstick = {
      score: middle('Home', getLighthouseScore),
      largestPaint: middle('Home', ({ largestPaint }) => largestPaint) / 1000,
    };
    return names.flatMap((name): Measurement[] => {
      const goal = (text: string) => (name === 'Home' ? undefined : text);
      const round = (value: number, digits = 0) => Number(value.toFixed(digits));
      return [
        {
          what: `${name}: score`,
          value: round(middle(name, getLighthouseScore)),
          unit: 'of 100',
          goal: goal(`${round(yardstick.score - 10)}`),
        },
        {
          what: '  Largest picture after',
          value: round(middle(name, ({ largestPaint }) => largestPaint) / 1000, 1),
          unit: 's',
          goal: goal(`${round(yardstick.largestPaint + 1, 1)} s`),
        },
        {
          what: '  Scripts block for',
          value: round(middle(name, ({ blockingTime }) => blockingTime)),
          unit: 'ms',
        },
        {
          what: '  Jumps',
          value: round(
            middle(name, ({ layoutShift }) => layoutShift),
            3,
          ),
          unit: '',
          goal: '0',
        },
        {
          what: '  Fetched until it rests',
          value: round(middle(name, ({ transferSize }) => transferSize)),
          unit: 'kB',
        },
      ];
    });
  },
};
