import { showToast } from '@mirvela/core';
import { type Mutation, MutationCache, notifyManager, type Query, QueryCache } from '@tanstack/react-query';
import { FetchApiError, getErrorCode, getErrorMessage } from '../errors/errors';
import { isSignedIn } from '../store/isSignedIn';
import { ApiQueryClient } from './ApiQueryClient';

// By default, TanStack Query notifies React from a timer. On a slow phone, the user can tap a button again before that
// timer runs. The button is then still enabled, and the mutation is sent twice.
notifyManager.setScheduler(queueMicrotask);

function showErrorToast(error: unknown, silent: unknown) {
  const text = getErrorMessage(error);
  if (text && !silent) showToast({ text });
}

/** These errors show no toast, because the screen itself says that the record doesn't exist. */
const isNotFound = (error: unknown) => getErrorCode(error) === FetchApiError.NotFound;

/** Several hooks can use the same query. Its errors show a toast unless all enabled hooks are silent. */
function isSilent({ observers, meta }: Query<unknown, unknown, unknown>) {
  const enabledObservers = observers.filter(({ options }) => options.enabled !== false);
  return enabledObservers.length
    ? enabledObservers.every(({ options }) => options.meta?.silent)
    : meta?.silent;
}

let currentClient: ApiQueryClient | undefined;

/** Whether any mutation is running. */
export const isMutating = () => Boolean(currentClient?.isMutating());

export function createQueryClient() {
  /**
   * Signing in clears the cache. Ignore mutations of the previous session that finish afterwards: their handlers would
   * write the previous user's data into the new cache.
   */
  function ignoreStaleMutation(mutation: Mutation<unknown, unknown, unknown>) {
    if (mutationCache.getAll().some((cachedMutation) => cachedMutation === mutation) || !isSignedIn()) return;
    mutation.setOptions({ ...mutation.options, onSuccess: undefined, onSettled: undefined });
    client.invalidateQueries();
  }
  const mutationCache = new MutationCache({
    onSuccess: (_response, _variables, _result, mutation) => ignoreStaleMutation(mutation),
    onError(error, _variables, _result, mutation) {
      showErrorToast(error, mutation.meta?.silent);
      ignoreStaleMutation(mutation);
    },
  });
  const client = new ApiQueryClient({
    queryCache: new QueryCache({
      onError: (error, query) => showErrorToast(error, isNotFound(error) || isSilent(query)),
    }),
    mutationCache,
    defaultOptions: {
      queries: {
        retry: false,
        staleTime: 60_000,
        networkMode: 'always',
        // TanStack Query disables this by default if `networkMode` is "always".
        refetchOnReconnect: true,
      },
      mutations: { networkMode: 'always' },
    },
  });
  currentClient = client;
  return client;
}
