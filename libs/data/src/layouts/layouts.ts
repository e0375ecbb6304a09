import type { ApiResponse, FetchOptions } from '../query/types';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { LayoutType } from './enums';
import { fetchSectionItems, getLayoutPath } from './paths';
import type { LayoutSection } from './types';

/** Returns no sections if the response isn't a list: an empty page is better than a crash. */
const toSections = (body: unknown): LayoutSection[] => (Array.isArray(body) ? body : []);

/** Loads the sections of a page, from top to bottom. If `silent` is true, errors show no toast. */
export function useLayoutQuery(
  layoutType: LayoutType,
  slug: string,
  enabled = true,
  silent = false,
  refetchOnWindowFocus = true,
  staleTime?: number,
) {
  const path = getLayoutPath(layoutType, slug);
  return useFetchApiQuery<LayoutSection[]>({
    queryKey: [path],
    requiresList: true,
    enabled: enabled && path !== '',
    silent,
    refetchOnWindowFocus,
    select: toSections,
    // Leave `staleTime` out if it is undefined. As an explicit `undefined`, it would override the default of one
    // minute.
    ...(staleTime !== undefined && { staleTime }),
  });
}

export function useInvalidateLayoutQuery(layoutType: LayoutType, slug: string) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: [getLayoutPath(layoutType, slug)] }) };
}

type SectionSource = Pick<LayoutSection, 'fetchUrl'>;
export type SectionQueryOptions = Omit<FetchOptions<ApiResponse<unknown>>, 'queryKey' | 'enabled' | 'silent'>;

/**
 * Loads the items of a section (also called block) from its `fetchUrl`. The format of the response varies:
 * `getResponseItems` finds the items.
 */
export const useLayoutBlockQuery = (
  { fetchUrl }: SectionSource,
  enabled = true,
  silent = false,
  options: SectionQueryOptions = {},
  params?: Record<string, unknown>,
) =>
  useFetchApiQuery<unknown>({
    ...options,
    queryKey: params ? [fetchUrl, JSON.stringify(params)] : [fetchUrl],
    queryFn: () => fetchSectionItems(fetchUrl, params),
    enabled,
    silent,
  });

/** Refetches a section's items, regardless of the `params`. */
export function useInvalidateLayoutBlockQuery({ fetchUrl }: SectionSource) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: [fetchUrl] }) };
}
