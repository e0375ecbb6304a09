import type { MetricaClient } from './roles';

/** AppMetrica knows phones alone. */
export const openMetrica = async (_apiKey?: string): Promise<MetricaClient | undefined> => undefined;
