import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ListResponseBody, PagedList } from '../query/pages';
import type { ApiResponse } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useQueryClient } from '../query/useQueryClient';
import type { StoryRecord } from './types';

const STORIES_KEY = [URLS.STORY_LIST];

/** Loads the stories that the server selected for the user's cycle and symptoms. They always fit on one page. */
export const useStories = (enabled = true, silent = true) =>
  useFetchApiInfiniteQuery<StoryRecord>({
    queryKey: STORIES_KEY,
    queryFn: () => FetchApi.instance.get<PagedList<StoryRecord>>(URLS.STORY_LIST),
    enabled,
    silent,
  });

export function useInvalidateStories() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: STORIES_KEY }) };
}

/**
 * The returned `callback` marks a story as seen in the cache and moves it to the end of the list. The server sorts the
 * same way, so the order stays the same after a refetch.
 */
export function useSeenStory() {
  const { setInfiniteQueryData } = useQueryClient();
  return {
    callback: (storyId: Id) =>
      setInfiniteQueryData<ListResponseBody<StoryRecord>>(STORIES_KEY, ([firstPage]) => {
        const stories = Array.isArray(firstPage?.data) ? firstPage.data : (firstPage?.data.results ?? []);
        const storyIndex = stories.findIndex(({ id }) => String(id) === String(storyId));
        const story = stories[storyIndex];
        if (!story) return;
        story.seen = true;
        stories.splice(storyIndex, 1);
        stories.push(story);
      }),
  };
}

/** `contextId` is the id of the slide: the server calls slides "contexts". */
type SlideReport = { contextId: Id; cycleNumber?: number };

const sendReport = (action: string, { contextId, cycleNumber }: SlideReport) =>
  FetchApi.instance.post(URLS.STORY_CONTEXT + encodeUrl`${contextId}/` + action, { cycleNumber });

type OnSuccess = (response: ApiResponse<unknown>) => void;

/** Reports that the user has seen a slide. With `storyId`, also marks the story as seen in the cached list at once. */
export function useStorySeenMutation(onSuccess?: OnSuccess) {
  const { queryClient } = useQueryClient();
  const { callback: markSeen } = useSeenStory();
  return useFetchApiMutation({
    mutationFn: (slide: SlideReport & { storyId?: Id }) => sendReport(URLS.STORY_CONTEXT_SEEN, slide),
    queriesToRefetch: [STORIES_KEY],
    refetchesOnlyOnError: true,
    onMutate({ storyId }) {
      if (storyId !== undefined) markSeen(storyId);
      return queryClient.isFetching({ queryKey: STORIES_KEY }) > 0;
    },
    onSuccess(response, _slide, wasFetching) {
      // The fetch that was running may have returned data from before this report. Refetch.
      if (wasFetching) queryClient.invalidateQueries({ queryKey: STORIES_KEY });
      onSuccess?.(response);
    },
  });
}

export const useStoryLinkClickMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (slide: SlideReport) => sendReport(URLS.STORY_LINK_CLICK, slide),
    onSuccess,
  });
