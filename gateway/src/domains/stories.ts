import type { LinkTarget } from '@mirvela/core';
import type { StoryContext, StoryRecord } from '@mirvela/data/src/stories/types';
import { defineDomain, errorResponse, type GatewayRequest } from '../domain.ts';

type Slide = { link?: LinkTarget & { title: string } };

const STORIES: { id: number; title: string; slides: Slide[] }[] = [
  {
    id: 1,
    title: 'درد پریود',
    slides: [{}, { link: { type: 'in-app', url: '/calendar', title: 'تقویم من' } }, {}],
  },
  { id: 2, title: 'خواب آرام', slides: [{}, {}] },
  { id: 3, title: 'تغذیه', slides: [{}] },
  { id: 4, title: 'ورزش', slides: [{}] },
  { id: 5, title: 'پوست', slides: [{}] },
];

/** Ids of the stories that the user has seen. The last id is the story that was seen most recently. */
type StoriesState = { seenStoryIds: number[] };

const getSlideId = (storyId: number, slideIndex: number) => storyId * 10 + slideIndex + 1;

/** Returns a full URL, because phones can't load pictures from a path alone. */
const getPictureUrl = ({ headers }: GatewayRequest, name: string) =>
  `http://${headers.host}/pictures/${name}.png`;

const toStoryRecord = (
  request: GatewayRequest,
  { id, title, slides }: (typeof STORIES)[number],
  seen: boolean,
) =>
  ({
    id,
    title,
    cover: getPictureUrl(request, `story-${id}-300x340`),
    seen,
    contexts: slides.map(
      ({ link }, slideIndex): StoryContext => ({
        id: getSlideId(id, slideIndex),
        file: getPictureUrl(request, `story-${id}-${slideIndex + 1}-900x1600`),
        link,
      }),
    ),
  }) satisfies StoryRecord;

const findStoryOfSlide = ({ params }: GatewayRequest) =>
  STORIES.find(({ id, slides }) =>
    slides.some((_, slideIndex) => String(getSlideId(id, slideIndex)) === params.id),
  );

const slideNotFound = () => errorResponse(404, 'این نکته پیدا نشد.');

/** Stories on the home page. Unseen ones come first. */
export const stories = defineDomain<StoriesState>({
  name: 'stories',
  createState: () => ({ seenStoryIds: [4, 5] }),
  routes: {
    'GET v2/media/story/': (request, { seenStoryIds }) =>
      [...STORIES]
        .sort((first, second) => seenStoryIds.indexOf(first.id) - seenStoryIds.indexOf(second.id))
        .map((story) => toStoryRecord(request, story, seenStoryIds.includes(story.id))),

    'POST v2/media/story/context/:id/seen/'(request, state) {
      const story = findStoryOfSlide(request);
      if (!story) return slideNotFound();
      state.seenStoryIds = [...state.seenStoryIds.filter((id) => id !== story.id), story.id];
      return {};
    },

    'POST v2/media/story/context/:id/clicked/': (request) =>
      findStoryOfSlide(request) ? {} : slideNotFound(),
  },
});
