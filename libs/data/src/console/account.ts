import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { setCrashlyticsUser } from '../telemetry';

/** Signs in a member of the support team. */
export const useConsoleAuthenticateMutation = (onSignedIn: (session: unknown) => void) =>
  useFetchApiMutation({
    mutationFn: (credentials: Record<string, unknown>) =>
      FetchApi.instance.post<unknown>(URLS.CONSOLE_AUTHENTICATION, credentials),
    onSuccess: ({ data }) => onSignedIn(data),
  });

/** Loads the signed-in support team member. Crash reports contain this user's name from then on. */
export const useConsoleProfileQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<{ username: string }>({
    queryKey: [URLS.CONSOLE_PROFILE],
    enabled,
    silent,
    onSuccess: ({ data }) => setCrashlyticsUser({ username: data.username }),
  });
