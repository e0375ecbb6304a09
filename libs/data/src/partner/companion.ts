import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';

// What the partner's own app asks for.

type Done = (reply: ApiResponse<unknown>) => void;

const CONNECTIONS = [URLS.PARTNER_APP_CONNECTIONS];
const CYCLE_DATA = [URLS.PARTNER_APP_CYCLE_DATA];

export const usePartnerAppConnections = <Body>(enabled = true, silent = false) =>
  useFetchApiQuery<Body>({ queryKey: CONNECTIONS, enabled, silent });

export function useInvalidatePartnerAppConnections() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => void queryClient.invalidateQueries({ queryKey: CONNECTIONS }) };
}

export const useDeletePartnerAppConnectionMutation = (onSuccess?: Done) =>
  useFetchApiMutation({
    mutationFn: (connectionId: Id) => FetchApi.instance.delete(URLS.PARTNER_APP_CONNECTION(connectionId)),
    invalidates: [CONNECTIONS, CYCLE_DATA],
    onSuccess,
  });

export const useUpdatePartnerAppConnectionGivenNameMutation = (onSuccess?: Done) =>
  useFetchApiMutation({
    mutationFn: ({ connectionId, givenName }: { connectionId: Id; givenName: string }) =>
      FetchApi.instance.patch(URLS.PARTNER_APP_CONNECTION_GIVEN_NAME(connectionId), { givenName }),
    invalidates: [CONNECTIONS],
    onSuccess,
  });

/** The cycle that the partner follows. */
export const usePartnerAppCycleData = <Body>(enabled = true, silent = false) =>
  useFetchApiQuery<Body>({ queryKey: CYCLE_DATA, enabled, silent });

export function useInvalidatePartnerAppCycleData() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => void queryClient.invalidateQueries({ queryKey: CYCLE_DATA }) };
}

/** Whether a code can still be accepted. Without a code nothing is asked. */
export function useValidatePartnerAppInvitation<Body>(code: string, enabled = true, silent = false) {
  const queryKey = [URLS.PARTNER_APP_INVITATION_VALIDATE(code), code];
  return useFetchApiQuery<Body>({ queryKey, enabled: enabled && code !== '', silent, retry: false });
}

export const useAcceptPartnerAppInvitationMutation = (onSuccess?: Done) =>
  useFetchApiMutation({
    mutationFn: (invitation: { code: string }) =>
      FetchApi.instance.post(URLS.PARTNER_APP_INVITATION_ACCEPT, invitation),
    invalidates: [CONNECTIONS, CYCLE_DATA],
    onSuccess,
  });
