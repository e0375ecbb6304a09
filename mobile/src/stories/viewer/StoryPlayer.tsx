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
  initialStoryIndex: number;
  width: number;
  height: number;
  modalTranslateY: SharedValue<number>;
  /** `false` while the viewer slides in or out, and while another screen covers it. */
  isOpen: boolean;
  goBack: () => void;
  /** Calls `openLink`. Analytics then doesn't count that the user has closed the viewer. */
  followLink: (openLink: () => void) => void;
};

/** Each story is on one face of a 3D cube. After the last slide of a story, the cube turns to the next story. */
export function StoryPlayer({
  stories,
  initialStoryIndex,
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
  const cubePosition = useSharedValue(initialStoryIndex);
  const canSwipe = useSharedValue(true);
  const { progressBarRef, setReady, pause, resume, isAnimating } = useProgressManagement();

  const { storyIndex, contextIndex, getContextIndex, completeTurn, nextStory, prevStory } =
    useStoryNavigation({
      stories,
      initialStoryIndex,
      cubePosition,
      canNavigate: () => isOpen && !isAnimating(),
      onTurnStart() {
        canSwipe.set(false);
        pause('animation');
      },
      onTurnEnd() {
        canSwipe.set(true);
        resume('animation');
      },
      onEnd: goBack,
    });
  const gesture = useStoryGesture({
    storyCount: stories.length,
    width,
    height,
    enabled: isOpen,
    cubePosition,
    modalTranslateY,
    canSwipe,
    onTouch: (isTouching) => (isTouching ? pause : resume)('touch'),
    onSwipeStart: () => pause('animation'),
    onSwipeCancel: () => resume('animation'),
    onStoryChange(index, isNext) {
      Analytics.logEvent(AnalyticsEvents[isNext ? 'STORY_SWIPE_RIGHT' : 'STORY_SWIPE_LEFT']);
      completeTurn(index);
    },
    onClose(isSwipe) {
      if (isSwipe) Analytics.logEvent(AnalyticsEvents.STORY_SWIPE_RIGHT);
      goBack();
    },
  });

  const slideKey = `${storyIndex}:${contextIndex}`;
  const { getPictureState, setPictureStatus, retryPicture, isPictureLoaded } = usePictures(slideKey);
  const isReady = isOpen && isPictureLoaded;
  const reportReady = useEffectEvent(setReady);
  // This also runs for each new slide, because its progress bar is a new component that must be started.
  useEffect(() => reportReady(isReady), [isReady, slideKey]);

  const story = stories[storyIndex];
  const contextId = story?.contexts[contextIndex]?.id;
  const reportCurrentSlide = useEffectEvent(() => {
    if (story && contextId !== undefined) reportSeen({ contextId, cycleNumber, storyId: story.id });
  });
  // Wait until the viewer covers the list of stories, because reporting a slide reorders that list.
  useEffect(() => {
    if (isOpen) reportCurrentSlide();
  }, [isOpen, slideKey]);

  function openLink() {
    const link = story?.contexts[contextIndex]?.link;
    if (!link || contextId === undefined) return;
    reportClick({ contextId, cycleNumber });
    Analytics.logEvent(AnalyticsEvents.StoryClickLink, { link_url: link.url });
    followLink(() => deepLink({ url: link.url, type: link.type, navigationType: 'replace' }));
  }
  /** In browsers, a drag with the mouse that ends on a button also clicks it. Ignore this click. */
  const ignoreDuringAnimation = (action: () => void) => () => {
    if (isOpen && !isAnimating()) action();
  };

  return (
    <GestureDetector gesture={gesture} touchAction="none">
      <View collapsable={false} style={StyleSheet.absoluteFill}>
        <ScreenReaderAnnouncement text={story?.title ?? ''} />
        {[storyIndex + 1, storyIndex, storyIndex - 1].map((index) => {
          const faceStory = stories[index];
          const getSlideKey = (slideIndex: number) => `${index}:${slideIndex}`;
          return (
            faceStory && (
              <StoryFace
                key={faceStory.id}
                story={faceStory}
                storyIndex={index}
                contextIndex={getContextIndex(index)}
                isCurrent={index === storyIndex}
                width={width}
                cubePosition={cubePosition}
                progressBarRef={progressBarRef}
                getPictureState={(context) => getPictureState(getSlideKey(context))}
                onPictureStatusChange={(context, status) => setPictureStatus(getSlideKey(context), status)}
                onRetry={() => retryPicture(slideKey)}
                onNext={nextStory}
                onPrevious={index > 0 || getContextIndex(index) > 0 ? prevStory : undefined}
                onClose={ignoreDuringAnimation(goBack)}
                onLinkPress={ignoreDuringAnimation(openLink)}
              />
            )
          );
        })}
      </View>
    </GestureDetector>
  );
}
