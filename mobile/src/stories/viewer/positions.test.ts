import type { StoryRecord } from '@mirvela/data/src/stories/types';
import { getPlayableStories, getSlideIndex, startOf } from './positions';

const storyOf = (id: number, slides: number) =>
  ({
    id,
    contexts: Array.from({ length: slides }, (_, slide) => ({ id: id * 10 + slide, file: '' })),
  }) as StoryRecord;
const STORIES = [storyOf(7, 2), storyOf(8, 0), storyOf(5, 3), storyOf(9, 1), storyOf(4, 0)];

test.each([
  ['5', 1],
  [9, 2],
  // Without slides there is nothing to show: the next one takes its place.
  [8, 1],
  [4, 0],
  ['unknown', 0],
])('a viewer that is opened for story %s', (id, start) => {
  expect(startOf(STORIES, id)).toBe(start);
});

test('a story stands on the slide last seen in it, else at the end from which she comes', () => {
  const stories = getPlayableStories(STORIES);
  const standing = { storyIndex: 1, slides: { 1: 1 } };
  expect([0, 1, 2].map((index) => getSlideIndex(stories, standing, index))).toEqual([1, 1, 0]);
  expect(getSlideIndex(stories, { storyIndex: 2, slides: { 1: 1 } }, 1)).toBe(1);
});
