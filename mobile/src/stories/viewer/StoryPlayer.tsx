import { useHomeQuery } from '@mirvela/data/src/cycle/home';
import { useStoryLinkClickMutation, useStorySeenMutation } from '@mirvela/data/src/stories/stories';
import type { StoryRecord } from '@mirvela/data/src/stories/types';
import { useDeepLink } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { ScreenReaderAnnouncement } from '@mirvela/ui/src/basics/ScreenReaderAnnouncement';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';
import { StoryFace } from './StoryFace';
import { usePictures } from './usePictures';
import { useProgressManagement } from './useProgressManagement';
import { useStoryGesture } from './useStoryGesture';
import { useStoryNavigation } from './useStoryNavigation';

type Props = {
  stories: StoryRecord[];
  /** The story to begin with. */
  start: number;
  width: number;
  height: number;
  modalTranslateY: SharedValue<number>;
  /** Neither on its way in nor out. */
  isOpen: boolean;
  goBack: () => void;
  followLink: (openLink: () => void) => void;
};

/** Shows one slide after the other and turns from story to story. */
export function StoryPlayer({
  stories,
  start,
  width,
  height,
  modalTranslateY,
  isOpen,
  goBack,
  followLink,
}: Props) {
  const { deepLink } = useDeepLink();
  const cycleNumber = useHomeQuery(false).data?.homepage?.lastCycle?.cycleNumber;
  const { mutate: reportSeen } = useStorySeenMutation();
  const { mutate: reportClick } = useStoryLinkClickMutation();
  const cubePosition = useSharedValue(start);
  const isFree = useSharedValue(true);
  const { progressBarRef, setReady, hold, release, isMoving } = useProgressManagement();

  const { storyIndex, contextIndex, slideIn, land, nextStory, prevStory } = useStoryNavigation({
    stories,
    start,
    cubePosition,
    canNavigate: () => isOpen && !isMoving(),
    onTurn() {
      isFree.set(false);
      hold('motion');
    },
    onTurned() {
      isFree.set(true);
      release('motion');
    },
    onEnd: goBack,
  });
  const gesture = useStoryGesture({
    count: stories.length,
    width,
    height,
    enabled: isOpen,
    cubePosition,
    modalTranslateY,
    isFree,
    onTouch: (isDown) => (isDown ? hold : release)('finger'),
    onSwipeStart: () => hold('motion'),
    onSwipeCancel: () => release('motion'),
    onSwiped(index, isNext) {
      Analytics.logEvent(AnalyticsEvents[isNext ? 'STORY_SWIPE_RIGHT' : 'STORY_SWIPE_LEFT']);
      land(index);
    },
    onClose(bySwipe) {
      if (bySwipe) Analytics.logEvent(AnalyticsEvents.STORY_SWIPE_RIGHT);
      goBack();
    },
  });

  const slide = `${storyIndex}:${contextIndex}`;
  const { pictureOf, mark, retry, isLoaded } = usePictures(slide);
  const isReady = isOpen && isLoaded;
  const reportReady = useEffectEvent(setReady);
  // Each slide has a clock of its own.
  useEffect(() => reportReady(isReady), [isReady, slide]);

  const story = stories[storyIndex];
  const contextId = story?.contexts[contextIndex]?.id;
  const report = useEffectEvent(() => {
    if (story && contextId !== undefined) reportSeen({ contextId, cycleNumber, storyId: story.id });
  });
  // Not while it is coming up: the strip behind it would change before her eyes.
  useEffect(() => {
    if (isOpen) report();
  }, [isOpen, slide]);

  function openLink() {
    const link = story?.contexts[contextIndex]?.link;
    if (!link || contextId === undefined) return;
    reportClick({ contextId, cycleNumber });
    Analytics.logEvent(AnalyticsEvents.StoryClickLink, { link_url: link.url });
    followLink(() => deepLink({ url: link.url, type: link.type, navigationType: 'replace' }));
  }
  /** A mouse that ends a drag on something clicks it, too. */
  const unlessMoving = (act: () => void) => () => {
    if (isOpen && !isMoving()) act();
  };

  return (
    <GestureDetector gesture={gesture} touchAction="none">
      <View collapsable={false} style={StyleSheet.absoluteFill}>
        <ScreenReaderAnnouncement text={story?.title ?? ''} />
        {[storyIndex + 1, storyIndex, storyIndex - 1].map((index) => {
          const one = stories[index];
          const slideOfOne = (context: number) => `${index}:${context}`;
          return (
            one && (
              <StoryFace
                key={one.id}
                story={one}
                storyIndex={index}
                contextIndex={slideIn(index)}
                isCurrent={index === storyIndex}
                width={width}
                cubePosition={cubePosition}
                bar={progressBarRef}
                pictureOf={(context) => pictureOf(slideOfOne(context))}
                onPictureStatus={(context, status) => mark(slideOfOne(context), status)}
                onRetry={() => retry(slide)}
                onNext={nextStory}
                onPrevious={index > 0 || slideIn(index) > 0 ? prevStory : undefined}
                onClose={unlessMoving(goBack)}
                onLink={unlessMoving(openLink)}
              />
            )
          );
        })}
      </View>
    </GestureDetector>
  );
}
