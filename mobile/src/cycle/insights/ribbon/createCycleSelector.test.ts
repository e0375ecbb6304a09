import { createCycleSelector, type FlightPath, type SelectionAnimator } from './createCycleSelector';

const WAY: FlightPath = {
  from: { x: 0, y: 0, width: 82, height: 82 },
  to: { x: 9, y: 9, width: 148, height: 148 },
};

/** Notes each step. The ones that move end when the test says so. */
function fakeStage(canFly = true) {
  const steps: string[] = [];
  const moving: (() => void)[] = [];
  const stage: SelectionAnimator = {
    async render(shown) {
      steps.push(shown ? `${shown.start} ${shown.ring}` : 'none');
    },
    animate(motion, to, duration) {
      if (!duration) return Promise.resolve();
      steps.push(`${motion} ${to}`);
      return new Promise((resolve) => moving.push(resolve));
    },
    getFlightPath: () => (canFly ? WAY : undefined),
  };
  const rest = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    while (moving.length) {
      moving.shift()?.();
      await new Promise((resolve) => setTimeout(resolve));
    }
    return steps.splice(0);
  };
  return { select: createCycleSelector(stage), rest };
}

const opened = (start: string) => [
  `${start} cell`,
  `${start} flying`,
  'flight 1',
  `${start} panel`,
  'explode 1',
];
const closed = (start: string) => ['explode 0', `${start} flying`, 'flight 0', 'none'];

test('the newest press wins, once the ring before it is back in its place', async () => {
  const { select, rest } = fakeStage();
  expect([select('A'), select('B'), select('A'), select('C')]).toEqual([true, true, false, true]);
  expect(await rest()).toEqual([...opened('A'), ...closed('A'), ...opened('C')]);

  expect(select('C')).toBe(false);
  expect(await rest()).toEqual([]);

  // Pressed while the old one closes.
  select('A');
  select('B');
  expect(await rest()).toEqual([...closed('C'), ...opened('B')]);
});

test('where nothing may fly, each press opens its cycle all the same', async () => {
  const { select, rest } = fakeStage(false);
  select('A');
  expect(await rest()).toEqual(['A cell', 'A panel', 'explode 1']);
  select('B');
  expect(await rest()).toEqual(['explode 0', 'none', 'B cell', 'B panel', 'explode 1']);
});
