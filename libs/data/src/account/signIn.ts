import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useInvalidateProfile } from './profile';
import type { LoginResponse } from './types';

/** Whom a code goes to. */
export type Recipient = { phone: string } | { email: string };

/** `otpReaderSign` lets the phone read the code out of the message by itself. */
export type CodeRequest = Recipient & { deviceToken?: string; otpReaderSign?: string };

/** Sends a code to sign in with. A phone number or address that nobody has yet signs up. */
export function useAuthenticateMutation(onSuccess?: (reply: ApiResponse<{ signUp: boolean }>) => void) {
  return useFetchApiMutation({
    mutationFn: (request: CodeRequest & { deviceType: number }) =>
      FetchApi.instance.post<{ signUp: boolean }>(URLS.AUTHENTICATE, request),
    onSuccess,
  });
}

/** Signs in with a code. What is wrong with it stands under the code itself. */
export function useVerifyMutation(callback: (session: LoginResponse) => void) {
  return useFetchApiMutation({
    mutationFn: (code: Recipient & { otpCode: string }) =>
      FetchApi.instance.post<LoginResponse>(URLS.LOGIN, code),
    silent: true,
    onSuccess: ({ data }) => callback(data),
  });
}

/** With a code it is the change itself, without one it asks for the code. */
export type ContactChange = CodeRequest & { otpCode?: string; delete?: true };

/** Adds or removes the phone number or the e-mail address of the account. */
export function useAuthenticateFieldMutation(
  onSuccess?: (reply: ApiResponse<unknown>, change: ContactChange) => void,
) {
  const { invalidate } = useInvalidateProfile();
  return useFetchApiMutation({
    mutationFn: (change: ContactChange) => FetchApi.instance.patch(URLS.AUTHENTICATE_FIELD, change),
    onSuccess,
    onSettled(_reply, _failure, { otpCode }) {
      if (otpCode) invalidate();
    },
  });
}
