import { type Figure, median, type Topic } from './bench.ts';

const CARDS = 85;
const STEPS = 24;
/** The heights between which a finger drags. */
const [LOW, HIGH] = [780, 120];

/** A long list under a quick finger, first with its pages coming in, then through cards that are there. */
export const doctors: Topic = {
  title: 'The doctors of a topic, scrolled on a processor slowed 4 times',
  async measure({ kit, open }) {
    const auth = await kit.reset();
    const page = await open(kit, { slowed: 4, auth });
    const finger = await page.context().newCDPSession(page);
    // The compiler of this file names functions with a helper that pages don't have.
    await page.addInitScript('globalThis.__name = (named) => named');
    await page.goto('/doctors/12');
    const rows = page.getByRole('listitem');
    await rows.first().waitFor();

    /** Drags once and gives the length of each frame meanwhile. */
    async function drag(from: number, to: number) {
      const recording = await page.evaluateHandle(() => {
        const times: number[] = [];
        let isOn = true;
        requestAnimationFrame(function next(now) {
          times.push(now);
          if (isOn) requestAnimationFrame(next);
        });
        return () => {
          isOn = false;
          return times;
        };
      });
      const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: number[]) =>
        finger.send('Input.dispatchTouchEvent', { type, touchPoints: heights.map((y) => ({ x: 195, y })) });
      await touch('touchStart', from);
      for (let step = 1; step <= STEPS; step += 1)
        await touch('touchMove', from + ((to - from) * step) / STEPS);
      await touch('touchEnd');
      const times = await recording.evaluate((stop) => stop());
      return times.slice(1).map((time, index) => time - (times[index] as number));
    }

    const down: number[] = [];
    const up: number[] = [];
    let drags = 0;
    for (; (await rows.last().getAttribute('aria-posinset')) !== String(CARDS); drags += 1)
      down.push(...(await drag(LOW, HIGH)));
    for (; drags > 0; drags -= 1) up.push(...(await drag(HIGH, LOW)));
    await page.context().close();

    const figures = (way: string, frames: number[]): Figure[] => [
      {
        what: `Frames ${way}`,
        value: Math.round((1000 * frames.length) / frames.reduce((sum, time) => sum + time, 0)),
        unit: '/s',
        goal: '60 /s',
      },
      { what: '  the middle one', value: Math.round(median(frames) * 10) / 10, unit: 'ms', goal: '16.7 ms' },
      { what: '  the longest one', value: Math.round(Math.max(...frames)), unit: 'ms' },
    ];
    return [...figures('down, with new pages', down), ...figures('up again', up)];
  },
};
