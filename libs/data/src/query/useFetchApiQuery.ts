import { type UseQueryResult, useQuery, useQueryClient } from '@tanstack/react-query';
import { FetchApi } from '../client/FetchApi';
import { fetchStatus, toLibrary, useFetchHandlers } from './fetching';
import { handOn } from './handOn';
import { callStatus } from './status';
import type { FetchOptions, FetchStatus, QueryKey, Reply } from './types';

export type FetchApiQueryOptions<Body> = FetchOptions<Reply<Body>> & {
  /** Reads the path that opens the key, unless given. */
  queryFn?: (context: { queryKey: QueryKey; signal: AbortSignal }) => Promise<Reply<Body>>;
};

export type FetchApiQueryResult<Body> = Omit<UseQueryResult<Body, unknown>, keyof FetchStatus> &
  FetchStatus &
  FetchApiQueryOptions<Body>;

const readPath = <Body>({ queryKey: [path] }: { queryKey: QueryKey }): Promise<Reply<Body>> =>
  FetchApi.instance.get<Body>(path);
const bodyOf = <Body>(reply: Reply<Body>) => reply.data;

/** Reads from a server through the shared cache. `data` is the body of the answer. */
export function useFetchApiQuery<Body>(options: FetchApiQueryOptions<Body>): FetchApiQueryResult<Body> {
  useFetchHandlers(options);
  const client = useQueryClient();
  const { queryFn = readPath<Body>, queryKey } = options;
  const result = useQuery({ ...toLibrary(options), queryFn, select: bodyOf<Body> });
  return handOn(result, callStatus(result), fetchStatus(result, client, queryKey), options);
}
