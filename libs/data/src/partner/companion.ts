/*
 * Reads and changes a partner's connections and the cycle data shared with them. The two main
 * queries have fixed keys, which the invalidate hooks and the mutations reuse, so a change on the
 * server reaches the cached entries that the screens read. A mutation names the entries it makes
 * outdated in `queriesToRefetch`.
 */
import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';

// Hooks for the partner's companion app. The user's own app doesn't use them.

type OnSuccess = (response: ApiResponse<unknown>) => void;

/**
 * The queries with this key pass no `queryFn`, so the path in the key is all that says what to
 * load.
 */
const CONNECTIONS_KEY = [URLS.PARTNER_APP_CONNECTIONS];
const CYCLE_DATA_KEY = [URLS.PARTNER_APP_CYCLE_DATA];

export const usePartnerAppConnections = <Body>(enabled = true, silent = false) =>
  useFetchApiQuery<Body>({ queryKey: CONNECTIONS_KEY, enabled, silent });

export function useInvalidatePartnerAppConnections() {
  const { queryClient } = useQueryClient();
  // `void` drops the promise, so callers can't wait for the refetch or see it fail.
  return { invalidate: () => void queryClient.invalidateQueries({ queryKey: CONNECTIONS_KEY }) };
}

/**
 * Refetches the cycle data as well, because it depends on which connections exist.
 */
export const useDeletePartnerAppConnectionMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (connectionId: Id) => FetchApi.instance.delete(URLS.PARTNER_APP_CONNECTION(connectionId)),
    queriesToRefetch: [CONNECTIONS_KEY, CYCLE_DATA_KEY],
    onSuccess,
  });

/**
 * Refetches only the connections, since a new name leaves the cycle data as it was.
 */
export const useUpdatePartnerAppConnectionGivenNameMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: ({ connectionId, givenName }: { connectionId: Id; givenName: string }) =>
      FetchApi.instance.patch(URLS.PARTNER_APP_CONNECTION_GIVEN_NAME(connectionId), { givenName }),
    queriesToRefetch: [CONNECTIONS_KEY],
    onSuccess,
  });

/** Loads the cycle data that a user shares with the signed-in partner. */
export const usePartnerAppCycleData = <Body>(enabled = true, silent = false) =>
  useFetchApiQuery<Body>({ queryKey: CYCLE_DATA_KEY, enabled, silent });

export function useInvalidatePartnerAppCycleData() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => void queryClient.invalidateQueries({ queryKey: CYCLE_DATA_KEY }) };
}

/** Checks whether an invitation code can still be accepted. Sends no request while `code` is empty. */
export function useValidatePartnerAppInvitation<Body>(code: string, enabled = true, silent = false) {
  // The code is part of the key, so the result for one code is never shown for another.
  const queryKey = [URLS.PARTNER_APP_INVITATION_VALIDATE(code), code];
  // With `retry: false`, a failed check shows its error at once instead of after repeated
  // requests.
  return useFetchApiQuery<Body>({ queryKey, enabled: enabled && code !== '', silent, retry: false });
}

export const useAcceptPartnerAppInvitationMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (invitation: { code: string }) =>
      FetchApi.instance.post(URLS.PARTNER_APP_INVITATION_ACCEPT, invitation),
    queriesToRefetch: [CONNECTIONS_KEY, CYCLE_DATA_KEY],
    onSuccess,
  });
