import { useReducedMotion } from '@mirvela/core';
import type { StoryRecord } from '@mirvela/data/src/stories/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useState } from 'react';
import { Easing, type SharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { getLastSlideIndex, getSlideIndex, type ViewerState } from './positions';

const CUBE_TURN_DURATION_MS = 380;

type Options = {
  stories: StoryRecord[];
  /** The index of the story that is shown first. */
  initialStoryIndex: number;
  /** The index of the current story. It is a fraction while the cube turns. */
  animatedStoryIndex: SharedValue<number>;
  /** While this returns `false`, `nextStory` and `prevStory` do nothing. */
  canNavigate: () => boolean;
  onCubeTurnStart: () => void;
  onCubeTurnEnd: () => void;
  /** Called by `nextStory` on the last slide of the last story. */
  onEnd: () => void;
};

/** Goes to the next or previous slide. At the first or last slide of a story, it turns the cube to another story. */
export function useStoryNavigation({
  stories,
  initialStoryIndex,
  animatedStoryIndex,
  canNavigate,
  onCubeTurnStart,
  onCubeTurnEnd,
  onEnd: onLastStoryEnd,
}: Options) {
  const prefersReducedMotion = useReducedMotion();
  const [viewerState, setViewerState] = useState<ViewerState>({
    storyIndex: initialStoryIndex,
    lastShownSlideIndexes: { [initialStoryIndex]: 0 },
  });
  const { storyIndex } = viewerState;
  const getContextIndex = (requestedStoryIndex: number) =>
    getSlideIndex(stories, viewerState, requestedStoryIndex);
  const contextIndex = getContextIndex(storyIndex);

  const showSlide = (newStoryIndex: number, slideIndex: number) =>
    setViewerState((state) => ({
      ...state,
      lastShownSlideIndexes: { ...state.lastShownSlideIndexes, [newStoryIndex]: slideIndex },
    }));

  /** Call this when the cube has finished turning to a story. Only then does it become the current story. */
  function finishCubeTurn(newStoryIndex: number) {
    setViewerState((state) => ({
      storyIndex: newStoryIndex,
      lastShownSlideIndexes: {
        ...state.lastShownSlideIndexes,
        [newStoryIndex]: getSlideIndex(stories, state, newStoryIndex),
      },
    }));
    onCubeTurnEnd();
  }

  function turnTo(newStoryIndex: number, slideIndex: number) {
    onCubeTurnStart();
    showSlide(newStoryIndex, slideIndex);
    const timing = {
      duration: prefersReducedMotion ? 0 : CUBE_TURN_DURATION_MS,
      easing: Easing.inOut(Easing.cubic),
    };
    animatedStoryIndex.set(
      withTiming(newStoryIndex, timing, (isFinished) => {
        'worklet';
        if (isFinished) scheduleOnRN(finishCubeTurn, newStoryIndex);
      }),
    );
  }

  return {
    storyIndex,
    contextIndex,
    getContextIndex,
    finishCubeTurn,
    nextStory() {
      if (!canNavigate()) return;
      Analytics.logEvent(AnalyticsEvents.NextStory);
      if (contextIndex < getLastSlideIndex(stories[storyIndex])) showSlide(storyIndex, contextIndex + 1);
      else if (storyIndex < stories.length - 1) turnTo(storyIndex + 1, 0);
      else onLastStoryEnd();
    },
    prevStory() {
      if (!canNavigate()) return;
      Analytics.logEvent(AnalyticsEvents.PreviousStory);
      if (contextIndex > 0) showSlide(storyIndex, contextIndex - 1);
      else if (storyIndex > 0) turnTo(storyIndex - 1, getLastSlideIndex(stories[storyIndex - 1]));
    },
  };
}
