import { type Benchmark, type Measurement, median } from './bench.ts';

/** The insights cut her whole history into cycles whenever it changes. */
export const cycle: Benchmark = {
  title: 'Her history',
  async measure({ kitGateway, openPage }) {
    const auth = await kitGateway.reset();
    const figures: Measurement[] = [];
    for (const cpuSlowdown of [1, 4]) {
      const page = await openPage(kitGateway, { cpuSlowdown, auth });
      await page.goto('/kit/speed');
      await page.getByRole('button', { name: 'Measure ten years' }).click();
      const times = (await page.getByTestId('times').innerText()).split(' ').map(Number);
      const speed = cpuSlowdown === 1 ? '' : `, on a processor slowed ${cpuSlowdown} times`;
      figures.push({
        what: `Ten years cut into cycles${speed}`,
        value: median(times),
        unit: 'ms',
        ...(cpuSlowdown === 1 && { goal: '10 ms' }),
      });
      figures.push({ what: `  the first time${speed}`, value: times[0] ?? 0, unit: 'ms' });
      await page.context().close();
    }
    return figures;
  },
};
