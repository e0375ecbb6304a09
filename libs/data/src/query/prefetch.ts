import { FetchApi } from '../client/FetchApi';
import type { Reply } from './types';

/** Milliseconds that a prefetched answer waits for its query. Afterwards it would be stale. */
const KEPT = 10_000;

const asked = new Map<string, Promise<Reply<unknown>>>();

/** Prefetches what queries will want in a moment. The first query of each path takes the answer, or the failure. */
export function prefetch(paths: string[]) {
  for (const path of paths) {
    const reply = FetchApi.instance.get<unknown>(path);
    // A failure that came before its query belongs to nobody: the query asks for itself.
    reply.catch(() => asked.delete(path));
    asked.set(path, reply);
  }
  setTimeout(() => asked.clear(), KEPT);
}

/** Fetches a path, or takes what was prefetched for it. */
export function fetchPath<Body>(path: string): Promise<Reply<Body>> {
  const reply = asked.get(path) as Promise<Reply<Body>> | undefined;
  asked.delete(path);
  return reply ?? FetchApi.instance.get<Body>(path);
}
