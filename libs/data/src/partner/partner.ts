import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { requireField } from '../errors/requireField';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { Invitation, LegacyPartner, PartnerConnections, PartnerInvitations } from './types';

type OnSuccess = (response: ApiResponse<unknown>) => void;

const LEGACY_PARTNER_KEY = [URLS.PARTNER];
const CONNECTIONS_KEY = [URLS.PARTNER_CONNECTIONS];
const INVITATIONS_KEY = [URLS.PARTNER_INVITATIONS];

/** Milliseconds between two checks whether the partner has accepted the invitation. */
const POLLING_INTERVAL_MS = 10_000;

/** Loads the partner who was connected through the old pairing system. `usePartnerConnections` loads all others. */
export const usePartner = (enabled = true, isPolling = false) =>
  useFetchApiQuery<LegacyPartner>({
    queryKey: LEGACY_PARTNER_KEY,
    enabled,
    refetchInterval: isPolling && POLLING_INTERVAL_MS,
  });

export function useInvalidatePartner() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => void queryClient.invalidateQueries({ queryKey: LEGACY_PARTNER_KEY }) };
}

/**
 * Loads the partners who can see the user's cycle. Always refetched, because a partner may have just accepted an
 * invitation.
 */
export const usePartnerConnections = (enabled = true, silent = false) =>
  useFetchApiQuery<PartnerConnections>({ queryKey: CONNECTIONS_KEY, enabled, silent, staleTime: 0 });

export function useInvalidatePartnerConnections() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => void queryClient.invalidateQueries({ queryKey: CONNECTIONS_KEY }) };
}

/** Loads the invitations. Always refetched, because their codes expire and partners use them on other devices. */
export const usePartnerInvitations = (enabled = true, silent = false) =>
  useFetchApiQuery<PartnerInvitations>({ queryKey: INVITATIONS_KEY, enabled, silent, staleTime: 0 });

export function useInvalidatePartnerInvitations() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => void queryClient.invalidateQueries({ queryKey: INVITATIONS_KEY }) };
}

/** Creates an invitation code for a partner. `mirvelaGivenName` is the name that the user gave to the partner. */
export function useCreatePartnerInvitationMutation(onCreated?: (invitation: Invitation) => void) {
  return useFetchApiMutation({
    mutationFn: async (partner: { mirvelaGivenName: string }) =>
      requireField(await FetchApi.instance.post<Invitation>(URLS.PARTNER_INVITATION_CREATE, partner), 'code'),
    queriesToRefetch: [INVITATIONS_KEY],
    onSuccess: ({ data }) => onCreated?.(data),
  });
}

/** Ends the connection with a partner. Without `connectionId`, ends the one from the old pairing system. */
export function useDeletePartnerMutation(onSuccess?: OnSuccess, connectionId?: Id) {
  const { setQueryData } = useQueryClient();
  const usesOldPartnerApi = connectionId === undefined;
  return useFetchApiMutation({
    mutationFn: () =>
      FetchApi.instance.delete(usesOldPartnerApi ? URLS.PARTNER : URLS.PARTNER_CONNECTION(connectionId)),
    queriesToRefetch: [LEGACY_PARTNER_KEY, CONNECTIONS_KEY],
    onSuccess(response: ApiResponse<unknown>) {
      // Remove the partner from the cache immediately. If the refetch fails, the screen would still show the ended
      // connection.
      if (usesOldPartnerApi)
        setQueryData<LegacyPartner>(LEGACY_PARTNER_KEY, (partner) => {
          partner.status = undefined;
        });
      else
        setQueryData<PartnerConnections>(CONNECTIONS_KEY, (cached) => {
          cached.connections = cached.connections.filter(({ id }) => String(id) !== String(connectionId));
        });
      onSuccess?.(response);
    },
  });
}

/** Invites a partner through the old pairing system. */
export const useAddPartnerMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (partner: object) => FetchApi.instance.post(URLS.PARTNER, partner),
    queriesToRefetch: [LEGACY_PARTNER_KEY],
    onSuccess,
  });

export const useResendOtpMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({ mutationFn: () => FetchApi.instance.post(URLS.PARTNER_RESEND_CODE), onSuccess });
