import { type Bench, median, type Topic } from './bench.ts';

const RUNS = 3;
const POSTS = 110;
/** A frame's way, in pixels. */
const STEP = 30;

/** Frames a second from the oldest post to the newest. */
async function scroll({ kit, open }: Bench) {
  const page = await open(kit, { slowed: 4, auth: await kit.reset() });
  await page.goto('/chat/R101');
  // The quote of the very first post brings all the others.
  await page.getByRole('button', { name: 'سلام خانم دکتر، وقتتون بخیر.' }).click({ timeout: 60_000 });
  await page.locator('[aria-posinset="2"]').waitFor();
  const rate = await page.getByRole('list').evaluate(async (list, step) => {
    let scroller = list.parentElement as HTMLElement;
    while (scroller.scrollHeight <= scroller.clientHeight) scroller = scroller.parentElement as HTMLElement;
    const frame = () => new Promise(requestAnimationFrame);
    scroller.scrollTop = 0;
    await frame();
    const start = performance.now();
    let frames = 0;
    while (scroller.scrollTop + scroller.clientHeight < scroller.scrollHeight - 1) {
      scroller.scrollTop += step;
      frames += 1;
      await frame();
    }
    return (1000 * frames) / (performance.now() - start);
  }, STEP);
  await page.context().close();
  return rate;
}

/** What her doctor said, under a fast finger. */
export const visit: Topic = {
  title: "A visit's chat scrolled fast",
  async measure(bench) {
    const rates: number[] = [];
    for (let run = 0; run < RUNS; run += 1) rates.push(await scroll(bench));
    return [
      {
        what: `${POSTS} posts, processor slowed 4 times`,
        value: Math.round(median(rates)),
        unit: 'frames/s',
        goal: '60 frames/s',
      },
    ];
  },
};
