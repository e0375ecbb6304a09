import {
  type InfiniteData,
  type QueryClient,
  type QueryFilters,
  useQueryClient as useTanStackClient,
} from '@tanstack/react-query';
import { enableMapSet, produce } from 'immer';
import { useMemo } from 'react';
import type { ApiQueryClient } from './ApiQueryClient';
import type { ApiResponse, QueryKey } from './types';

// Immer needs this plugin to edit maps and sets in cached data.
enableMapSet();

type Edit<Draft> = (draft: Draft) => void;
type CachedResponse = ApiResponse<unknown> | undefined;
type CachedPages = InfiniteData<ApiResponse<unknown>> | undefined;

/**
 * Edits a copy of the value. Immer throws if a function edits the draft and also returns a value, as one-line arrow
 * functions often do. So the result of `edit` is ignored.
 */
const applyEdit = <Value>(value: Value, edit: Edit<Value>): Value =>
  produce(value, (draft) => {
    edit(draft as Value);
  });

const createBodyEditor =
  <Body>(edit: Edit<Body>) =>
  (response: CachedResponse) =>
    response?.data === undefined ? undefined : { ...response, data: applyEdit(response.data as Body, edit) };

const createPagesEditor =
  <Body>(edit: Edit<ApiResponse<Body>[]>) =>
  (cachedPages: CachedPages) =>
    cachedPages?.pages && {
      ...cachedPages,
      pages: applyEdit(cachedPages.pages as ApiResponse<Body>[], edit),
    };

/**
 * Edits cached data. `setQueryData` marks a query as fresh, so invalidate it again if it was already waiting for a
 * refetch.
 */
function editQueries<Cached>(
  queryClient: QueryClient,
  filters: QueryFilters,
  editCached: (cached: Cached) => Cached,
) {
  for (const query of queryClient.getQueryCache().findAll(filters)) {
    const wasInvalidated = query.state.isInvalidated;
    queryClient.setQueryData<Cached>(query.queryKey, (cached) => cached && editCached(cached));
    if (wasInvalidated) query.invalidate();
  }
}

const createCacheFunctions = (queryClient: ApiQueryClient) => ({
  queryClient,
  invalidateQueries: (queryKey: QueryKey) => queryClient.invalidateQueries(queryKey),
  getQueryData: <Body>(queryKey: QueryKey) => queryClient.getQueryData<ApiResponse<Body>>(queryKey)?.data,
  /** Edits the cached body of exactly this key. Does nothing if the key isn't cached. */
  setQueryData<Body>(queryKey: QueryKey, edit: Edit<Body>) {
    editQueries(queryClient, { queryKey, exact: true }, createBodyEditor(edit));
  },
  /**
   * Edits the cached bodies of all keys that begin with these elements. An empty array or object in the key matches any
   * array or object.
   */
  setQueriesData<Body>(queryKey: QueryKey, edit: Edit<Body>) {
    editQueries(queryClient, { queryKey }, createBodyEditor(edit));
  },
  /** Edits the cached pages of a list that is fetched page by page. */
  setInfiniteQueryData<Body>(queryKey: QueryKey, edit: Edit<ApiResponse<Body>[]>) {
    editQueries(queryClient, { queryKey, exact: true }, createPagesEditor(edit));
  },
  setInfiniteQueriesData<Body>(queryKey: QueryKey, edit: Edit<ApiResponse<Body>[]>) {
    editQueries(queryClient, { queryKey }, createPagesEditor(edit));
  },
});

/** Gives access to the query cache. The `set…` functions edit cached data without a request. */
export function useQueryClient() {
  const client = useTanStackClient() as ApiQueryClient;
  return useMemo(() => createCacheFunctions(client), [client]);
}
