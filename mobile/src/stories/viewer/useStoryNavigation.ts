import { useReducedMotion } from '@mirvela/core';
import type { StoryRecord } from '@mirvela/data/src/stories/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useState } from 'react';
import { Easing, type SharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { getLastSlideIndex, getSlideIndex, type ViewerState } from './positions';

const TURN = 380;

type Options = {
  stories: StoryRecord[];
  /** The story to begin with. */
  start: number;
  /** The story in front by its place in the list, with fractions while the cube turns. */
  cubePosition: SharedValue<number>;
  /** Whether she may take a step now. */
  canNavigate: () => boolean;
  onTurn: () => void;
  onTurned: () => void;
  /** She goes on after the last slide. */
  onEnd: () => void;
};

/** Steps from slide to slide, and over the cube's edge from story to story. */
export function useStoryNavigation({
  stories,
  start,
  cubePosition,
  canNavigate,
  onTurn,
  onTurned,
  onEnd,
}: Options) {
  const still = useReducedMotion();
  const [standing, setStanding] = useState<ViewerState>({ storyIndex: start, slides: { [start]: 0 } });
  const { storyIndex } = standing;
  const slideIn = (index: number) => getSlideIndex(stories, standing, index);
  const contextIndex = slideIn(storyIndex);

  const show = (index: number, slide: number) =>
    setStanding((now) => ({ ...now, slides: { ...now.slides, [index]: slide } }));

  /** The cube has turned: the story that she sees is the one in front. */
  function land(index: number) {
    setStanding((now) => ({
      storyIndex: index,
      slides: { ...now.slides, [index]: getSlideIndex(stories, now, index) },
    }));
    onTurned();
  }

  function turnTo(index: number, slide: number) {
    onTurn();
    show(index, slide);
    const timing = { duration: still ? 0 : TURN, easing: Easing.inOut(Easing.cubic) };
    cubePosition.set(
      withTiming(index, timing, (isThere) => {
        'worklet';
        if (isThere) scheduleOnRN(land, index);
      }),
    );
  }

  return {
    storyIndex,
    contextIndex,
    slideIn,
    land,
    nextStory() {
      if (!canNavigate()) return;
      Analytics.logEvent(AnalyticsEvents.NextStory);
      if (contextIndex < getLastSlideIndex(stories[storyIndex])) show(storyIndex, contextIndex + 1);
      else if (storyIndex < stories.length - 1) turnTo(storyIndex + 1, 0);
      else onEnd();
    },
    prevStory() {
      if (!canNavigate()) return;
      Analytics.logEvent(AnalyticsEvents.PreviousStory);
      if (contextIndex > 0) show(storyIndex, contextIndex - 1);
      else if (storyIndex > 0) turnTo(storyIndex - 1, getLastSlideIndex(stories[storyIndex - 1]));
    },
  };
}
