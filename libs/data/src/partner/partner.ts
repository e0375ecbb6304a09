import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { requireField } from '../errors/requireField';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { LegacyPartner, NewInvitation, PartnerConnections, PartnerInvitations } from './types';

type Done = (reply: ApiResponse<unknown>) => void;

const PARTNER = [URLS.PARTNER];
const CONNECTIONS = [URLS.PARTNER_CONNECTIONS];
const INVITATIONS = [URLS.PARTNER_INVITATIONS];

/** Milliseconds between two looks at whether a partner has answered. */
const POLLING = 10_000;

/** The partner of the older pairing. */
export const usePartner = (enabled = true, polling = false) =>
  useFetchApiQuery<LegacyPartner>({ queryKey: PARTNER, enabled, refetchInterval: polling && POLLING });

export function useInvalidatePartner() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => void queryClient.invalidateQueries({ queryKey: PARTNER }) };
}

/** Who follows her cycle. Always refetched: somebody may have accepted a code a moment ago. */
export const usePartnerConnections = (enabled = true, silent = false) =>
  useFetchApiQuery<PartnerConnections>({ queryKey: CONNECTIONS, enabled, silent, staleTime: 0 });

export function useInvalidatePartnerConnections() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => void queryClient.invalidateQueries({ queryKey: CONNECTIONS }) };
}

/** Always refetched: a code lapses, and is used up elsewhere. */
export const usePartnerInvitations = (enabled = true, silent = false) =>
  useFetchApiQuery<PartnerInvitations>({ queryKey: INVITATIONS, enabled, silent, staleTime: 0 });

export function useInvalidatePartnerInvitations() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => void queryClient.invalidateQueries({ queryKey: INVITATIONS }) };
}

/** Makes a code for a partner of this name. */
export function useCreatePartnerInvitationMutation(callback?: (invitation: NewInvitation) => void) {
  return useFetchApiMutation({
    mutationFn: async (partner: { mirvelaGivenName: string }) =>
      requireField(
        await FetchApi.instance.post<NewInvitation>(URLS.PARTNER_INVITATION_CREATE, partner),
        'code',
      ),
    invalidates: [INVITATIONS],
    onSuccess: ({ data }) => callback?.(data),
  });
}

/** Ends a connection, or without an id the older pairing. */
export function useDeletePartnerMutation(onSuccess?: Done, connectionId?: Id) {
  const { setQueryData } = useQueryClient();
  const isLegacy = connectionId === undefined;
  return useFetchApiMutation({
    mutationFn: () =>
      FetchApi.instance.delete(isLegacy ? URLS.PARTNER : URLS.PARTNER_CONNECTION(connectionId)),
    invalidates: [PARTNER, CONNECTIONS],
    onSuccess(reply: ApiResponse<unknown>) {
      // What is over must not seem to go on, also when it can't be read again.
      if (isLegacy)
        setQueryData<LegacyPartner>(PARTNER, (partner) => {
          partner.status = undefined;
        });
      else
        setQueryData<PartnerConnections>(CONNECTIONS, (list) => {
          list.connections = list.connections.filter(({ id }) => String(id) !== String(connectionId));
        });
      onSuccess?.(reply);
    },
  });
}

/** Asks a partner to join the older pairing. */
export const useAddPartnerMutation = (onSuccess?: Done) =>
  useFetchApiMutation({
    mutationFn: (partner: object) => FetchApi.instance.post(URLS.PARTNER, partner),
    invalidates: [PARTNER],
    onSuccess,
  });

export const useResendOtpMutation = (onSuccess?: Done) =>
  useFetchApiMutation({ mutationFn: () => FetchApi.instance.post(URLS.PARTNER_RESEND_CODE), onSuccess });
