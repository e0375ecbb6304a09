import type { ApiResponse, FetchOptions } from '../query/types';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { LayoutType } from './enums';
import { fetchRows, getLayoutPath } from './paths';
import type { LayoutSection } from './types';

/** Whatever else a server answers, a page without sections is better than none. */
const sectionsOf = (body: unknown): LayoutSection[] => (Array.isArray(body) ? body : []);

/** The sections of a page, from top to bottom. */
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
    isList: true,
    enabled: enabled && path !== '',
    silent,
    refetchOnWindowFocus,
    select: sectionsOf,
    // A time that is mentioned without a value would count as none at all.
    ...(staleTime !== undefined && { staleTime }),
  });
}

export function useInvalidateLayoutQuery(layoutType: LayoutType, slug: string) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: [getLayoutPath(layoutType, slug)] }) };
}

type BlockAddress = Pick<LayoutSection, 'fetchUrl'>;
export type BlockQueryOptions = Omit<FetchOptions<ApiResponse<unknown>>, 'queryKey' | 'enabled' | 'silent'>;

/** What stands at the address of a section: its rows, in one of several wrappings. */
export const useLayoutBlockQuery = (
  { fetchUrl }: BlockAddress,
  enabled = true,
  silent = false,
  options: BlockQueryOptions = {},
  params?: Record<string, unknown>,
) =>
  useFetchApiQuery<unknown>({
    ...options,
    queryKey: params ? [fetchUrl, JSON.stringify(params)] : [fetchUrl],
    queryFn: () => fetchRows(fetchUrl, params),
    enabled,
    silent,
  });

/** Reaches the rows of an address whatever they were asked with. */
export function useInvalidateLayoutBlockQuery({ fetchUrl }: BlockAddress) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: [fetchUrl] }) };
}
