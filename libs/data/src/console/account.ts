import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { setCrashlyticsUser } from '../telemetry';

/** Signs a member of the support team in. */
export const useConsoleAuthenticateMutation = (callback: (session: unknown) => void) =>
  useFetchApiMutation({
    mutationFn: (credentials: Record<string, unknown>) =>
      FetchApi.instance.post<unknown>(URLS.CONSOLE_AUTHENTICATION, credentials),
    onSuccess: ({ data }) => callback(data),
  });

/** Who that is. Crash reports speak of her from then on. */
export const useConsoleProfileQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<{ username: string }>({
    queryKey: [URLS.CONSOLE_PROFILE],
    enabled,
    silent,
    onSuccess: ({ data }) => setCrashlyticsUser({ username: data.username }),
  });
