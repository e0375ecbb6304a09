import { type Benchmark, type Measurement, median } from './bench.ts';

/** Each new post turns the loaded ones into what the chat shows. */
export const chat: Benchmark = {
  title: 'A long chat',
  async measure({ kitGateway, openPage }) {
    const auth = await kitGateway.reset();
    const figures: Measurement[] = [];
    for (const cpuSlowdown of [1, 4]) {
      const page = await openPage(kitGateway, { cpuSlowdown, auth });
      await page.goto('/kit/speed');
      await page.getByRole('button', { name: 'Measure a thousand posts' }).click();
      const times = (await page.getByTestId('times').innerText()).split(' ').map(Number);
      const speed = cpuSlowdown === 1 ? '' : `, on a processor slowed ${cpuSlowdown} times`;
      figures.push({
        what: `A thousand posts turned into items${speed}`,
        value: median(times),
        unit: 'ms',
        ...(cpuSlowdown === 1 && { goal: '10 ms' }),
      });
      await page.context().close();
    }
    return figures;
  },
};
