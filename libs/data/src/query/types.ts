import type { AxiosResponse } from 'axios';
import type { ErrorDetails } from './status';

/**
 * The path of the request, followed by its parameters. Convert ids to strings, because 1 and "1" are different keys.
 */
// biome-ignore lint/suspicious/noExplicitAny: each hook knows the types of the parameters in its own key
export type QueryKey = readonly any[];

/** The part of a response that is cached. */
export type ApiResponse<Body> = Pick<AxiosResponse<Body>, 'data' | 'status' | 'statusText' | 'headers'>;

export type RequestOptions = {
  /** Show no toast if this request fails. */
  silent?: boolean;
  meta?: Record<string, unknown>;
};

export type FetchOptions<Fetched> = RequestOptions & {
  queryKey: QueryKey;
  enabled?: boolean;
  /** Milliseconds after which the data counts as stale. The default is one minute. */
  staleTime?: number;
  /** Milliseconds after which the data is removed from the cache if no mounted component uses it. */
  cacheTime?: number;
  /** Keep showing the data of the previous key while the data of a new key is loading. */
  keepPreviousData?: boolean;
  /** Polling interval in milliseconds, or a function that returns it after each fetch. `false` stops polling. */
  refetchInterval?: number | false | ((query: { state: { data?: Fetched } }) => number | false);
  refetchOnMount?: boolean | 'always';
  refetchOnWindowFocus?: boolean | 'always';
  refetchOnReconnect?: boolean | 'always';
  retry?: boolean | number;
  /** Called after each successful fetch, but not when cached data is edited. */
  onSuccess?: (fetched: Fetched) => void;
  onError?: (error: unknown) => void;
};

/** `RefetchResult` is the result of `refetch`. */
export type FetchStatus<RefetchResult = unknown> = ErrorDetails & {
  status: 'loading' | 'error' | 'success';
  /** There is no data yet. Also true if the query is disabled. */
  isLoading: boolean;
  /** There is no data yet, and the first request is in progress. */
  isInitialLoading: boolean;
  isFetching: boolean;
  isRefetching: boolean;
  isError: boolean;
  isSuccess: boolean;
  /**
   * Fetches again, also if the query is disabled. Cancels a fetch in progress unless `cancelRefetch` is false. The
   * promise rejects only with `throwOnError`.
   */
  refetch: (options?: { throwOnError?: boolean; cancelRefetch?: boolean }) => Promise<RefetchResult>;
  /** Removes the query from the cache. */
  remove: () => void;
};
