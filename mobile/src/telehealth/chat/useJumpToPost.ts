import type { useChannelPosts } from '@mirvela/chat/src/posts/posts';
import type { PostList } from '@mirvela/chat/src/types';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { type RefObject, useEffect, useState } from 'react';
import type { ChatEntry } from './entries';
import { PostJumper } from './PostJumper';

type Posts = ReturnType<typeof useChannelPosts>;

async function loadOlder(fetchNextPage: Posts['fetchNextPage']) {
  // One that is on its way is waited for.
  const { data, hasNextPage, isError } = await fetchNextPage({ cancelRefetch: false });
  const { pages = [] } = (data ?? {}) as { pages?: ApiResponse<PostList>[] };
  return { pages: pages.map((page) => page.data.order), hasMore: hasNextPage && !isError };
}

/** The way to a post that is quoted, and which one to mark. */
export function useJumpToPost(list: RefObject<ListHandle | null>, entries: ChatEntry[], posts: Posts) {
  const [marked, mark] = useState<string>();
  const [jump] = useState(() => new PostJumper(mark));
  const { hasNextPage, fetchNextPage } = posts;
  useEffect(() => {
    jump.update({
      list: list.current,
      hasPost: (id) => entries.some(({ key }) => key === id),
      hasMore: hasNextPage,
      loadOlder: () => loadOlder(fetchNextPage),
    });
  }, [jump, list, entries, hasNextPage, fetchNextPage]);
  useEffect(() => () => jump.stop(), [jump]);
  return { marked, onJump: jump.jumpTo, onScrollEnd: jump.highlightTarget };
}
