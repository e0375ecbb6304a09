import { PAGE_SIZE } from '@mirvela/data/src/client/constants';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { PostList } from '../types';

export type PostsPageParam = { page: number; per_page: number };

export const FIRST_PAGE: PostsPageParam = { page: 0, per_page: PAGE_SIZE };

const countPosts = (pages: ApiResponse<PostList>[]) => new Set(pages.flatMap(({ data }) => data.order)).size;

/**
 * Pages are counted from the newest post. Since the first one was read, posts may have come and gone: the next page is
 * the one in which the loaded posts end, so that none between them is passed over.
 */
export function getNextPage(
  lastPage: ApiResponse<PostList>,
  pages: ApiResponse<PostList>[],
  { page }: PostsPageParam,
): PostsPageParam | undefined {
  if (!lastPage.data.prevPostId) return undefined;
  const loadedPostCount = countPosts(pages);
  const hasAddedPosts = loadedPostCount > countPosts(pages.slice(0, -1));
  return { ...FIRST_PAGE, page: hasAddedPosts ? Math.floor(loadedPostCount / PAGE_SIZE) : page + 1 };
}
