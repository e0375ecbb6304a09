import {
  type InfiniteData,
  type QueryClient,
  type QueryFilters,
  useQueryClient as useLibraryClient,
} from '@tanstack/react-query';
import { enableMapSet, produce } from 'immer';
import { useMemo } from 'react';
import type { ApiResponse, QueryKey } from './types';

// Cached bodies may hold maps and sets.
enableMapSet();

type Edit<Draft> = (draft: Draft) => void;
type Entry = ApiResponse<unknown> | undefined;
type PagedEntry = InfiniteData<ApiResponse<unknown>> | undefined;

/** Edits a copy. What the edit returns is ignored, so that it may be an arrow function of one line. */
const edited = <Value>(value: Value, edit: Edit<Value>): Value =>
  produce(value, (draft) => {
    edit(draft as Value);
  });

const patchBody =
  <Body>(edit: Edit<Body>) =>
  (reply: Entry) =>
    reply?.data === undefined ? undefined : { ...reply, data: edited(reply.data as Body, edit) };

const patchPages =
  <Body>(edit: Edit<ApiResponse<Body>[]>) =>
  (entry: PagedEntry) =>
    entry?.pages && { ...entry, pages: edited(entry.pages as ApiResponse<Body>[], edit) };

/** A patch says nothing of what the server has: an entry that was to be read again still is. */
function patch<Kept>(queryClient: QueryClient, filters: QueryFilters, change: (kept: Kept) => Kept) {
  for (const query of queryClient.getQueryCache().findAll(filters)) {
    const isDue = query.state.isInvalidated;
    queryClient.setQueryData<Kept>(query.queryKey, (kept) => kept && change(kept));
    if (isDue) query.invalidate();
  }
}

const patches = (queryClient: QueryClient) => ({
  queryClient,
  getQueryData: <Body>(queryKey: QueryKey) => queryClient.getQueryData<ApiResponse<Body>>(queryKey)?.data,
  /** Edits the cached body of exactly this key. Where nothing is cached, nothing is created. */
  setQueryData<Body>(queryKey: QueryKey, edit: Edit<Body>) {
    patch(queryClient, { queryKey, exact: true }, patchBody(edit));
  },
  /** Edits the cached bodies of all keys that begin so. An empty list or record in a key matches anything there. */
  setQueriesData<Body>(queryKey: QueryKey, edit: Edit<Body>) {
    patch(queryClient, { queryKey }, patchBody(edit));
  },
  /** Edits the cached pages of a list. */
  setInfiniteQueryData<Body>(queryKey: QueryKey, edit: Edit<ApiResponse<Body>[]>) {
    patch(queryClient, { queryKey, exact: true }, patchPages(edit));
  },
  setInfiniteQueriesData<Body>(queryKey: QueryKey, edit: Edit<ApiResponse<Body>[]>) {
    patch(queryClient, { queryKey }, patchPages(edit));
  },
});

/** The cache: to invalidate entries, and to patch what they hold. */
export function useQueryClient() {
  const client = useLibraryClient();
  return useMemo(() => patches(client), [client]);
}
