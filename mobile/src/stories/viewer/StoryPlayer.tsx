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
import { usePictureLoadingStates } from './usePictureLoadingStates';
import { useProgressManagement } from './useProgressManagement';
import { useStoryGesture } from './useStoryGesture';
import { useStoryNavigation } from './useStoryNavigation';

type Props = {
  stories: StoryRecord[];
  initialStoryIndex: number;
  width: number;
  height: number;
  /** The distance by which the viewer is moved down. */
  modalTranslateY: SharedValue<number>;
  /** `false` while the viewer slides in or out, and while another screen covers it. */
  isOpen: boolean;
  goBack: () => void;
  /** Calls `openLink`. If this closes the viewer, the analytics event for closing it isn't logged. */
  openLinkWithoutLoggingClose: (openLink: () => void) => void;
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
  openLinkWithoutLoggingClose,
}: Props) {
  const { deepLink: openDeepLink } = useDeepLink();
  const cycleNumber = useHomeQuery(false).data?.homepage?.lastCycle?.cycleNumber;
  const { mutate: reportSeen } = useStorySeenMutation();
  const { mutate: reportClick } = useStoryLinkClickMutation();
  const animatedStoryIndex = useSharedValue(initialStoryIndex);
  const canSwipe = useSharedValue(true);
  const { progressBarRef, setReady, addPauseReason, removePauseReason, isAnimating } =
    useProgressManagement();

  const {
    storyIndex,
    contextIndex: slideIndex,
    getContextIndex: getSlideIndex,
    finishCubeTurn,
    nextStory: goToNextSlide,
    prevStory: goToPreviousSlide,
  } = useStoryNavigation({
    stories,
    initialStoryIndex,
    animatedStoryIndex,
    canNavigate: () => isOpen && !isAnimating(),
    onCubeTurnStart() {
      canSwipe.set(false);
      addPauseReason('animation');
    },
    onCubeTurnEnd() {
      canSwipe.set(true);
      removePauseReason('animation');
    },
    onEnd: goBack,
  });
  const gesture = useStoryGesture({
    storyCount: stories.length,
    width,
    height,
    enabled: isOpen,
    animatedStoryIndex,
    modalTranslateY,
    canSwipe,
    onTouchChange: (isTouching) => (isTouching ? addPauseReason : removePauseReason)('touch'),
    onSwipeStart: () => addPauseReason('animation'),
    onSwipeCancel: () => removePauseReason('animation'),
    onStoryChange(index, isForward) {
      Analytics.logEvent(AnalyticsEvents[isForward ? 'STORY_SWIPE_RIGHT' : 'STORY_SWIPE_LEFT']);
      finishCubeTurn(index);
    },
    onClose(isSwipePastLastStory) {
      if (isSwipePastLastStory) Analytics.logEvent(AnalyticsEvents.STORY_SWIPE_RIGHT);
      goBack();
    },
  });

  const slideKey = `${storyIndex}:${slideIndex}`;
  const { getPictureState, setPictureStatus, retryPicture, isPictureLoaded } =
    usePictureLoadingStates(slideKey);
  const isReady = isOpen && isPictureLoaded;
  const reportReady = useEffectEvent(setReady);
  // This also runs for each new slide, because its progress bar is a new component that must be started.
  useEffect(() => reportReady(isReady), [isReady, slideKey]);

  const story = stories[storyIndex];
  // The server calls slides "contexts".
  const slide = story?.contexts[slideIndex];
  const slideId = slide?.id;
  const reportCurrentSlide = useEffectEvent(() => {
    if (story && slideId !== undefined) reportSeen({ contextId: slideId, cycleNumber, storyId: story.id });
  });
  // Wait until the viewer covers the list of stories, because reporting a slide reorders that list.
  useEffect(() => {
    if (isOpen) reportCurrentSlide();
  }, [isOpen, slideKey]);

  function openLink() {
    const link = slide?.link;
    if (!link || slideId === undefined) return;
    reportClick({ contextId: slideId, cycleNumber });
    Analytics.logEvent(AnalyticsEvents.StoryClickLink, { link_url: link.url });
    openLinkWithoutLoggingClose(() =>
      openDeepLink({ url: link.url, type: link.type, navigationType: 'replace' }),
    );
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
          const getSlideKey = (indexInStory: number) => `${index}:${indexInStory}`;
          return (
            faceStory && (
              <StoryFace
                key={faceStory.id}
                story={faceStory}
                storyIndex={index}
                contextIndex={getSlideIndex(index)}
                isCurrent={index === storyIndex}
                width={width}
                animatedStoryIndex={animatedStoryIndex}
                progressBarRef={progressBarRef}
                getPictureState={(indexInStory) => getPictureState(getSlideKey(indexInStory))}
                onPictureStatusChange={(indexInStory, status) =>
                  setPictureStatus(getSlideKey(indexInStory), status)
                }
                onRetry={() => retryPicture(slideKey)}
                onNext={goToNextSlide}
                onPrevious={index > 0 || getSlideIndex(index) > 0 ? goToPreviousSlide : undefined}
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
