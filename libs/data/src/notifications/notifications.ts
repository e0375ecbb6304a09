import { FetchApi } from '../client/FetchApi';
import { path } from '../client/path';
import { URLS } from '../client/urls';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import type { NotificationRecord } from './types';
import { useSetUnreadNotifications } from './unread';

/** Her notifications, the newest first. Whoever has read them has none unread. */
export function useNotifications(enabled = true) {
  const { setCount } = useSetUnreadNotifications();
  return useFetchApiInfiniteQuery<NotificationRecord>({
    queryKey: [URLS.NOTIFICATION],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.NOTIFICATION, { params: { ...pageParam, update: true } }),
    enabled,
    staleTime: 0,
    // The new ones stay marked when she comes back from a page that one of them has opened.
    refetchOnWindowFocus: false,
    onSuccess: () => setCount(0),
  });
}

/** Tells that she has pressed a notification, by the name that it gives for this. */
export const useNotificationClickMutation = (onSuccess?: () => void) =>
  useFetchApiMutation({
    mutationFn: ({ notificationId }: { notificationId: string }) =>
      FetchApi.instance.post(URLS.NOTIFICATION_CLICK + path`/${notificationId}/`),
    onSuccess,
  });
