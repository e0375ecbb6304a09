import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { daysOf } from '../dial.ts';
import { type Figure, median, type Topic } from './bench.ts';

type Seen = { renders: number; frames: number[]; frame: (time: number) => void };
declare const seen: Seen;

/** Counts what React draws, which it tells in every build, and notes when frames begin. */
function watch() {
  const seen: Seen = {
    renders: 0,
    frames: [],
    frame(time) {
      seen.frames.push(time);
      requestAnimationFrame(seen.frame);
    },
  };
  requestAnimationFrame(seen.frame);
  const hook = {
    supportsFiber: true,
    inject() {
      return 1;
    },
    onCommitFiberRoot() {
      seen.renders += 1;
    },
    onCommitFiberUnmount() {},
  };
  Object.assign(window, { seen, __REACT_DEVTOOLS_GLOBAL_HOOK__: hook });
}

/** Turns the dial by finger from today to the last day and back to the first, a step each frame. */
async function drag(page: Page, today: number, days: number) {
  const devtools = await page.context().newCDPSession(page);
  const { angleOf, at } = await daysOf(page, days);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...angles: number[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: angles.map(at) });

  let angle = angleOf(today);
  await touch('touchStart', angle);
  await page.evaluate(() => {
    seen.renders = 0;
    seen.frames = [];
  });
  for (const stop of [angleOf(days), angleOf(1)])
    while (angle !== stop) {
      angle = stop > angle ? Math.min(stop, angle + STEP) : Math.max(stop, angle - STEP);
      await Promise.all([touch('touchMove', angle), pause(1000 / 60)]);
    }
  const { renders, frames } = await page.evaluate(() => seen);
  if (!(await page.getByTestId('cursor').innerText()).endsWith('\n1'))
    throw new Error('The dial did not turn.');
  await touch('touchEnd');
  return { renders, frames };
}

/** Three degrees a frame: a turn of two seconds. */
const STEP = Math.PI / 60;

/** The dial goes with the finger, on a cheap phone too. */
export const dial: Topic = {
  title: 'Turning the dial',
  async measure({ app, open }) {
    const figures: Figure[] = [];
    for (const slowed of [1, 4]) {
      const page = await open(app, { slowed, auth: await app.reset({ seed: 'cycle' }) });
      await page.addInitScript(watch);
      await page.goto('/home');
      await page.getByTestId('cursor').waitFor();
      // The first swing is over.
      await page.waitForTimeout(3000);
      const { renders, frames } = await drag(page, 10, 28);
      const times = frames.slice(1).map((time, index) => time - (frames[index] ?? 0));
      const speed = slowed === 1 ? '' : `, on a processor slowed ${slowed} times`;
      const late = times.filter((time) => time > 25).length;
      figures.push(
        { what: `Renders${speed}`, value: renders, unit: '', goal: '0' },
        {
          what: `Time of a frame${speed}`,
          value: Math.round(median(times) * 10) / 10,
          unit: 'ms',
          goal: '16.7 ms',
        },
        { what: `  frames that came late, of ${times.length}`, value: late, unit: '' },
      );
      await page.context().close();
    }
    return figures;
  },
};
