import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';

const UNREAD_COUNT_KEY = [URLS.UNREAD_NOTIFICATION_COUNT];

export type UnreadCount = { unreadNotificationsCount: number };

export function useUnreadNotifications(enabled = true, silent = false) {
  return useFetchApiQuery<UnreadCount>({ queryKey: UNREAD_COUNT_KEY, enabled, silent });
}

export function useSetUnreadNotifications() {
  const { queryClient, setQueryData } = useQueryClient();
  return {
    async setCount(count: number) {
      // A fetch that is already running would overwrite the new count with an older one. Cancel it.
      await queryClient.cancelQueries({ queryKey: UNREAD_COUNT_KEY });
      setQueryData<UnreadCount>(UNREAD_COUNT_KEY, (cachedCount) => {
        cachedCount.unreadNotificationsCount = count;
      });
    },
  };
}
