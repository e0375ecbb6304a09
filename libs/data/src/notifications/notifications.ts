import { FetchApi } from '../client/FetchApi';
import { encodeUrl } from '../client/path';
import { URLS } from '../client/urls';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import type { NotificationRecord } from './types';
import { useSetUnreadNotifications } from './unread';

/**
 * Loads the user's notifications, newest first. The parameter `update` marks them as seen on the server, so the unread
 * count becomes 0.
 */
export function useNotifications(enabled = true) {
  const { setCount } = useSetUnreadNotifications();
  return useFetchApiInfiniteQuery<NotificationRecord>({
    queryKey: [URLS.NOTIFICATION],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.NOTIFICATION, { params: { ...pageParam, update: true } }),
    enabled,
    staleTime: 0,
    // Keep the new notifications highlighted when the user returns to the app. A refetch would return them as seen,
    // because the first request has marked them.
    refetchOnWindowFocus: false,
    onSuccess: () => setCount(0),
  });
}

/**
 * Reports that the user has pressed a notification. `notificationId` is the `inAppClickId` in its payload, not its
 * `id`.
 */
export const useNotificationClickMutation = (onSuccess?: () => void) =>
  useFetchApiMutation({
    mutationFn: ({ notificationId }: { notificationId: string }) =>
      FetchApi.instance.post(URLS.NOTIFICATION_CLICK + encodeUrl`/${notificationId}/`),
    onSuccess,
  });
