import type { AppUpdate } from '@mirvela/data/src/version/version';
import { defineDomain } from '../domain.ts';

const NO_UPDATE: AppUpdate = { isForce: false, releaseNote: [] };

/** The health check, which also returns the gateway's clock, and the check for new versions of the app. */
export const appVersion = defineDomain({
  name: 'version',
  createState: () => undefined,
  routes: {
    'GET v1/health/': {
      isPublic: true,
      handle: (_request, _state, simulation) => ({ now: new Date(simulation.now()).toISOString() }),
    },
    // Phones wait for this response before they open the first screen.
    'GET v1/version-update/': { isPublic: true, handle: () => NO_UPDATE },
  },
});
