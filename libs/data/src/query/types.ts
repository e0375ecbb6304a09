import type { AxiosResponse } from 'axios';
import type { ErrorStatus } from './status';

/** The path that is read, then what it is asked with, ids as texts. */
// biome-ignore lint/suspicious/noExplicitAny: a hook takes its own arguments back out of its key
export type QueryKey = readonly any[];

/** What the cache keeps of a response. */
export type ApiResponse<Body> = Pick<AxiosResponse<Body>, 'data' | 'status' | 'statusText' | 'headers'>;

export type CallOptions = {
  /** Shows no toast when this call fails. */
  silent?: boolean;
  meta?: Record<string, unknown>;
};

export type FetchOptions<Fetched> = CallOptions & {
  queryKey: QueryKey;
  enabled?: boolean;
  /** Milliseconds for which an answer counts as fresh; a minute by default. */
  staleTime?: number;
  /** Milliseconds that an answer is kept while no screen uses it. */
  cacheTime?: number;
  /** Goes on showing what the last key gave while a new one loads. */
  keepPreviousData?: boolean;
  /** Polls: the milliseconds between fetches, or a function that decides on them after each one. */
  refetchInterval?: number | false | ((query: { state: { data?: Fetched } }) => number | false);
  refetchOnMount?: boolean | 'always';
  refetchOnWindowFocus?: boolean | 'always';
  refetchOnReconnect?: boolean | 'always';
  retry?: boolean | number;
  /** After each fetch, never after a patch of the cache. */
  onSuccess?: (fetched: Fetched) => void;
  onError?: (failure: unknown) => void;
};

/** `Read` is what `refetch` resolves to. */
export type FetchStatus<Read = unknown> = ErrorStatus & {
  status: 'loading' | 'error' | 'success';
  /** There is no data yet, whether or not it is on its way. */
  isLoading: boolean;
  /** There is no data yet and it is on its way. */
  isInitialLoading: boolean;
  isFetching: boolean;
  isRefetching: boolean;
  isError: boolean;
  isSuccess: boolean;
  /**
   * Asks the server again, also when the query is not enabled. Rejects only with `throwOnError`. A fetch in flight is
   * cancelled for the new one, unless `cancelRefetch` is false.
   */
  refetch: (options?: { throwOnError?: boolean; cancelRefetch?: boolean }) => Promise<Read>;
  /** Drops the entry from the cache. */
  remove: () => void;
};
