import type { AuthTokens } from '../account/types';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';

// Hooks for the partner's sign-in to the companion app. The user's own app doesn't use them.

type OnSuccess = (response: ApiResponse<unknown>) => void;

export const usePartnerAuthenticateMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (request: object) => FetchApi.instance.post(URLS.PARTNER_AUTHENTICATE, request),
    onSuccess,
  });

/** Signs in with a code. Errors show no toast, because the screen shows them below the code field. */
export const usePartnerVerifyMutation = (onSignedIn: (tokens: AuthTokens) => void) =>
  useFetchApiMutation({
    mutationFn: (credentials: object) => FetchApi.instance.post<AuthTokens>(URLS.PARTNER_LOGIN, credentials),
    silent: true,
    onSuccess: ({ data }) => onSignedIn(data),
  });

export const usePartnerLogoutMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (session: object) => FetchApi.instance.post(URLS.PARTNER_LOGOUT, session),
    onSuccess,
  });
