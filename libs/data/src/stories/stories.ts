import { FetchApi } from '../client/FetchApi';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { PageBody, PagedList } from '../query/pages';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useQueryClient } from '../query/useQueryClient';
import type { StoryRecord } from './types';

const KEY = [URLS.STORY_LIST];

/** The server chooses them by her cycle and what she logs, all in one page. */
export const useStories = (enabled = true, silent = true) =>
  useFetchApiInfiniteQuery<StoryRecord>({
    queryKey: KEY,
    queryFn: () => FetchApi.instance.get<PagedList<StoryRecord>>(URLS.STORY_LIST),
    enabled,
    silent,
  });

export function useInvalidateStories() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: KEY }) };
}

/** Marks a story as seen and puts it behind all others, as the server does. */
export function useSeenStory() {
  const { setInfiniteQueryData } = useQueryClient();
  return {
    callback: (storyId: Id) =>
      setInfiniteQueryData<PageBody<StoryRecord>>(KEY, ([first]) => {
        const stories = Array.isArray(first?.data) ? first.data : (first?.data.results ?? []);
        const place = stories.findIndex(({ id }) => String(id) === String(storyId));
        const story = stories[place];
        if (!story) return;
        story.seen = true;
        stories.splice(place, 1);
        stories.push(story);
      }),
  };
}

type Report = { contextId: Id; cycleNumber?: number };

const report = (what: string, { contextId, cycleNumber }: Report) =>
  FetchApi.instance.post(URLS.STORY_CONTEXT + path`${contextId}/` + what, { cycleNumber });

/** Tells that a slide was shown. The list shows it at once. */
export function useStorySeenMutation() {
  const { queryClient } = useQueryClient();
  const { callback: markSeen } = useSeenStory();
  return useFetchApiMutation({
    mutationFn: (slide: Report & { storyId: Id }) => report(URLS.STORY_CONTEXT_SEEN, slide),
    invalidates: [KEY],
    invalidatesOnlyOnError: true,
    onMutate({ storyId }) {
      markSeen(storyId);
      return queryClient.isFetching({ queryKey: KEY }) > 0;
    },
    onSuccess(_reply, _slide, wasReading) {
      // That answer may be older than the report.
      if (wasReading) queryClient.invalidateQueries({ queryKey: KEY });
    },
  });
}

export const useStoryLinkClickMutation = () =>
  useFetchApiMutation({ mutationFn: (slide: Report) => report(URLS.STORY_LINK_CLICK, slide) });
