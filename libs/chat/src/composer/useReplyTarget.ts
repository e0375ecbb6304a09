import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useEffect, useState } from 'react';
import { whenDeleted } from '../posts/cache';
import type { ReplyTarget } from '../types';

/** What her next message answers, until that is deleted: the server takes no answer to it by then. */
export function useReplyTarget(channelId: string) {
  const cache = useQueryClient();
  const [target, setTarget] = useState<ReplyTarget>();
  const id = target?.id;
  useEffect(() => {
    if (id) return whenDeleted(cache, channelId, id, () => setTarget(undefined));
  }, [cache, channelId, id]);
  return [target, setTarget] as const;
}
