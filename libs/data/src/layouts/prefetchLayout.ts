import { ExperimentKeys } from '../account/experiments';
import type { UserExperiments } from '../account/types';
import { prefetchPaths } from '../query/prefetch';
import type { LayoutType } from './enums';
import { getSortParams } from './getSortParams';
import { getLayoutPath, prefetchSectionItems } from './paths';
import type { LayoutSection } from './types';

/** As many sections stand in the first window. */
const FIRST = 3;

/** Prefetches the sections of a page, and at the start the rows of the first ones, too. */
export async function prefetchLayout(
  layoutType: LayoutType,
  slug: string,
  experiments?: Promise<UserExperiments | undefined>,
) {
  const [layout] = prefetchPaths<LayoutSection[]>([getLayoutPath(layoutType, slug)]);
  if (!experiments) return;
  const [sections, variants] = await Promise.all([layout?.then(({ data }) => data), experiments]).catch(
    () => [],
  );
  if (!Array.isArray(sections)) return;
  const sorting = getSortParams(variants?.components?.[ExperimentKeys.ECOMMERCE_COLLECTION_SORT]);
  for (const { sectionType, fetchUrl } of sections.slice(0, FIRST))
    if (sectionType !== 'largeImage' && fetchUrl) prefetchSectionItems(fetchUrl, sorting);
}
