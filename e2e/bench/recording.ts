import type { Page } from '@playwright/test';
import { type Measurement, median } from './bench.ts';

/** `frameTimes` has the duration of each frame in milliseconds. `renderCount` says how often React has rendered. */
export type Recording = { frameTimes: number[]; renderCount: number };
declare global {
  interface Window {
    renderCount: number;
    startRecording: () => () => Recording;
  }
}

/**
 * Runs in the page before its own scripts. React reports each render to the hook of its developer tools, in
 * production builds, too. This replaces that hook with a counter.
 */
function installRecorder() {
  window.renderCount = 0;
  Object.assign(window, {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      renderers: new Map(),
      inject: () => 1,
      onCommitFiberRoot: () => {
        window.renderCount += 1;
      },
      onPostCommitFiberRoot() {},
      onCommitFiberUnmount() {},
    },
  });
  window.startRecording = () => {
    const initialRenderCount = window.renderCount;
    const frameTimes: number[] = [];
    let previousTime = performance.now();
    let isRecording = true;
    requestAnimationFrame(function recordFrame(time) {
      if (!isRecording) return;
      frameTimes.push(time - previousTime);
      previousTime = time;
      requestAnimationFrame(recordFrame);
    });
    return () => {
      isRecording = false;
      return { frameTimes: frameTimes.slice(1), renderCount: window.renderCount - initialRenderCount };
    };
  };
}

/** Prepares a page for `recordFrames`. Call it before the page opens. */
export async function prepareFrameRecording(page: Page) {
  // tsx inserts calls of a helper `__name` into functions. Without this definition, they would fail in the page.
  await page.addInitScript('globalThis.__name = (namedFunction) => namedFunction');
  await page.addInitScript(installRecorder);
}

/** Records the frames and renders of the page while an action runs. */
export async function recordFrames(page: Page, runAction: () => Promise<unknown>): Promise<Recording> {
  const stopRecordingHandle = await page.evaluateHandle(() => window.startRecording());
  await runAction();
  return stopRecordingHandle.evaluate((stopRecording) => stopRecording());
}

/** Describes a recorded drag. A smooth drag causes no React render and has 60 frames per second. */
export function toMeasurements({ renderCount, frameTimes }: Recording, labelSuffix: string): Measurement[] {
  const delayedFrameCount = frameTimes.filter((time) => time > 25).length;
  return [
    { label: `Renders${labelSuffix}`, value: renderCount, unit: '', goal: '0' },
    {
      label: `Median frame${labelSuffix}`,
      value: Math.round(median(frameTimes) * 10) / 10,
      unit: 'ms',
      goal: '16.7 ms',
    },
    { label: `  delayed frames, of ${frameTimes.length}`, value: delayedFrameCount, unit: '' },
  ];
}
