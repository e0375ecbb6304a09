import { type Figure, median, type Topic } from './bench.ts';

/** Each new post turns the loaded ones into what the chat shows. */
export const chat: Topic = {
  title: 'A long chat',
  async measure({ kit, open }) {
    const auth = await kit.reset();
    const figures: Figure[] = [];
    for (const slowed of [1, 4]) {
      const page = await open(kit, { slowed, auth });
      await page.goto('/kit/speed');
      await page.getByRole('button', { name: 'Measure a thousand posts' }).click();
      const times = (await page.getByTestId('times').innerText()).split(' ').map(Number);
      const speed = slowed === 1 ? '' : `, on a processor slowed ${slowed} times`;
      figures.push({
        what: `A thousand posts turned into items${speed}`,
        value: median(times),
        unit: 'ms',
        ...(slowed === 1 && { goal: '10 ms' }),
      });
      await page.context().close();
    }
    return figures;
  },
};
