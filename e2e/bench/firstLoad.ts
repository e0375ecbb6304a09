import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { type Figure, median, type Topic } from './bench.ts';
import { contentsOf } from './contents.ts';

const SCRIPTS = '_expo/static/js/web';
const LARGEST = 12;
const RUNS = 5;

const firstText = (page: Page) => page.getByText(/\S/).first().waitFor();

/** What comes over the wire before the first screen stands, and how long that takes. */
export const firstLoad: Topic = {
  title: 'First load',
  async measure({ app, open }) {
    const figures: Figure[] = [];
    const page = await open(app);
    const loads: { name: string; size: number; script: boolean }[] = [];
    page.on('requestfinished', async (request) => {
      const { responseBodySize } = await request.sizes();
      const name = new URL(request.url()).pathname.split('/').at(-1) || 'the page';
      loads.push({ name, size: responseBodySize, script: request.resourceType() === 'script' });
    });
    await page.goto('/');
    await firstText(page);
    await page.waitForLoadState('networkidle');
    const kilobytes = (bytes: number) => Math.round(bytes / 1000);
    const sum = (items: typeof loads) => kilobytes(items.reduce((total, { size }) => total + size, 0));
    const scripts = loads.filter(({ script }) => script);
    figures.push({ what: 'Scripts, compressed', value: sum(scripts), unit: 'kB', goal: '500 kB' });
    figures.push({ what: 'All files, compressed', value: sum(loads), unit: 'kB' });
    const contents = new Map<string, number>();
    for (const { name, size } of scripts) {
      const parts = contentsOf(join(process.env.SITE ?? '', SCRIPTS, name));
      const total = parts.reduce((bytes, [, part]) => bytes + part, 0);
      // What a package takes on the wire is its share of the compressed script.
      for (const [part, bytes] of parts)
        contents.set(part, (contents.get(part) ?? 0) + (bytes / total) * size);
    }
    const largest = [...contents].sort(([, one], [, other]) => other - one).slice(0, LARGEST);
    for (const [part, bytes] of largest)
      figures.push({ what: `  ${part}`, value: kilobytes(bytes), unit: 'kB' });

    for (const slowed of [1, 4]) {
      const times: number[] = [];
      for (let run = 0; run < RUNS; run += 1) {
        const fresh = await open(app, { slowed });
        await fresh.goto('/', { waitUntil: 'commit' });
        await firstText(fresh);
        times.push(await fresh.evaluate(() => performance.now()));
        await fresh.context().close();
      }
      const speed = slowed === 1 ? 'at full speed' : `on a processor slowed ${slowed} times`;
      figures.push({ what: `First screen ${speed}`, value: Math.round(median(times)), unit: 'ms' });
    }
    return figures;
  },
};
