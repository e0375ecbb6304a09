import type { CDPSession } from '@playwright/test';
import { type Benchmark, type BenchmarkContext, type Measurement, median } from './bench.ts';
import { prepareFrameRecording, type Recording, recordFrames } from './recording.ts';

const SWIPE_COUNT = 6;
const STEPS_PER_SWIPE = 24;
/** How long the slide animation runs after the finger has left the screen. */
const SLIDE_DURATION_MS = 370;

async function drag(devtools: CDPSession, startX: number, endX: number) {
  for (let step = 1; step <= STEPS_PER_SWIPE; step += 1)
    await devtools.send('Input.dispatchTouchEvent', {
      type: 'touchMove',
      touchPoints: [{ x: startX + ((endX - startX) * step) / STEPS_PER_SWIPE, y: 400 }],
    });
}

async function recordSwipes({ testBuildGateway, openPage }: BenchmarkContext, cpuSlowdown: number) {
  const sessionTokens = await testBuildGateway.reset({ seed: 'cycle' });
  const page = await openPage(testBuildGateway, { cpuSlowdown });
  const devtools = await page.context().newCDPSession(page);
  await prepareFrameRecording(page);
  await page.addInitScript(
    (tokens) => localStorage.setItem('persist:root', JSON.stringify({ auth: JSON.stringify(tokens) })),
    sessionTokens,
  );
  await page.goto('/calendar');
  const monthHeading = page.getByRole('button', { name: /^\S+ \d{4}$/ });
  /** Waits until a day of the new month can be clicked. The heading changes before the animation has ended. */
  const waitForMonth = async () => {
    const monthName = await monthHeading.innerText();
    await page.getByRole('button', { name: new RegExp(`\\s15 ${monthName.split(' ')[0]}`) }).waitFor();
    return monthName;
  };
  const recordings: { drag: Recording; slide: Recording }[] = [];
  for (let swipe = 0; swipe < SWIPE_COUNT; swipe += 1) {
    const monthName = await waitForMonth();
    const [startX, endX] = swipe % 2 ? [300, 60] : [60, 300];
    const touchPoints = [{ x: startX, y: 400 }];
    await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
    const dragRecording = await recordFrames(page, () => drag(devtools, startX, endX));
    const slide = await recordFrames(page, async () => {
      await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
      await page.getByRole('button', { name: monthName, exact: true }).waitFor({ state: 'hidden' });
      await waitForMonth();
    });
    recordings.push({ drag: dragRecording, slide });
  }
  await page.context().close();
  // Leave out the first swipe, because it only warms up the page.
  return recordings.slice(1);
}

/** Separates the frames of the slide animation from those after it, in which the pager renders the next month. */
function splitAtSlideEnd(frameTimes: number[]) {
  let elapsedMs = 0;
  const endIndex = frameTimes.findIndex((frameTime) => {
    elapsedMs += frameTime;
    return elapsedMs > SLIDE_DURATION_MS;
  });
  return { slideFrameTimes: frameTimes.slice(0, endIndex), laterFrameTimes: frameTimes.slice(endIndex) };
}

/** Measures swiping between months: no component may render while the finger moves. */
export const monthSwipeBenchmark: Benchmark = {
  title: 'Swiping between months',
  async measure(context) {
    const measurements: Measurement[] = [];
    for (const cpuSlowdown of [1, 4]) {
      const recordings = await recordSwipes(context, cpuSlowdown);
      const cpuLabel = cpuSlowdown === 1 ? '' : `, CPU slowed ${cpuSlowdown} times`;
      const addMeasurement = (label: string, value: number, unit: string, goal?: string) =>
        measurements.push({ label, value: Math.round(value * 10) / 10, unit, goal });

      const renderCounts = recordings.map(({ drag: { renderCount } }) => renderCount);
      addMeasurement(`Renders while the finger moves${cpuLabel}`, Math.max(...renderCounts), '', '0');
      const slides = recordings.map(({ slide }) => splitAtSlideEnd(slide.frameTimes));
      const phases = {
        drag: recordings.map(({ drag: { frameTimes } }) => frameTimes),
        slide: slides.map(({ slideFrameTimes }) => slideFrameTimes),
      };
      for (const [phase, frameTimes] of Object.entries(phases)) {
        addMeasurement(`Median frame of the ${phase}${cpuLabel}`, median(frameTimes.flat()), 'ms', '16.7 ms');
        addMeasurement('  longest frame', median(frameTimes.map((times) => Math.max(...times))), 'ms');
      }
      addMeasurement(
        '  longest frame after the slide',
        median(slides.map(({ laterFrameTimes }) => Math.max(...laterFrameTimes))),
        'ms',
      );
    }
    return measurements;
  },
};
