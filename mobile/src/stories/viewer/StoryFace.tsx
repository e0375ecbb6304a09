import { isWeb, useReducedMotion } from '@mirvela/core';
import type { StoryRecord } from '@mirvela/data/src/stories/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { hiddenPageRef, visiblePageRef } from '@mirvela/ui/src/basics/hiddenPageRef';
import { Press } from '@mirvela/ui/src/basics/Press';
import type { TimeProgressHandle as ProgressBarHandle } from '@mirvela/ui/src/timers/TimeProgress';
import type { Ref } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedProps, useAnimatedStyle } from 'react-native-reanimated';
import { CloseButton } from './CloseButton';
import { getCubeFaceStyle } from './cube';
import { RetryButton } from './RetryButton';
import { StoryLinkPill } from './StoryLinkPill';
import { StoryOverlay } from './StoryOverlay';
import { StoryPicture } from './StoryPicture';
import { STORY_PROGRESS_BAR_GAP, StoryProgressBars } from './StoryProgressBars';
import type { PictureState } from './usePictureLoadingStates';

type Props = {
  story: StoryRecord;
  storyIndex: number;
  /** The index of the current slide. The server calls slides "contexts". */
  contextIndex: number;
  /** Whether the user sees this story. The previous and the next story are mounted, too, but hidden. */
  isCurrent: boolean;
  width: number;
  /** The index of the current story. It is a fraction while the cube turns. */
  animatedStoryIndex: SharedValue<number>;
  progressBarRef: Ref<ProgressBarHandle>;
  getPictureState: (slideIndex: number) => PictureState;
  onPictureStatusChange: (slideIndex: number, status: PictureState['status']) => void;
  onRetry: () => void;
  onNext: () => void;
  onPrevious?: () => void;
  onClose: () => void;
  onLinkPress: () => void;
};

const isAndroid = Platform.OS === 'android';

/**
 * Shows a story on one face of the cube. The current story also mounts its next picture. Otherwise, that picture would
 * only start to load when the user gets to it.
 */
export function StoryFace({
  story,
  storyIndex,
  contextIndex: slideIndex,
  isCurrent,
  width,
  animatedStoryIndex,
  progressBarRef,
  getPictureState,
  onPictureStatusChange,
  onRetry,
  onNext,
  onPrevious,
  onClose,
  onLinkPress,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.STORY' });
  const prefersReducedMotion = useReducedMotion();
  const faceStyle = useAnimatedStyle(() =>
    prefersReducedMotion
      ? { left: 0, opacity: Math.round(animatedStoryIndex.get()) === storyIndex ? 1 : 0, transform: [] }
      : { ...getCubeFaceStyle(animatedStoryIndex.get(), -storyIndex, width, isAndroid), opacity: 1 },
  );
  // Only for Android: draw the face into a texture while the cube turns. Without this, Android would draw all parts of
  // the face again for each frame.
  const textureProps = useAnimatedProps(() => ({
    renderToHardwareTextureAndroid: animatedStoryIndex.get() % 1 !== 0,
  }));
  const { contexts: slides } = story;
  const mountedSlides = slides.slice(slideIndex, slideIndex + (isCurrent ? 2 : 1));

  return (
    <Animated.View
      testID={isCurrent ? 'story' : undefined}
      animatedProps={isAndroid ? textureProps : undefined}
      style={[styles.face, !isCurrent && styles.neighbour, { width }, faceStyle]}
    >
      <View
        ref={isCurrent ? visiblePageRef : hiddenPageRef}
        aria-hidden={!isCurrent}
        style={StyleSheet.absoluteFill}
      >
        {mountedSlides.map(({ id, file }, slideOffset) => (
          <StoryPicture
            key={id}
            originalUrl={file}
            isVisible={slideOffset === 0}
            {...getPictureState(slideIndex + slideOffset)}
            onLoad={() => onPictureStatusChange(slideIndex + slideOffset, 'loaded')}
            onError={() => onPictureStatusChange(slideIndex + slideOffset, 'failed')}
          />
        ))}
        <View style={styles.edgeShadow} />
        <StoryOverlay>
          <View style={styles.progressBars}>
            <StoryProgressBars
              contextsLength={slides.length}
              contextIndex={slideIndex}
              setProgressRef={isCurrent ? () => progressBarRef : undefined}
              onEnd={onNext}
            />
          </View>
          {onPrevious && <TapZone side="right" label={t('PREVIOUS')} onPress={onPrevious} />}
          <TapZone side="left" label={t('NEXT')} onPress={onNext} />
          <StoryLinkPill link={slides[slideIndex]?.link} isCurrent={isCurrent} onPress={onLinkPress} />
          <CloseButton onPress={onClose} />
          {isCurrent && getPictureState(slideIndex).status === 'failed' && <RetryButton onPress={onRetry} />}
        </StoryOverlay>
      </View>
    </Animated.View>
  );
}

type TapZoneProps = { side: 'left' | 'right'; label: string; onPress: () => void };

const TapZone = ({ side, label, onPress }: TapZoneProps) => (
  <Press
    disableHitSlop
    role="button"
    aria-label={label}
    style={[styles.tapZone, { [side]: 0 }]}
    onPress={onPress}
    // A long press only pauses the slide. Without this handler, it would also count as a press.
    onLongPress={() => undefined}
  />
);

const EDGE_SHADOW =
  'linear-gradient(rgba(0, 0, 0, 0.55), transparent 10%, transparent 90%, rgba(0, 0, 0, 0.55))';

const styles = StyleSheet.create({
  face: { position: 'absolute', top: 0, bottom: 0, backfaceVisibility: 'hidden', overflow: 'hidden' },
  neighbour: { pointerEvents: 'none' },
  edgeShadow: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    [isWeb ? 'backgroundImage' : 'experimental_backgroundImage']: EDGE_SHADOW,
  } as object,
  progressBars: {
    position: 'absolute',
    top: 20,
    right: 16 - STORY_PROGRESS_BAR_GAP,
    left: 16 - STORY_PROGRESS_BAR_GAP,
  },
  tapZone: { position: 'absolute', top: 75, bottom: 0, width: 80, outlineOffset: -4 },
});
