import type { MetricaClient } from './types';

/** AppMetrica knows phones alone. */
export const loadMetricaClient = async (_apiKey?: string): Promise<MetricaClient | undefined> => undefined;
