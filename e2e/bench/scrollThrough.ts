import type { Locator, Page } from '@playwright/test';
import { createCpuTimer, type Measurement, median } from './bench.ts';

const STEPS = 24;
/** The heights between which a finger drags: clear of all bars. */
const [LOW, HIGH] = [700, 160];

/** A quick finger that drags a list down to a row and back up, and what that took. */
export async function scrollThrough(page: Page, rows: Locator, last: number): Promise<Measurement[]> {
  const finger = await page.context().newCDPSession(page);
  const worked = await createCpuTimer(page);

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

  const start = await worked();
  const down: number[] = [];
  const up: number[] = [];
  let drags = 0;
  for (; (await rows.last().getAttribute('aria-posinset')) !== String(last); drags += 1)
    down.push(...(await drag(LOW, HIGH)));
  const middle = await worked();
  for (; drags > 0; drags -= 1) up.push(...(await drag(HIGH, LOW)));

  const end = await worked();

  const figures = (way: string, frames: number[], work: number): Measurement[] => [
    {
      what: `Frames ${way}`,
      value: Math.round((1000 * frames.length) / frames.reduce((sum, time) => sum + time, 0)),
      unit: '/s',
      goal: '60 /s',
    },
    { what: '  the middle one', value: Math.round(median(frames) * 10) / 10, unit: 'ms', goal: '16.7 ms' },
    { what: '  the longest one', value: Math.round(Math.max(...frames)), unit: 'ms' },
    // On a busy machine this alone tells of the list.
    {
      what: '  work of one',
      value: Math.round((10 * work) / frames.length) / 10,
      unit: 'ms',
      goal: '16.7 ms',
    },
  ];
  return [...figures('down, with new pages', down, middle - start), ...figures('up again', up, end - middle)];
}
