import { defineDomain } from '../domain.ts';

/** Tells that the gateway lives, and its clock. */
export const health = defineDomain({
  name: 'health',
  seed: () => undefined,
  routes: {
    'GET v1/health/': {
      open: true,
      handle: (_request, _state, world) => ({ now: new Date(world.now()).toISOString() }),
    },
  },
});
