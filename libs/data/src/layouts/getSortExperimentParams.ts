import type { Experiment } from '../account/types';

/**
 * Returns the query parameters that the sorting experiment adds to all requests for section items. Only its variant "a"
 * changes the sort order.
 */
export function getSortExperimentParams(experiment: Experiment | undefined) {
  const { type: variant, payload } = experiment ?? {};
  const sortLabel = variant === 'a' ? payload?.sortLabel : undefined;
  return sortLabel === undefined ? undefined : { sortLabel };
}
