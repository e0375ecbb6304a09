import type { Locator, Page } from '@playwright/test';
import { createCpuTimer, type Measurement, median } from './bench.ts';

const STEPS_PER_DRAG = 24;
/** The finger drags between these vertical positions, so that it touches neither the header nor the tab bar. */
const [DRAG_BOTTOM_Y, DRAG_TOP_Y] = [700, 160];

/** Scrolls a list with fast drags to its last row and back to the top. Measures the frame rate and the CPU time. */
export async function measureScrolling(page: Page, rows: Locator, rowCount: number): Promise<Measurement[]> {
  const devtools = await page.context().newCDPSession(page);
  const getCpuTime = await createCpuTimer(page);

  /** Drags once and returns the duration of each frame in milliseconds. */
  async function dragAndMeasureFrames(startY: number, endY: number) {
    const stopRecordingHandle = await page.evaluateHandle(() => {
      const timestamps: number[] = [];
      let isRecording = true;
      requestAnimationFrame(function recordFrame(timestamp) {
        timestamps.push(timestamp);
        if (isRecording) requestAnimationFrame(recordFrame);
      });
      return () => {
        isRecording = false;
        return timestamps;
      };
    });
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...yPositions: number[]) =>
      devtools.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: yPositions.map((y) => ({ x: 195, y })),
      });
    await touch('touchStart', startY);
    for (let step = 1; step <= STEPS_PER_DRAG; step += 1)
      await touch('touchMove', startY + ((endY - startY) * step) / STEPS_PER_DRAG);
    await touch('touchEnd');
    const timestamps = await stopRecordingHandle.evaluate((stopRecording) => stopRecording());
    return timestamps.slice(1).map((timestamp, index) => timestamp - (timestamps[index] as number));
  }

  const startCpuTime = await getCpuTime();
  const frameTimesDown: number[] = [];
  const frameTimesUp: number[] = [];
  let dragCount = 0;
  for (; (await rows.last().getAttribute('aria-posinset')) !== String(rowCount); dragCount += 1)
    frameTimesDown.push(...(await dragAndMeasureFrames(DRAG_BOTTOM_Y, DRAG_TOP_Y)));
  const bottomCpuTime = await getCpuTime();
  for (; dragCount > 0; dragCount -= 1)
    frameTimesUp.push(...(await dragAndMeasureFrames(DRAG_TOP_Y, DRAG_BOTTOM_Y)));
  const endCpuTime = await getCpuTime();

  const toMeasurements = (direction: string, frameTimes: number[], cpuTime: number): Measurement[] => [
    {
      label: `Frame rate ${direction}`,
      value: Math.round((1000 * frameTimes.length) / frameTimes.reduce((sum, time) => sum + time, 0)),
      unit: '/s',
      goal: '60 /s',
    },
    { label: '  median frame', value: Math.round(median(frameTimes) * 10) / 10, unit: 'ms', goal: '16.7 ms' },
    { label: '  longest frame', value: Math.round(Math.max(...frameTimes)), unit: 'ms' },
    // On a busy machine the values above depend on other programs. The CPU time depends on the list alone.
    {
      label: '  CPU time per frame',
      value: Math.round((10 * cpuTime) / frameTimes.length) / 10,
      unit: 'ms',
      goal: '16.7 ms',
    },
  ];
  return [
    ...toMeasurements('down, while pages load', frameTimesDown, bottomCpuTime - startCpuTime),
    ...toMeasurements('up, all pages loaded', frameTimesUp, endCpuTime - bottomCpuTime),
  ];
}
