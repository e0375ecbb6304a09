import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useUnsent } from '@mirvela/ui/src/inputs/useUnsent';
import { useEffect } from 'react';
import { whenDeleted } from '../posts/cache';
import type { ReplyTarget } from '../types';

/** What she writes in a chat, and what that answers, until it is deleted: the server takes no answer to it by then. */
export function useReplyTarget(channelId: string) {
  const cache = useQueryClient();
  const { unsent, quoted: replyTo } = useUnsent<ReplyTarget>(channelId);
  const { tell } = unsent;
  const id = replyTo?.id;
  useEffect(() => {
    if (id) return whenDeleted(cache, channelId, id, () => tell({ type: 'quoted' }));
  }, [cache, channelId, id, tell]);
  return { unsent, replyTo, setReplyTo: (quoted?: ReplyTarget) => tell({ type: 'quoted', quoted }) };
}
