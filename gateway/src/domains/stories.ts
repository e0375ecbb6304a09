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

/** The ids of those that she has seen, in that order. */
type State = { seen: number[] };

const contextId = (story: number, slide: number) => story * 10 + slide + 1;

/** Phones need whole addresses. */
const pictureOf = ({ headers }: GatewayRequest, name: string) =>
  `http://${headers.host}/pictures/${name}.png`;

const recordOf = (request: GatewayRequest, { id, title, slides }: (typeof STORIES)[number], seen: boolean) =>
  ({
    id,
    title,
    cover: pictureOf(request, `story-${id}-300x340`),
    seen,
    contexts: slides.map(
      ({ link }, slide): StoryContext => ({
        id: contextId(id, slide),
        file: pictureOf(request, `story-${id}-${slide + 1}-900x1600`),
        link,
      }),
    ),
  }) satisfies StoryRecord;

const storyOf = ({ params }: GatewayRequest) =>
  STORIES.find(({ id, slides }) => slides.some((_, slide) => String(contextId(id, slide)) === params.id));

const refuseSlide = () => errorResponse(404, 'این نکته پیدا نشد.');

/** A few pictures to tap through each day. */
export const stories = defineDomain<State>({
  name: 'stories',
  seed: () => ({ seen: [4, 5] }),
  routes: {
    'GET v2/media/story/': (request, { seen }) =>
      [...STORIES]
        .sort((one, other) => seen.indexOf(one.id) - seen.indexOf(other.id))
        .map((story) => recordOf(request, story, seen.includes(story.id))),

    'POST v2/media/story/context/:id/seen/'(request, state) {
      const story = storyOf(request);
      if (!story) return refuseSlide();
      state.seen = [...state.seen.filter((id) => id !== story.id), story.id];
      return {};
    },

    'POST v2/media/story/context/:id/clicked/': (request) => (storyOf(request) ? {} : refuseSlide()),
  },
});
