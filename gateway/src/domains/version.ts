import type { VersionUpdate } from '@mirvela/data/src/version/version';
import { defineDomain } from '../domain.ts';

const NEWEST: VersionUpdate = { isForce: false, releaseNote: [] };

/** Tells that the gateway lives, its clock, and that no newer version is out. */
export const version = defineDomain({
  name: 'version',
  seed: () => undefined,
  routes: {
    'GET v1/health/': {
      isPublic: true,
      handle: (_request, _state, world) => ({ now: new Date(world.now()).toISOString() }),
    },
    // Phones open only with this answer.
    'GET v1/version-update/': { isPublic: true, handle: () => NEWEST },
  },
});
