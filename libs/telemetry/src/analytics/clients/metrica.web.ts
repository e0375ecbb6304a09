import type { MetricaClient } from './types';

/** AppMetrica has no client for browsers. */
export const loadMetricaClient = async (_apiKey?: string): Promise<MetricaClient | undefined> => undefined;
