import { ExperimentKeys } from '../account/experiments';
import type { UserExperiments } from '../account/types';
import { prefetchPaths } from '../query/prefetch';
import type { LayoutType } from './enums';
import { getSortExperimentParams } from './getSortExperimentParams';
import { getLayoutPath, prefetchSectionItems } from './paths';
import type { LayoutSection } from './types';

/** Number of sections that are visible without scrolling. */
const VISIBLE_SECTION_COUNT = 3;

/**
 * Prefetches the sections of a page. With `experiments`, also prefetches the items of the first sections. Experiments
 * can change the sort order of items, so these requests wait for them.
 */
export async function prefetchLayout(
  layoutType: LayoutType,
  slug: string,
  experiments?: Promise<UserExperiments | undefined>,
) {
  const [layout] = prefetchPaths<LayoutSection[]>([getLayoutPath(layoutType, slug)]);
  if (!experiments) return;
  const [sections, userExperiments] = await Promise.all([
    layout?.then(({ data }) => data),
    experiments,
  ]).catch(() => []);
  if (!Array.isArray(sections)) return;
  const sortParams = getSortExperimentParams(
    userExperiments?.components?.[ExperimentKeys.ECOMMERCE_COLLECTION_SORT],
  );
  for (const { sectionType, fetchUrl } of sections.slice(0, VISIBLE_SECTION_COUNT))
    if (sectionType !== 'largeImage' && fetchUrl) prefetchSectionItems(fetchUrl, sortParams);
}
