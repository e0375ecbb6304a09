import { type Benchmark, type BenchmarkContext, createCpuTimer, type Measurement, median } from './bench.ts';

const RUN_COUNT = 3;
const FRAME_COUNT = 500;
/** At 60 frames per second this is 1,800 pixels per second, as fast as a strong swipe. */
const PIXELS_PER_FRAME = 30;

async function measureCpuTimePerFrame({ testBuildGateway, openPage }: BenchmarkContext) {
  const page = await openPage(testBuildGateway, { cpuSlowdown: 4 });
  await page.goto('/kit/pictures');
  await page.getByRole('button', { name: 'هزار ردیف' }).click();
  await page.getByTestId('row').first().waitFor();
  const getCpuTime = await createCpuTimer(page);
  const startCpuTime = await getCpuTime();
  await page.getByTestId('list').evaluate(
    async (list, [frameCount, pixelsPerFrame]) => {
      for (let frame = 0; frame < frameCount; frame += 1) {
        list.scrollTop += pixelsPerFrame;
        await new Promise(requestAnimationFrame);
      }
    },
    [FRAME_COUNT, PIXELS_PER_FRAME] as const,
  );
  const cpuTime = (await getCpuTime()) - startCpuTime;
  await page.context().close();
  return cpuTime / FRAME_COUNT;
}

/**
 * Measures the CPU time of each frame while a long list scrolls. Delayed frames aren't counted, because on a busy
 * machine they are caused by other programs.
 */
export const listScrollingBenchmark: Benchmark = {
  title: 'Scrolling fast through 1,000 rows',
  async measure(context) {
    const times: number[] = [];
    for (let run = 0; run < RUN_COUNT; run += 1) times.push(await measureCpuTimePerFrame(context));
    const measurement: Measurement = {
      label: 'CPU time per frame, CPU slowed 4 times',
      value: Math.round(median(times) * 10) / 10,
      unit: 'ms',
      goal: '16.7 ms',
    };
    return [measurement];
  },
};
