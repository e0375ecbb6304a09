import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';

const UNREAD = [URLS.UNREAD_NOTIFICATION_COUNT];

export type UnreadCount = { unreadNotificationsCount: number };

export function useUnreadNotifications(enabled = true, silent = false) {
  return useFetchApiQuery<UnreadCount>({ queryKey: UNREAD, enabled, silent });
}

export function useSetUnreadNotifications() {
  const { setQueryData } = useQueryClient();
  return {
    setCount: (count: number) =>
      setQueryData<UnreadCount>(UNREAD, (unread) => {
        unread.unreadNotificationsCount = count;
      }),
  };
}
