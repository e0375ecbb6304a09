import type { Experiment } from '../account/types';

/** An experiment has the rows of every page sorted its own way. This is what they are asked with. */
export function getSortParams(experiment: Experiment | undefined) {
  const sortLabel = experiment?.type === 'a' ? experiment.payload?.sortLabel : undefined;
  return sortLabel === undefined ? undefined : { sortLabel };
}
