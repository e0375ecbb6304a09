import { type BenchContext, type Benchmark, createCpuTimer, type Measurement, median } from './bench.ts';

const RUNS = 3;
const FRAMES = 500;
/** A frame's way, in pixels: a thousand a second and more is a fast flick. */
const STEP = 30;

async function scroll({ kitGateway, openPage }: BenchContext) {
  const page = await openPage(kitGateway, { cpuSlowdown: 4 });
  await page.goto('/kit/pictures');
  await page.getByRole('button', { name: 'هزار ردیف' }).click();
  await page.getByTestId('row').first().waitFor();
  const worked = await createCpuTimer(page);
  const before = await worked();
  await page.getByTestId('list').evaluate(
    async (list, [frames, step]) => {
      for (let frame = 0; frame < frames; frame += 1) {
        list.scrollTop += step;
        await new Promise(requestAnimationFrame);
      }
    },
    [FRAMES, STEP] as const,
  );
  const work = (await worked()) - before;
  await page.context().close();
  return work / FRAMES;
}

/** A long list under a fast finger. How many frames come late says more about the machine than about the list. */
export const lists: Benchmark = {
  title: 'A thousand rows scrolled fast',
  async measure(bench) {
    const times: number[] = [];
    for (let run = 0; run < RUNS; run += 1) times.push(await scroll(bench));
    const figure: Measurement = {
      what: 'Work of a frame, processor slowed 4 times',
      value: Math.round(median(times) * 10) / 10,
      unit: 'ms',
      goal: '16.7 ms',
    };
    return [figure];
  },
};
