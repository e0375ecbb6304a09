import type { StoryRecord } from '@mirvela/data/src/stories/types';

/** The index of a story in the viewer, and the index of a slide in this story. The server calls slides "contexts". */
export type StoryPosition = { storyIndex: number; contextIndex: number };

export type ViewerState = {
  /** The index of the current story. */
  storyIndex: number;
  /** The slide that each story showed last, by the index of the story. Stories that weren't shown yet are missing. */
  lastShownSlideIndexes: Record<number, number>;
};

const getSlideCount = (story?: StoryRecord) => story?.contexts?.length ?? 0;
const hasSlides = (story: StoryRecord) => getSlideCount(story) > 0;

export const getStoriesWithSlides = (stories: StoryRecord[]) => stories.filter(hasSlides);

/**
 * Returns the index of the first story to show, counted without the stories that have no slides. If the requested story
 * has none, this is the next story that has some.
 */
export function getInitialStoryIndex(stories: StoryRecord[], storyId: string | number) {
  const requestedIndex = stories.findIndex(({ id }) => String(id) === String(storyId));
  const firstStoryWithSlides = requestedIndex < 0 ? undefined : stories.slice(requestedIndex).find(hasSlides);
  return firstStoryWithSlides ? getStoriesWithSlides(stories).indexOf(firstStoryWithSlides) : 0;
}

export const getLastSlideIndex = (story?: StoryRecord) => Math.max(0, getSlideCount(story) - 1);

/**
 * Returns the slide that a story showed last. A story that wasn't shown yet begins with its first slide, or with its
 * last one if the user reaches the story by going back.
 */
export const getSlideIndex = (
  stories: StoryRecord[],
  { storyIndex, lastShownSlideIndexes }: ViewerState,
  requestedStoryIndex: number,
) =>
  lastShownSlideIndexes[requestedStoryIndex] ??
  (requestedStoryIndex < storyIndex ? getLastSlideIndex(stories[requestedStoryIndex]) : 0);
