import { type Figure, median, type Topic } from './bench.ts';

const CARDS = 85;
/** Pixels a second, as a quick finger scrolls. */
const SPEED = 2000;
const WAY = 4000;

/** A long list under a moving finger, first with its pages coming in, then through cards that are there. */
export const doctors: Topic = {
  title: 'The doctors of a topic, scrolled on a processor slowed 4 times',
  async measure({ kit, open }) {
    const auth = await kit.reset();
    const page = await open(kit, { slowed: 4, auth });
    const finger = await page.context().newCDPSession(page);
    await page.goto('/doctors/12');
    const rows = page.getByRole('listitem');
    await rows.first().waitFor();

    async function scroll(yDistance: number) {
      const frames = await page.evaluateHandle(() => {
        const times: number[] = [];
        requestAnimationFrame(function next(now) {
          times.push(now);
          requestAnimationFrame(next);
        });
        return times;
      });
      const gesture = { x: 195, y: 450, yDistance, speed: SPEED, gestureSourceType: 'touch' as const };
      await finger.send('Input.synthesizeScrollGesture', gesture);
      const times = await frames.jsonValue();
      return times.slice(1).map((time, index) => time - (times[index] as number));
    }

    const down: number[] = [];
    while ((await rows.last().getAttribute('aria-posinset')) !== String(CARDS))
      down.push(...(await scroll(-WAY)));
    const up = [...(await scroll(WAY)), ...(await scroll(WAY))];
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
