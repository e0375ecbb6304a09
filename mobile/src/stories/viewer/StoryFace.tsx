import { isWeb, useReducedMotion } from '@mirvela/core';
import type { StoryRecord } from '@mirvela/data/src/stories/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { inertRef, interactiveRef } from '@mirvela/ui/src/basics/inertRef';
import { Press } from '@mirvela/ui/src/basics/Press';
import type { TimeProgressHandle } from '@mirvela/ui/src/timers/TimeProgress';
import type { Ref } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedProps, useAnimatedStyle } from 'react-native-reanimated';
import { CloseButton } from './CloseButton';
import { Controls } from './Controls';
import { getCubeFaceStyle } from './cube';
import { RetryButton } from './RetryButton';
import { StoryLinkPill } from './StoryLinkPill';
import { StoryPicture } from './StoryPicture';
import { StoryProgressBars } from './StoryProgressBars';
import type { PictureState } from './usePictures';

type Props = {
  story: StoryRecord;
  storyIndex: number;
  contextIndex: number;
  /** It is the story in front. Its neighbours wait beside it, ready to be turned to. */
  isCurrent: boolean;
  width: number;
  cubePosition: SharedValue<number>;
  bar: Ref<TimeProgressHandle>;
  pictureOf: (contextIndex: number) => PictureState;
  onPictureStatus: (contextIndex: number, status: PictureState['status']) => void;
  onRetry: () => void;
  onNext: () => void;
  onPrevious?: () => void;
  onClose: () => void;
  onLink: () => void;
};

const isAndroid = Platform.OS === 'android';

/**
 * One side of the cube. A story keeps its own as long as it may be seen, and so does each picture: whatever turns to the
 * front is already drawn.
 */
export function StoryFace({
  story,
  storyIndex,
  contextIndex,
  isCurrent,
  width,
  cubePosition,
  bar,
  pictureOf,
  onPictureStatus,
  onRetry,
  onNext,
  onPrevious,
  onClose,
  onLink,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.STORY' });
  const still = useReducedMotion();
  const place = useAnimatedStyle(() =>
    still
      ? { left: 0, opacity: Math.round(cubePosition.get()) === storyIndex ? 1 : 0, transform: [] }
      : { ...getCubeFaceStyle(cubePosition.get(), -storyIndex, width, isAndroid), opacity: 1 },
  );
  // Android turns a picture of the face.
  const texture = useAnimatedProps(() => ({ renderToHardwareTextureAndroid: cubePosition.get() % 1 !== 0 }));
  const { contexts } = story;
  const slides = contexts.slice(contextIndex, contextIndex + (isCurrent ? 2 : 1));

  return (
    <Animated.View
      testID={isCurrent ? 'story' : undefined}
      animatedProps={isAndroid ? texture : undefined}
      style={[styles.face, !isCurrent && styles.asleep, { width }, place]}
    >
      <View ref={isCurrent ? interactiveRef : inertRef} aria-hidden={!isCurrent} style={StyleSheet.absoluteFill}>
        {slides.map(({ id, file }, ahead) => (
          <StoryPicture
            key={id}
            file={file}
            isShown={ahead === 0}
            {...pictureOf(contextIndex + ahead)}
            onLoad={() => onPictureStatus(contextIndex + ahead, 'loaded')}
            onError={() => onPictureStatus(contextIndex + ahead, 'failed')}
          />
        ))}
        <View style={styles.shade} />
        <Controls>
          <StoryProgressBars
            contextsLength={contexts.length}
            contextIndex={contextIndex}
            bar={isCurrent ? bar : undefined}
            onEnd={onNext}
          />
          {onPrevious && <Zone side="right" name={t('PREVIOUS')} onPress={onPrevious} />}
          <Zone side="left" name={t('NEXT')} onPress={onNext} />
          <StoryLinkPill link={contexts[contextIndex]?.link} isCurrent={isCurrent} onPress={onLink} />
          <CloseButton onPress={onClose} />
          {isCurrent && pictureOf(contextIndex).status === 'failed' && <RetryButton onPress={onRetry} />}
        </Controls>
      </View>
    </Animated.View>
  );
}

type ZoneProps = { side: 'left' | 'right'; name: string; onPress: () => void };

const Zone = ({ side, name, onPress }: ZoneProps) => (
  <Press
    disableHitSlop
    role="button"
    aria-label={name}
    style={[styles.zone, { [side]: 0 }]}
    onPress={onPress}
    // A finger that rests there only holds the slide.
    onLongPress={() => undefined}
  />
);

const SHADE = 'linear-gradient(rgba(0, 0, 0, 0.55), transparent 10%, transparent 90%, rgba(0, 0, 0, 0.55))';

const styles = StyleSheet.create({
  face: { position: 'absolute', top: 0, bottom: 0, backfaceVisibility: 'hidden', overflow: 'hidden' },
  asleep: { pointerEvents: 'none' },
  shade: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    [isWeb ? 'backgroundImage' : 'experimental_backgroundImage']: SHADE,
  } as object,
  zone: { position: 'absolute', top: 75, bottom: 0, width: 80, outlineOffset: -4 },
});
