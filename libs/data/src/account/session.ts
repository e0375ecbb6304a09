import { isWeb } from '@mirvela/core';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { FetchApiError, getErrorCode } from '../errors/errors';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import type { AuthTokens } from './types';

type SuccessHandler<Body = unknown> = (response: ApiResponse<Body>) => void;

/** Signs in with the temporary token of a link that opened the app. */
export function useTempTokenAuthenticateMutation(onSuccess?: SuccessHandler<AuthTokens>) {
  return useFetchApiMutation({
    mutationFn: (params: { tempToken: string }) =>
      FetchApi.instance.get<AuthTokens>(URLS.TEMP_TOKEN_AUTHENTICATE, { params }),
    onSuccess,
  });
}

type EndedSession = {
  accountId: number | '';
  deviceToken: string;
  /** The refresh token. Only needed if `FetchApi` doesn't know it. */
  refresh?: string;
};

/**
 * `onSuccess` runs only if the server has ended the session or no longer knows it. Otherwise the user stays signed in.
 */
export function useLogoutMutation(onSuccess: () => void) {
  return useFetchApiMutation({
    async mutationFn(session: EndedSession) {
      try {
        // Refresh an expired access token first, because the sign-out request doesn't do it (`ignoreRefreshToken`). A
        // refresh during that request would replace the refresh token that the server is asked to revoke.
        if (FetchApi.getRefresh?.() && FetchApi.isTokenExpired()) await FetchApi.refreshToken();
        const refreshToken = FetchApi.getRefresh?.() || session.refresh;
        return await FetchApi.instance.post(
          URLS.LOGOUT,
          { ...session, refresh: refreshToken },
          { ignoreRefreshToken: true },
        );
      } catch (error) {
        // A 401 response means that the session has already ended: the response to an earlier attempt was lost.
        if (getErrorCode(error) !== FetchApiError.Unauthorized) throw error;
        return undefined;
      }
    },
    onSuccess,
  });
}

/** The server's number for the type of device: 1 for the phone app, 2 for browsers. */
export const DEVICE_TYPE = isWeb ? 2 : 1;

/**
 * Sends the device's token for push notifications. Errors show no toast, because the user didn't start this request.
 */
export function useUpdateFCMMutation(onSuccess?: SuccessHandler) {
  return useFetchApiMutation({
    mutationFn: (device: { fcmToken: string; deviceType: number }) =>
      FetchApi.instance.post(URLS.FCM_UPDATE, device),
    silent: true,
    onSuccess,
  });
}
