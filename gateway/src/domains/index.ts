import type { Domain } from '../domain.ts';
import { cycle } from './cycle.ts';
import { health } from './health.ts';
import { telemetry } from './telemetry.ts';

/** Every domain of the gateway, a line each. */
// biome-ignore lint/suspicious/noExplicitAny: each domain has a state of its own
export const domains: Domain<any>[] = [cycle, health, telemetry];
