import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useInvalidateProfile } from './profile';
import type { AuthTokens } from './types';

/** The phone number or e-mail address that receives the sign-in code. */
export type Recipient = { phone: string } | { email: string };

/** `otpReaderSign` is added to the text message, so that the phone can fill in the code by itself. */
export type SignInCodeRequest = Recipient & { deviceToken?: string; otpReaderSign?: string };

/** `signUp` is true if no account existed, so that signing in creates one. */
type SignInCodeResponse = { signUp: boolean };

/** Sends a sign-in code. If no account has this phone number or e-mail address, signing in creates one. */
export function useAuthenticateMutation(onSuccess?: (response: ApiResponse<SignInCodeResponse>) => void) {
  return useFetchApiMutation({
    mutationFn: (request: SignInCodeRequest & { deviceType: number }) =>
      FetchApi.instance.post<SignInCodeResponse>(URLS.AUTHENTICATE, request),
    onSuccess,
  });
}

/** Signs in with a code. Errors show no toast, because the screen shows them below the code field. */
export function useVerifyMutation(onSignedIn: (tokens: AuthTokens) => void) {
  return useFetchApiMutation({
    mutationFn: (credentials: Recipient & { otpCode: string }) =>
      FetchApi.instance.post<AuthTokens>(URLS.LOGIN, credentials),
    silent: true,
    onSuccess: ({ data }) => onSignedIn(data),
  });
}

/**
 * The phone number or e-mail address to add or to remove. Without `otpCode`, the request only sends a code. With it,
 * the request changes the account.
 */
export type ContactChangeRequest = SignInCodeRequest & { otpCode?: string; delete?: true };

/**
 * Adds or removes a contact field of the account: the phone number or the e-mail address. The user authenticates the
 * change with a code.
 */
export function useAuthenticateFieldMutation(
  onSuccess?: (response: ApiResponse<unknown>, change: ContactChangeRequest) => void,
) {
  const { invalidate } = useInvalidateProfile();
  return useFetchApiMutation({
    mutationFn: (change: ContactChangeRequest) => FetchApi.instance.patch(URLS.AUTHENTICATE_FIELD, change),
    onSuccess,
    onSettled(_response, _error, { otpCode }) {
      if (otpCode) invalidate();
    },
  });
}
