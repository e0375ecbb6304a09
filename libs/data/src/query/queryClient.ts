import { showToast } from '@mirvela/core';
import {
  type Mutation,
  MutationCache,
  notifyManager,
  type Query,
  QueryCache,
  QueryClient,
} from '@tanstack/react-query';
import { FetchApiError, getErrorCode, getErrorMessage } from '../errors/errors';
import { store } from '../store/store';

// By default the library notifies React from a timer. On a busy phone a second press comes before that timer, finds the
// button as it was, and sends the write again.
notifyManager.setScheduler(queueMicrotask);

function showFailure(failure: unknown, silent: unknown) {
  const text = getErrorMessage(failure);
  if (text && !silent) showToast({ text });
}

/** What isn't there is said in its place: a message about a fault of the system would contradict it. */
const isMissing = (failure: unknown) => getErrorCode(failure) === FetchApiError.NotFound;

/** Hooks share an entry: one that isn't silent is enough for a toast, and one that doesn't fetch has no say. */
function isSilent({ observers, meta }: Query<unknown, unknown, unknown>) {
  const callers = observers.filter(({ options }) => options.enabled !== false);
  return callers.length ? callers.every(({ options }) => options.meta?.silent) : meta?.silent;
}

let latest: QueryClient | undefined;

/** Whether a write is on its way. */
export const isMutating = () => Boolean(latest?.isMutating());

export function createQueryClient() {
  /** The sign-in empties the cache. An answer to what was written before it isn't laid over the next user's data. */
  function keepOut(mutation: Mutation<unknown, unknown, unknown>) {
    if (mutationCache.getAll().some((kept) => kept === mutation) || !store.getState().auth.access) return;
    mutation.setOptions({ ...mutation.options, onSuccess: undefined, onSettled: undefined });
    client.invalidateQueries();
  }
  const mutationCache = new MutationCache({
    onSuccess: (_reply, _variables, _result, mutation) => keepOut(mutation),
    onError(failure, _variables, _result, mutation) {
      showFailure(failure, mutation.meta?.silent);
      keepOut(mutation);
    },
  });
  const client = new QueryClient({
    queryCache: new QueryCache({
      onError: (failure, query) => showFailure(failure, isMissing(failure) || isSilent(query)),
    }),
    mutationCache,
    defaultOptions: {
      queries: {
        retry: false,
        staleTime: 60_000,
        networkMode: 'always',
        // The library leaves this out for queries that never wait for a connection.
        refetchOnReconnect: true,
      },
      mutations: { networkMode: 'always' },
    },
  });
  latest = client;
  return client;
}
