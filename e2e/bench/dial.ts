import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { getDialGeometry } from '../dial.ts';
import type { Benchmark, Measurement } from './bench.ts';
import { prepareFrameRecording, recordFrames, toMeasurements } from './recording.ts';

/** Drags the dial with a finger from today to the last day of the cycle and back to its first day. */
async function dragDial(page: Page, today: number, cycleLength: number) {
  const devtools = await page.context().newCDPSession(page);
  const { getAngleOfDay, getPointAtAngle } = await getDialGeometry(page, cycleLength);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...angles: number[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: angles.map(getPointAtAngle) });

  let angle = getAngleOfDay(today);
  await touch('touchStart', angle);
  const recording = await recordFrames(page, async () => {
    for (const targetAngle of [getAngleOfDay(cycleLength), getAngleOfDay(1)])
      while (angle !== targetAngle) {
        angle =
          targetAngle > angle
            ? Math.min(targetAngle, angle + ANGLE_PER_FRAME)
            : Math.max(targetAngle, angle - ANGLE_PER_FRAME);
        await Promise.all([touch('touchMove', angle), pause(1000 / 60)]);
      }
  });
  if (!(await page.getByTestId('cursor').innerText()).endsWith('\n1'))
    throw new Error('The dial did not turn.');
  await touch('touchEnd');
  return recording;
}

/** Three degrees in radians. At 60 frames per second, a whole turn takes two seconds. */
const ANGLE_PER_FRAME = Math.PI / 60;

/** Measures whether the dial follows the finger smoothly, also on a slow phone. */
export const dialBenchmark: Benchmark = {
  title: 'Turning the dial',
  async measure({ productionBuildGateway, openPage }) {
    const measurements: Measurement[] = [];
    for (const cpuSlowdown of [1, 4]) {
      const page = await openPage(productionBuildGateway, {
        cpuSlowdown,
        sessionTokens: await productionBuildGateway.reset({ seed: 'cycle' }),
      });
      await prepareFrameRecording(page);
      await page.goto('/home');
      await page.getByTestId('cursor').waitFor();
      // Wait until the dial's opening animation has ended.
      await page.waitForTimeout(3000);
      const recording = await dragDial(page, 10, 28);
      measurements.push(
        ...toMeasurements(recording, cpuSlowdown === 1 ? '' : `, CPU slowed ${cpuSlowdown} times`),
      );
      await page.context().close();
    }
    return measurements;
  },
};
