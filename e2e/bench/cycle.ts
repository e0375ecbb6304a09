import { type Figure, median, type Topic } from './bench.ts';

/** The insights cut her whole history into cycles whenever it changes. */
export const cycle: Topic = {
  title: 'Her history',
  async measure({ kit, open }) {
    const auth = await kit.reset();
    const figures: Figure[] = [];
    for (const slowed of [1, 4]) {
      const page = await open(kit, { slowed, auth });
      await page.goto('/kit/speed');
      await page.getByRole('button', { name: 'Measure ten years' }).click();
      const times = (await page.getByTestId('times').innerText()).split(' ').map(Number);
      const speed = slowed === 1 ? '' : `, on a processor slowed ${slowed} times`;
      figures.push({
        what: `Ten years cut into cycles${speed}`,
        value: median(times),
        unit: 'ms',
        ...(slowed === 1 && { goal: '10 ms' }),
      });
      figures.push({ what: `  the first time${speed}`, value: times[0] ?? 0, unit: 'ms' });
      await page.context().close();
    }
    return figures;
  },
};
