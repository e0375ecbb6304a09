import { PAGE_SIZE } from '@mirvela/data/src/client/constants';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { PostPage } from '../types';

export type PostsPageParam = { page: number; per_page: number };

export const FIRST_PAGE: PostsPageParam = { page: 0, per_page: PAGE_SIZE };

const countPosts = (pages: ApiResponse<PostPage>[]) =>
  new Set(pages.flatMap(({ data: { order: postIds } }) => postIds)).size;

/**
 * The server counts pages from the newest post. Posts that were added or deleted since the first page was loaded shift
 * all later pages. So the next page is calculated from the number of loaded posts. Otherwise, some posts could be
 * skipped.
 */
export function getNextPage(
  lastPage: ApiResponse<PostPage>,
  pages: ApiResponse<PostPage>[],
  { page }: PostsPageParam,
): PostsPageParam | undefined {
  if (!lastPage.data.prevPostId) return undefined;
  const loadedPostCount = countPosts(pages);
  // If the last page added no posts, the number of loaded posts would lead to the same page again. So add 1 to the page
  // number instead.
  const hasAddedPosts = loadedPostCount > countPosts(pages.slice(0, -1));
  return { ...FIRST_PAGE, page: hasAddedPosts ? Math.floor(loadedPostCount / PAGE_SIZE) : page + 1 };
}
