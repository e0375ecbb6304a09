import { Controls } from './controls.ts';

const reset = (body: object) =>
  new Controls().handle({ method: 'POST', path: '/_control/reset', query: {}, body });

test.each([
  [{}, 200],
  [{ seed: 'late' }, 200],
  [{ seed: 'late', cycle: 'new' }, 200],
  [{ seed: 'lates' }, 400],
  [{ seed: 'cycle', cycle: 'lates' }, 400],
  [{ seed: 'cycle', cicle: 'late' }, 400],
])('a reset to %j answers %i', async (body, status) => {
  expect((await reset(body)).status).toBe(status);
});

test('a domain can have another seed than the rest', async () => {
  const controls = new Controls();
  await controls.handle({
    method: 'POST',
    path: '/_control/reset',
    query: {},
    body: { seed: 'cycle', cycle: 'new' },
  });
  const { cycle } = await import('./domains/cycle/cycle.ts');
  const { frame } = await import('./domains/frame/frame.ts');
  expect(controls.world.state(cycle).bleedingDays.size).toBe(0);
  expect(controls.world.state(frame).adBanners.home).toBeDefined();
});
