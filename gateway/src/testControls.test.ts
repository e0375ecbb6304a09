import { TestControls } from './testControls.ts';

const postReset = (body: object) =>
  new TestControls().handle({ method: 'POST', path: '/_control/reset', query: {}, body });

test.each([
  [{}, 200],
  [{ seed: 'late' }, 200],
  [{ seed: 'late', cycle: 'new' }, 200],
  [{ seed: 'lates' }, 400],
  [{ seed: 'cycle', cycle: 'lates' }, 400],
  [{ seed: 'cycle', cicle: 'late' }, 400],
])('POST /_control/reset with %j responds with status %i', async (body, status) => {
  expect((await postReset(body)).status).toBe(status);
});

test('a reset can give a single domain its own seed', async () => {
  const controls = new TestControls();
  await controls.handle({
    method: 'POST',
    path: '/_control/reset',
    query: {},
    body: { seed: 'cycle', cycle: 'new' },
  });
  const { cycle } = await import('./domains/cycle/cycle.ts');
  const { bannersAndPages } = await import('./domains/frame/bannersAndPages.ts');
  expect(controls.simulation.getState(cycle).bleedingDays.size).toBe(0);
  expect(controls.simulation.getState(bannersAndPages).adBanners.home).toBeDefined();
});
