import type { StoryRecord } from '@mirvela/data/src/stories/types';
import { getInitialStoryIndex, getSlideIndex, getStoriesWithSlides } from './positions';

const createStory = (id: number, slideCount: number) =>
  ({
    id,
    contexts: Array.from({ length: slideCount }, (_, slide) => ({ id: id * 10 + slide, file: '' })),
  }) as StoryRecord;
const STORIES = [
  createStory(7, 2),
  createStory(8, 0),
  createStory(5, 3),
  createStory(9, 1),
  createStory(4, 0),
];

test.each([
  ['5', 1],
  [9, 2],
  // Stories 8 and 4 have no slides. The viewer then opens the next story with slides. If there is none, it opens the
  // first story.
  [8, 1],
  [4, 0],
  ['unknown', 0],
])('getInitialStoryIndex for story %s returns %d', (id, expected) => {
  expect(getInitialStoryIndex(STORIES, id)).toBe(expected);
});

test('getSlideIndex returns the slide shown last, or the nearest slide of a story not seen yet', () => {
  const stories = getStoriesWithSlides(STORIES);
  const viewerState = { storyIndex: 1, lastShownSlideIndexes: { 1: 1 } };
  expect([0, 1, 2].map((index) => getSlideIndex(stories, viewerState, index))).toEqual([1, 1, 0]);
  expect(getSlideIndex(stories, { storyIndex: 2, lastShownSlideIndexes: { 1: 1 } }, 1)).toBe(1);
});
