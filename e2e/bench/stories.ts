import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import type { Benchmark } from './bench.ts';
import { prepareRecording, type Recording, recordFrames, toMeasurements } from './recording.ts';

const STEPS = 40;

/** Moves a finger there and back, a step each frame, and lets it go where it came from. */
async function drag(page: Page, x: number, y: number): Promise<Recording> {
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...parts: number[]) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: parts.map((part) => ({ x: 120 + x * part, y: 300 + y * part })),
    });
  await touch('touchStart', 0);
  const recording = await recordFrames(page, async () => {
    for (let step = 1; step <= STEPS; step += 1)
      await Promise.all([touch('touchMove', Math.sin((Math.PI * step) / STEPS)), pause(1000 / 60)]);
  });
  await touch('touchEnd');
  return recording;
}

/** The cube turns with the finger, and the viewer goes down with it. */
export const stories: Benchmark = {
  title: 'Swiping through stories',
  async measure({ appGateway, openPage }) {
    const figures = [];
    for (const cpuSlowdown of [1, 4]) {
      const page = await openPage(appGateway, {
        cpuSlowdown,
        auth: await appGateway.reset({ seed: 'cycle' }),
      });
      await prepareRecording(page);
      await page.goto('/story/1');
      await page.getByTestId('story').waitFor();
      // It has come up, and its pictures are there.
      await page.waitForTimeout(2000);
      for (const [way, x, y] of [
        ['swipe', 240, 0],
        ['drag down', 0, 400],
      ] as const) {
        const recording = await drag(page, x, y);
        figures.push(
          ...toMeasurements(
            recording,
            ` of a ${way}${cpuSlowdown === 1 ? '' : `, slowed ${cpuSlowdown} times`}`,
          ),
        );
        await page.waitForTimeout(500);
      }
      await page.context().close();
    }
    return figures;
  },
};
