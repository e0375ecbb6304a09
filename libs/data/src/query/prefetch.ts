import { FetchApi } from '../client/FetchApi';
import type { ApiResponse } from './types';

/** Milliseconds that a prefetched answer waits for its query. Afterwards it would be stale. */
const KEPT = 10_000;

const asked = new Map<string, Promise<ApiResponse<unknown>>>();

/** Asks for what a query will want in a moment. The first one that takes the name gets the answer, or the failure. */
export function prefetchRequest<Body>(
  name: string,
  ask: () => Promise<ApiResponse<Body>>,
): Promise<ApiResponse<Body>> {
  const earlier = asked.get(name) as Promise<ApiResponse<Body>> | undefined;
  if (earlier) return earlier;
  const reply = ask();
  const forget = () => {
    if (asked.get(name) === reply) asked.delete(name);
  };
  asked.set(name, reply);
  // A failure that came before its query belongs to nobody: the query asks for itself.
  reply.then(() => setTimeout(forget, KEPT), forget);
  return reply;
}

/** Takes what was asked ahead under a name, or asks now. */
export function getPrefetchedOrFetch<Body>(
  name: string,
  ask: () => Promise<ApiResponse<Body>>,
): Promise<ApiResponse<Body>> {
  const reply = asked.get(name) as Promise<ApiResponse<Body>> | undefined;
  asked.delete(name);
  return reply ?? ask();
}

const read = <Body>(path: string) => FetchApi.instance.get<Body, ApiResponse<Body>>(path);

/** Prefetches what the queries of these paths will want in a moment. */
export const prefetchPaths = <Body>(paths: string[]) =>
  paths.map((path) => prefetchRequest(path, () => read<Body>(path)));

/** Fetches a path, or takes what was prefetched for it. */
export const fetchPath = <Body>(path: string) => getPrefetchedOrFetch(path, () => read<Body>(path));
