import type { Page } from '@playwright/test';
import { type Measurement, median } from './bench.ts';

/** The length of each frame in milliseconds, and how often React drew something. */
export type Recording = { frames: number[]; renders: number };
declare global {
  interface Window {
    renders: number;
    record: () => () => Recording;
  }
}

/** Counts what React draws, which it tells in every build, and keeps the time of each frame. */
function watch() {
  window.renders = 0;
  Object.assign(window, {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      renderers: new Map(),
      inject: () => 1,
      onCommitFiberRoot: () => {
        window.renders += 1;
      },
      onPostCommitFiberRoot() {},
      onCommitFiberUnmount() {},
    },
  });
  window.record = () => {
    const before = window.renders;
    const frames: number[] = [];
    let last = performance.now();
    let isOn = true;
    requestAnimationFrame(function frame(now) {
      if (!isOn) return;
      frames.push(now - last);
      last = now;
      requestAnimationFrame(frame);
    });
    return () => {
      isOn = false;
      return { frames: frames.slice(1), renders: window.renders - before };
    };
  };
}

/** Makes the pages that are opened from now on ready for recordings. */
export async function prepareRecording(page: Page) {
  // The compiler of this file names functions with a helper that pages don't have.
  await page.addInitScript('globalThis.__name = (named) => named');
  await page.addInitScript(watch);
}

/** Does something in the page's sight and returns what it took. */
export async function recordFrames(page: Page, act: () => Promise<unknown>): Promise<Recording> {
  const recording = await page.evaluateHandle(() => window.record());
  await act();
  return recording.evaluate((stop) => stop());
}

/** What a movement under her finger took: it draws nothing anew and keeps to the display's rate. */
export function toMeasurements({ renders, frames }: Recording, speed: string): Measurement[] {
  const late = frames.filter((time) => time > 25).length;
  return [
    { what: `Renders${speed}`, value: renders, unit: '', goal: '0' },
    {
      what: `Time of a frame${speed}`,
      value: Math.round(median(frames) * 10) / 10,
      unit: 'ms',
      goal: '16.7 ms',
    },
    { what: `  frames that came late, of ${frames.length}`, value: late, unit: '' },
  ];
}
