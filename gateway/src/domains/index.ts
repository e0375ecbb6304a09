import type { Domain } from '../domain.ts';
import { cycle } from './cycle.ts';
import { health } from './health.ts';
import { kit } from './kit.ts';
import { session } from './session.ts';
import { telemetry } from './telemetry.ts';

/** Every domain of the gateway. */
// biome-ignore lint/suspicious/noExplicitAny: each domain has a state of its own
export const domains: Domain<any>[] = [
  // A line each, so that merges stay trivial.
  cycle,
  health,
  kit,
  session,
  telemetry,
];
