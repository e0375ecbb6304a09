import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { getDialGeometry } from '../dial.ts';
import type { Benchmark, Measurement } from './bench.ts';
import { prepareRecording, recordFrames, toMeasurements } from './recording.ts';

/** Turns the dial by finger from today to the last day and back to the first, a step each frame. */
async function drag(page: Page, today: number, days: number) {
  const devtools = await page.context().newCDPSession(page);
  const { getAngleOfDay, getPointAtAngle } = await getDialGeometry(page, days);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...angles: number[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: angles.map(getPointAtAngle) });

  let angle = getAngleOfDay(today);
  await touch('touchStart', angle);
  const recording = await recordFrames(page, async () => {
    for (const stop of [getAngleOfDay(days), getAngleOfDay(1)])
      while (angle !== stop) {
        angle = stop > angle ? Math.min(stop, angle + STEP) : Math.max(stop, angle - STEP);
        await Promise.all([touch('touchMove', angle), pause(1000 / 60)]);
      }
  });
  if (!(await page.getByTestId('cursor').innerText()).endsWith('\n1'))
    throw new Error('The dial did not turn.');
  await touch('touchEnd');
  return recording;
}

/** Three degrees a frame: a turn of two seconds. */
const STEP = Math.PI / 60;

/** The dial goes with the finger, on a cheap phone too. */
export const dial: Benchmark = {
  title: 'Turning the dial',
  async measure({ appGateway, openPage }) {
    const figures: Measurement[] = [];
    for (const cpuSlowdown of [1, 4]) {
      const page = await openPage(appGateway, {
        cpuSlowdown,
        auth: await appGateway.reset({ seed: 'cycle' }),
      });
      await prepareRecording(page);
      await page.goto('/home');
      await page.getByTestId('cursor').waitFor();
      // The first swing is over.
      await page.waitForTimeout(3000);
      const recording = await drag(page, 10, 28);
      figures.push(
        ...toMeasurements(recording, cpuSlowdown === 1 ? '' : `, on a processor slowed ${cpuSlowdown} times`),
      );
      await page.context().close();
    }
    return figures;
  },
};
