import { type UseQueryResult, useQuery, useQueryClient } from '@tanstack/react-query';
import { extendResult } from './extendResult';
import { getFetchStatus, toQueryOptions, useFetchHandlers } from './fetching';
import { validateList } from './pages';
import { fetchPath } from './prefetch';
import { getCallStatus } from './status';
import type { ApiResponse, FetchOptions, FetchStatus, QueryKey } from './types';

export type FetchApiQueryOptions<Body, Data = Body> = FetchOptions<ApiResponse<Body>> & {
  /** Reads the path that opens the key, unless given. */
  queryFn?: (context: { queryKey: QueryKey; signal: AbortSignal }) => Promise<ApiResponse<Body>>;
  /** The body is a list: anything else is a failed reading. */
  isList?: boolean;
  /** What the caller needs of the body: it re-renders only when this changes. */
  select?: (body: Body) => Data;
};

export type FetchApiQueryResult<Body, Data = Body> = Omit<UseQueryResult<Data, unknown>, keyof FetchStatus> &
  FetchStatus<{ data?: Data }> &
  Omit<FetchApiQueryOptions<Body>, 'select' | 'isList'>;

const readPath = <Body>({ queryKey: [path] }: { queryKey: QueryKey }) => fetchPath<Body>(path);
const bodyOf = <Body>(reply: ApiResponse<Body>) => reply.data;

/** Reads from a server through the shared cache. `data` is the body of the answer, or what is selected of it. */
export function useFetchApiQuery<Body, Data = Body>({
  select,
  isList,
  ...options
}: FetchApiQueryOptions<Body, Data>): FetchApiQueryResult<Body, Data> {
  useFetchHandlers(options);
  const client = useQueryClient();
  const { queryFn = readPath<Body>, queryKey } = options;
  const result = useQuery({
    ...toQueryOptions(options),
    queryFn: isList ? async (context) => validateList(await queryFn(context)) : queryFn,
    select: select
      ? (reply: ApiResponse<Body>) => select(reply.data)
      : (bodyOf as (reply: ApiResponse<Body>) => never),
  });
  return extendResult(result, getCallStatus(result), getFetchStatus(result, client, queryKey), options);
}
