import { type UseQueryResult, useQuery, useQueryClient } from '@tanstack/react-query';
import { addFieldsToQueryResult } from './addFieldsToQueryResult';
import { getQueryStatusFields, toQueryOptions, useCallHandlersAfterFetch } from './fetching';
import { validateList } from './pages';
import { takePrefetchedOrFetchPath } from './prefetch';
import { getStatusFields } from './status';
import type { ApiResponse, FetchOptions, FetchStatus, QueryKey } from './types';

export type FetchApiQueryOptions<Body, Data = Body> = FetchOptions<ApiResponse<Body>> & {
  /** By default, fetches the path that is the first element of the key. */
  queryFn?: (context: { queryKey: QueryKey; signal: AbortSignal }) => Promise<ApiResponse<Body>>;
  /** The response must be a list. Any other body counts as an error. */
  requiresList?: boolean;
  /** Selects the part of the body that the component needs. It re-renders only if this part changes. */
  select?: (body: Body) => Data;
};

export type FetchApiQueryResult<Body, Data = Body> = Omit<UseQueryResult<Data, unknown>, keyof FetchStatus> &
  FetchStatus<{ data?: Data }> &
  Omit<FetchApiQueryOptions<Body>, 'select' | 'requiresList'>;

const fetchPathFromKey = <Body>({ queryKey: [path] }: { queryKey: QueryKey }) =>
  takePrefetchedOrFetchPath<Body>(path);
const getBody = <Body>(response: ApiResponse<Body>) => response.data;

/** Fetches data through the query cache. `data` is the body of the response, or what `select` returns. */
export function useFetchApiQuery<Body, Data = Body>({
  select,
  requiresList,
  ...options
}: FetchApiQueryOptions<Body, Data>): FetchApiQueryResult<Body, Data> {
  useCallHandlersAfterFetch(options);
  const client = useQueryClient();
  const { queryFn = fetchPathFromKey<Body>, queryKey } = options;
  const result = useQuery({
    ...toQueryOptions(options),
    queryFn: requiresList ? async (context) => validateList(await queryFn(context)) : queryFn,
    select: select
      ? (response: ApiResponse<Body>) => select(response.data)
      : (getBody as (response: ApiResponse<Body>) => never),
  });
  return addFieldsToQueryResult(
    result,
    getStatusFields(result),
    getQueryStatusFields(result, client, queryKey),
    options,
  );
}
