import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import type { Benchmark } from './bench.ts';
import { prepareFrameRecording, type Recording, recordFrames, toMeasurements } from './recording.ts';

const STEPS_PER_DRAG = 40;

/** Records a drag by a distance in pixels. The finger returns to its start, so that the same story stays open. */
async function recordDragThereAndBack(page: Page, distanceX: number, distanceY: number): Promise<Recording> {
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...progressValues: number[]) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: progressValues.map((progress) => ({
        x: 120 + distanceX * progress,
        y: 300 + distanceY * progress,
      })),
    });
  await touch('touchStart', 0);
  const recording = await recordFrames(page, async () => {
    for (let step = 1; step <= STEPS_PER_DRAG; step += 1)
      await Promise.all([touch('touchMove', Math.sin((Math.PI * step) / STEPS_PER_DRAG)), pause(1000 / 60)]);
  });
  await touch('touchEnd');
  return recording;
}

/** Measures two gestures: a horizontal swipe rotates to the next story, a vertical drag moves the story screen down. */
export const storySwipeBenchmark: Benchmark = {
  title: 'Swiping through stories',
  async measure({ productionBuildGateway, openPage }) {
    const measurements = [];
    for (const cpuSlowdown of [1, 4]) {
      const page = await openPage(productionBuildGateway, {
        cpuSlowdown,
        sessionTokens: await productionBuildGateway.reset({ seed: 'cycle' }),
      });
      await prepareFrameRecording(page);
      await page.goto('/story/1');
      await page.getByTestId('story').waitFor();
      // Wait until the opening animation has ended and the pictures have loaded.
      await page.waitForTimeout(2000);
      for (const [gesture, distanceX, distanceY] of [
        ['swipe', 240, 0],
        ['drag down', 0, 400],
      ] as const) {
        const recording = await recordDragThereAndBack(page, distanceX, distanceY);
        measurements.push(
          ...toMeasurements(
            recording,
            ` of a ${gesture}${cpuSlowdown === 1 ? '' : `, CPU slowed ${cpuSlowdown} times`}`,
          ),
        );
        await page.waitForTimeout(500);
      }
      await page.context().close();
    }
    return measurements;
  },
};
