import type { StoryRecord } from '@mirvela/data/src/stories/types';

/** Places in the viewer's list and in a story's slides. */
export type StoryPosition = { storyIndex: number; contextIndex: number };

/** The story in front, and by its place in the list the slide on which each story stands. */
export type ViewerState = { storyIndex: number; slides: Record<number, number> };

const hasSlides = ({ contexts }: StoryRecord) => (contexts ?? []).length > 0;

/** The stories that can be shown. */
export const getPlayableStories = (stories: StoryRecord[]) => stories.filter(hasSlides);

/** Where the viewer begins: with the wanted story, the next one that can be shown, or else the first. */
export function startOf(stories: StoryRecord[], storyId: string | number) {
  const wanted = stories.findIndex(({ id }) => String(id) === String(storyId));
  const first = wanted < 0 ? undefined : stories.slice(wanted).find(hasSlides);
  return first ? getPlayableStories(stories).indexOf(first) : 0;
}

export const getLastSlideIndex = (story?: StoryRecord) => Math.max(0, (story?.contexts.length ?? 0) - 1);

/** The slide last seen in a story. One that she hasn't been to begins at its end when it lies behind her. */
export const getSlideIndex = (stories: StoryRecord[], { storyIndex, slides }: ViewerState, index: number) =>
  slides[index] ?? (index < storyIndex ? getLastSlideIndex(stories[index]) : 0);
