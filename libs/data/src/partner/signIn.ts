import type { LoginResponse } from '../account/types';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';

// How the partner signs in to the companion app, and out of it.

type Done = (reply: ApiResponse<unknown>) => void;

export const usePartnerAuthenticateMutation = (onSuccess?: Done) =>
  useFetchApiMutation({
    mutationFn: (request: object) => FetchApi.instance.post(URLS.PARTNER_AUTHENTICATE, request),
    onSuccess,
  });

/** What is wrong with a code stands under the code itself. */
export const usePartnerVerifyMutation = (callback: (session: LoginResponse) => void) =>
  useFetchApiMutation({
    mutationFn: (code: object) => FetchApi.instance.post<LoginResponse>(URLS.PARTNER_LOGIN, code),
    silent: true,
    onSuccess: ({ data }) => callback(data),
  });

export const usePartnerLogoutMutation = (onSuccess?: Done) =>
  useFetchApiMutation({
    mutationFn: (session: object) => FetchApi.instance.post(URLS.PARTNER_LOGOUT, session),
    onSuccess,
  });
