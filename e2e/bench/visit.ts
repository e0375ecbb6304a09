import { type BenchContext, type Benchmark, createCpuTimer, median } from './bench.ts';

const RUNS = 3;
const POSTS = 110;
/** A frame's way, in pixels. */
const STEP = 30;

/** From the oldest post to the newest: frames a second, and what each of them costs. */
async function scroll({ kitGateway, openPage }: BenchContext) {
  const page = await openPage(kitGateway, { cpuSlowdown: 4, auth: await kitGateway.reset() });
  await page.goto('/chat/R101');
  // The quote of the very first post brings all the others.
  await page.getByRole('button', { name: 'سلام خانم دکتر، وقتتون بخیر.' }).tap({ timeout: 60_000 });
  await page.locator('[aria-posinset="2"]').waitFor();
  const worked = await createCpuTimer(page);
  const before = await worked();
  const { frames, time } = await page.getByRole('list').evaluate(async (list, step) => {
    let scroller = list.parentElement as HTMLElement;
    while (scroller.scrollHeight <= scroller.clientHeight) scroller = scroller.parentElement as HTMLElement;
    scroller.scrollTop = 0;
    await new Promise(requestAnimationFrame);
    const start = performance.now();
    let frames = 0;
    while (scroller.scrollTop + scroller.clientHeight < scroller.scrollHeight - 1) {
      scroller.scrollTop += step;
      frames += 1;
      await new Promise(requestAnimationFrame);
    }
    return { frames, time: performance.now() - start };
  }, STEP);
  const work = (await worked()) - before;
  await page.context().close();
  return { rate: (1000 * frames) / time, work: work / frames };
}

/** What her doctor said, under a fast finger. */
export const visit: Benchmark = {
  title: "A visit's chat scrolled fast",
  async measure(bench) {
    const runs: Awaited<ReturnType<typeof scroll>>[] = [];
    for (let run = 0; run < RUNS; run += 1) runs.push(await scroll(bench));
    const what = `${POSTS} posts, processor slowed 4 times`;
    return [
      {
        what,
        value: Math.round(median(runs.map(({ rate }) => rate))),
        unit: 'frames/s',
        goal: '60 frames/s',
      },
      {
        what: 'Work of a frame',
        value: Math.round(median(runs.map(({ work }) => work)) * 10) / 10,
        unit: 'ms',
        goal: '16.7 ms',
      },
    ];
  },
};
