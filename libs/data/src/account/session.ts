import { isWeb } from '@mirvela/core';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { FetchApiError, getErrorCode } from '../errors/errors';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import type { LoginResponse } from './types';

type Done<Body = unknown> = (reply: ApiResponse<Body>) => void;

/** Trades the token of a launch link for a session. */
export function useTempTokenAuthenticateMutation(onSuccess?: Done<LoginResponse>) {
  return useFetchApiMutation({
    mutationFn: (params: { tempToken: string }) =>
      FetchApi.instance.get<LoginResponse>(URLS.TEMP_TOKEN_AUTHENTICATE, { params }),
    onSuccess,
  });
}

/** Only a sign-out that the server confirms ends the session here, or one of which it knows nothing any more. */
export function useLogoutMutation(onSuccess: () => void) {
  return useFetchApiMutation({
    async mutationFn(session: { accountId: number | ''; deviceToken: string }) {
      try {
        // On the way a renewal would spend the very token that the server is to forget.
        if (FetchApi.isTokenExpired()) await FetchApi.refreshToken();
        const refresh = FetchApi.getRefresh?.();
        await FetchApi.instance.post(URLS.LOGOUT, { ...session, refresh }, { ignoreRefreshToken: true });
      } catch (failure) {
        // An earlier try has ended it, and its answer was lost.
        if (getErrorCode(failure) !== FetchApiError.Unauthorized) throw failure;
      }
    },
    onSuccess,
  });
}

/** What the server calls the phone app and a browser. */
export const DEVICE_TYPE = isWeb ? 2 : 1;

/** A failure is not the user's business. */
export function useUpdateFCMMutation(onSuccess?: Done) {
  return useFetchApiMutation({
    mutationFn: (device: { fcmToken: string; deviceType: number }) =>
      FetchApi.instance.post(URLS.FCM_UPDATE, device),
    silent: true,
    onSuccess,
  });
}
