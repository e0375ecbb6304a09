import type { CDPSession } from '@playwright/test';
import { type BenchContext, type Benchmark, type Measurement, median } from './bench.ts';
import { prepareRecording, type Recording, recordFrames } from './recording.ts';

const SWIPES = 6;
const STEPS = 24;
/** In which a month slides on. */
const SLIDE = 370;

async function drag(finger: CDPSession, from: number, to: number) {
  for (let step = 1; step <= STEPS; step += 1)
    await finger.send('Input.dispatchTouchEvent', {
      type: 'touchMove',
      touchPoints: [{ x: from + ((to - from) * step) / STEPS, y: 400 }],
    });
}

async function swipes({ kitGateway, openPage }: BenchContext, cpuSlowdown: number) {
  const tokens = await kitGateway.reset({ seed: 'cycle' });
  const page = await openPage(kitGateway, { cpuSlowdown });
  const finger = await page.context().newCDPSession(page);
  await prepareRecording(page);
  await page.addInitScript(
    (auth) => localStorage.setItem('persist:root', JSON.stringify({ auth: JSON.stringify(auth) })),
    tokens,
  );
  await page.goto('/calendar');
  const heading = page.getByRole('button', { name: /^\S+ \d{4}$/ });
  /** The heading is ahead of its month: the days can be reached when that has come to rest. */
  const atRest = async () => {
    const month = await heading.innerText();
    await page.getByRole('button', { name: new RegExp(`\\s15 ${month.split(' ')[0]}`) }).waitFor();
    return month;
  };
  const recordings: { drag: Recording; slide: Recording }[] = [];
  for (let swipe = 0; swipe < SWIPES; swipe += 1) {
    const month = await atRest();
    const [from, to] = swipe % 2 ? [300, 60] : [60, 300];
    const touchPoints = [{ x: from, y: 400 }];
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
    const dragged = await recordFrames(page, () => drag(finger, from, to));
    const slide = await recordFrames(page, async () => {
      await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
      await page.getByRole('button', { name: month, exact: true }).waitFor({ state: 'hidden' });
      await atRest();
    });
    recordings.push({ drag: dragged, slide });
  }
  await page.context().close();
  // The first one warms up.
  return recordings.slice(1);
}

/** The frames of a slide, and those after it, in which the pager gets its next neighbour ready. */
function split(frames: number[]) {
  let time = 0;
  const end = frames.findIndex((frame) => {
    time += frame;
    return time > SLIDE;
  });
  return { moving: frames.slice(0, end), after: frames.slice(end) };
}

/** Months that follow the finger. */
export const calendar: Benchmark = {
  title: 'A month swiped',
  async measure(bench) {
    const figures: Measurement[] = [];
    for (const slowed of [1, 4]) {
      const recordings = await swipes(bench, slowed);
      const speed = slowed === 1 ? '' : `, processor slowed ${slowed} times`;
      const add = (what: string, value: number, unit: string, goal?: string) =>
        figures.push({ what, value: Math.round(value * 10) / 10, unit, goal });

      const renders = recordings.map(({ drag: { renders: count } }) => count);
      add(`Renders while dragged${speed}`, Math.max(...renders), '', '0');
      const slides = recordings.map(({ slide }) => split(slide.frames));
      const parts = {
        drag: recordings.map(({ drag: { frames } }) => frames),
        slide: slides.map((one) => one.moving),
      };
      for (const [part, frames] of Object.entries(parts)) {
        add(`Frame of the ${part}${speed}`, median(frames.flat()), 'ms', '16.7 ms');
        add('  the longest one', median(frames.map((times) => Math.max(...times))), 'ms');
      }
      add('  the longest one after it', median(slides.map(({ after }) => Math.max(...after))), 'ms');
    }
    return figures;
  },
};
