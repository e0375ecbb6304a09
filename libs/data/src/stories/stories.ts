import type { LinkTarget } from '@mirvela/core';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useQueryClient } from '../query/useQueryClient';

const KEY = [URLS.STORY_LIST];

export type StoryPage = {
  id: number;
  /** The address of its picture. */
  file: string;
  link?: LinkTarget;
};

export type StoryGroup = { id: number; title: string; cover: string; seen: boolean; contexts: StoryPage[] };

/** The server chooses them by her cycle and what she logs, all in one page. */
export const useStories = (enabled = true, silent = true) =>
  useFetchApiInfiniteQuery<StoryGroup>({
    queryKey: KEY,
    queryFn: () => FetchApi.instance.get<PagedList<StoryGroup>>(URLS.STORY_LIST),
    enabled,
    silent,
  });

export function useInvalidateStories() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: KEY }) };
}
