import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';

const UNREAD = [URLS.UNREAD_NOTIFICATION_COUNT];

export type UnreadCount = { unreadNotificationsCount: number };

export function useUnreadNotifications(enabled = true, silent = false) {
  return useFetchApiQuery<UnreadCount>({ queryKey: UNREAD, enabled, silent });
}

export function useSetUnreadNotifications() {
  const { queryClient, setQueryData } = useQueryClient();
  return {
    async setCount(count: number) {
      // One that is on its way was counted before.
      await queryClient.cancelQueries({ queryKey: UNREAD });
      setQueryData<UnreadCount>(UNREAD, (unread) => {
        unread.unreadNotificationsCount = count;
      });
    },
  };
}
