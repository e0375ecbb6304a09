import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from '@playwright/test';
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

async function middleOf(page: Page, id: string) {
  const box = await page.getByTestId(id).boundingBox();
  if (!box) throw new Error(`There is no ${id} on the page.`);
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/** Turns the dial by finger from today to the last day and back to the first, a step each frame. */
async function drag(page: Page, days: number) {
  const devtools = await page.context().newCDPSession(page);
  const first = await middleOf(page, 'day-1');
  const last = await middleOf(page, `day-${days}`);
  const low = await middleOf(page, `day-${days / 2}`);
  const start = await middleOf(page, 'cursor');
  // Day 1 and the last one mirror each other, and three points make a circle.
  const x = (first.x + last.x) / 2;
  const half = first.x - x;
  const fromLow = low.x - x;
  const y = (half ** 2 + first.y ** 2 - fromLow ** 2 - low.y ** 2) / (2 * (first.y - low.y));
  const radius = Math.hypot(half, first.y - y);
  const angleOf = (point: { x: number; y: number }) =>
    (Math.atan2(point.x - x, y - point.y) + 2 * Math.PI) % (2 * Math.PI);

  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', angle?: number) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints:
        angle === undefined ? [] : [{ x: x + radius * Math.sin(angle), y: y - radius * Math.cos(angle) }],
    });
  const stops = [angleOf(start), angleOf(last), angleOf(first)];
  await touch('touchStart', stops[0]);
  await page.evaluate(() => {
    seen.renders = 0;
    seen.frames = [];
  });
  let angle = stops[0] ?? 0;
  for (const stop of stops.slice(1))
    while (angle !== stop) {
      angle = stop > angle ? Math.min(stop, angle + STEP) : Math.max(stop, angle - STEP);
      await Promise.all([touch('touchMove', angle), pause(1000 / 60)]);
    }
  const { renders, frames } = await page.evaluate(() => seen);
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
      const { renders, frames } = await drag(page, 28);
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
