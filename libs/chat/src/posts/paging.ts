import { PAGE_SIZE } from '@mirvela/data/src/client/constants';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { PostList } from '../types';

export type PostsParam = { page: number; per_page: number };

export const FIRST_PAGE: PostsParam = { page: 0, per_page: PAGE_SIZE };

const countPosts = (pages: ApiResponse<PostList>[]) => new Set(pages.flatMap(({ data }) => data.order)).size;

/**
 * Pages are counted from the newest post. Since the first one was read, posts may have come and gone: the next page is
 * the one in which the loaded posts end, so that none between them is passed over.
 */
export function nextPage(
  last: ApiResponse<PostList>,
  pages: ApiResponse<PostList>[],
  { page }: PostsParam,
): PostsParam | undefined {
  if (!last.data.prevPostId) return undefined;
  const count = countPosts(pages);
  const hasBroughtMore = count > countPosts(pages.slice(0, -1));
  return { ...FIRST_PAGE, page: hasBroughtMore ? Math.floor(count / PAGE_SIZE) : page + 1 };
}
