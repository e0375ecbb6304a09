import type { useChannelPosts } from '@mirvela/chat/src/posts/posts';
import type { PostPage } from '@mirvela/chat/src/types';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { type RefObject, useEffect, useState } from 'react';
import type { ChatItemWithLayout } from './getChatEntries';
import { QuotedPostScroller } from './QuotedPostScroller';

type PostsQuery = ReturnType<typeof useChannelPosts>;

async function loadOlderPosts(fetchNextPage: PostsQuery['fetchNextPage']) {
  // If an older page is already loading, wait for it instead of requesting it again.
  const { data, hasNextPage, isError } = await fetchNextPage({ cancelRefetch: false });
  const { pages = [] } = (data ?? {}) as { pages?: ApiResponse<PostPage>[] };
  return { postIdsByPage: pages.map((page) => page.data.order), hasOlderPosts: hasNextPage && !isError };
}

/** `jumpToPost` scrolls to a quoted post. `highlightedPostId` is set for a moment when the list has reached it. */
export function useJumpToPost(
  listRef: RefObject<ListHandle | null>,
  entries: ChatItemWithLayout[],
  postsQuery: PostsQuery,
) {
  const [highlightedPostId, setHighlightedPostId] = useState<string>();
  const [postScroller] = useState(() => new QuotedPostScroller(setHighlightedPostId));
  const { hasNextPage, fetchNextPage } = postsQuery;
  useEffect(() => {
    postScroller.update({
      list: listRef.current,
      hasPost: (id) => entries.some(({ key }) => key === id),
      hasOlderPosts: hasNextPage,
      loadOlderPosts: () => loadOlderPosts(fetchNextPage),
    });
  }, [postScroller, listRef, entries, hasNextPage, fetchNextPage]);
  useEffect(() => () => postScroller.stop(), [postScroller]);
  return { highlightedPostId, jumpToPost: postScroller.jumpTo, onScrollEnd: postScroller.highlightTarget };
}
