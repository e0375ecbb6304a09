import { type Benchmark, type BenchmarkContext, createCpuTimer, median } from './bench.ts';

const RUN_COUNT = 3;
const POST_COUNT = 110;
const PIXELS_PER_FRAME = 30;

/** Scrolls from the oldest post to the newest. Returns the frames per second and the CPU time of each frame. */
async function measureChatScrolling({ testBuildGateway, openPage }: BenchmarkContext) {
  const page = await openPage(testBuildGateway, {
    cpuSlowdown: 4,
    sessionTokens: await testBuildGateway.reset(),
  });
  await page.goto('/chat/R101');
  // Tapping a quoted post scrolls to the original post. Here that is the oldest one, so the app loads the whole chat.
  await page.getByRole('button', { name: 'سلام خانم دکتر، وقتتون بخیر.' }).tap({ timeout: 60_000 });
  await page.locator('[aria-posinset="2"]').waitFor();
  const getCpuTime = await createCpuTimer(page);
  const startCpuTime = await getCpuTime();
  const { frameCount, durationMs } = await page.getByRole('list').evaluate(async (list, pixelsPerFrame) => {
    let scrollContainer = list.parentElement as HTMLElement;
    while (scrollContainer.scrollHeight <= scrollContainer.clientHeight)
      scrollContainer = scrollContainer.parentElement as HTMLElement;
    scrollContainer.scrollTop = 0;
    await new Promise(requestAnimationFrame);
    const startTime = performance.now();
    let frameCount = 0;
    while (scrollContainer.scrollTop + scrollContainer.clientHeight < scrollContainer.scrollHeight - 1) {
      scrollContainer.scrollTop += pixelsPerFrame;
      frameCount += 1;
      await new Promise(requestAnimationFrame);
    }
    return { frameCount, durationMs: performance.now() - startTime };
  }, PIXELS_PER_FRAME);
  const cpuTime = (await getCpuTime()) - startCpuTime;
  await page.context().close();
  return { frameRate: (1000 * frameCount) / durationMs, cpuTimePerFrame: cpuTime / frameCount };
}

/** Measures fast scrolling through the chat between a user and a doctor. */
export const visitChatBenchmark: Benchmark = {
  title: "Scrolling fast through a visit's chat",
  async measure(context) {
    const runs: Awaited<ReturnType<typeof measureChatScrolling>>[] = [];
    for (let run = 0; run < RUN_COUNT; run += 1) runs.push(await measureChatScrolling(context));
    return [
      {
        label: `Frame rate with ${POST_COUNT} posts, CPU slowed 4 times`,
        value: Math.round(median(runs.map(({ frameRate }) => frameRate))),
        unit: 'frames/s',
        goal: '60 frames/s',
      },
      {
        label: 'CPU time per frame',
        value: Math.round(median(runs.map(({ cpuTimePerFrame }) => cpuTimePerFrame)) * 10) / 10,
        unit: 'ms',
        goal: '16.7 ms',
      },
    ];
  },
};
