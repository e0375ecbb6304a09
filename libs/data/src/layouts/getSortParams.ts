import type { Experiment } from '../account/types';

/**
 * Returns the query parameters that an experiment adds to all requests for section items. They change the sort order.
 */
export function getSortParams(experiment: Experiment | undefined) {
  const sortLabel = experiment?.type === 'a' ? experiment.payload?.sortLabel : undefined;
  return sortLabel === undefined ? undefined : { sortLabel };
}
