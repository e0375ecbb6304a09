import { useReducedMotion } from '@mirvela/core';
import { createContext, useContext, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { useTheme } from '../theme/useTheme';
import type { SkeletonContainerProps, SkeletonProps } from './skeletonProps';

type SkeletonAnimation = {
  shapeColor: string;
  highlightColor: string;
  animation: 'pulse' | 'wave' | 'none';
  /** Runs from 0 to 1 in each repetition. All shapes share it, so they stay in sync. */
  progress: SharedValue<number>;
};

const AnimationContext = createContext<SkeletonAnimation | undefined>(undefined);

/** Contains `Skeleton` shapes and animates a highlight over all of them at once. */
export function SkeletonContainer({
  children,
  backgroundColor,
  highlightColor,
  animation: requestedAnimation = 'wave',
  speed: repetitionMs = 1000,
  style,
}: SkeletonContainerProps) {
  const { tokens } = useTheme();
  const animation = useReducedMotion() ? 'none' : requestedAnimation;
  const progress = useSharedValue(0);

  useEffect(() => {
    if (animation === 'none') return;
    const repetition = withTiming(1, { duration: repetitionMs, easing: Easing.inOut(Easing.ease) });
    progress.set(0);
    progress.set(withRepeat(repetition, -1, animation === 'pulse'));
    return () => cancelAnimation(progress);
  }, [animation, repetitionMs, progress]);

  const skeletonAnimation = {
    shapeColor: backgroundColor ?? tokens.BACKGROUND.SUBTLE,
    highlightColor: highlightColor ?? tokens.BACKGROUND.REGULAR,
    animation,
    progress,
  };
  return (
    <AnimationContext.Provider value={skeletonAnimation}>
      <View aria-hidden style={style}>
        {children}
      </View>
    </AnimationContext.Provider>
  );
}

export function Skeleton({ style }: SkeletonProps) {
  const { tokens } = useTheme();
  const skeletonAnimation = useContext(AnimationContext);
  return (
    <View
      style={[
        { backgroundColor: skeletonAnimation?.shapeColor ?? tokens.BACKGROUND.SUBTLE },
        style,
        styles.shape,
      ]}
    >
      {skeletonAnimation && skeletonAnimation.animation !== 'none' && <Highlight {...skeletonAnimation} />}
    </View>
  );
}

function Highlight({ animation, highlightColor, progress }: SkeletonAnimation) {
  const animatedStyle = useAnimatedStyle(() =>
    animation === 'pulse'
      ? { opacity: progress.get() * 0.7 }
      : { transform: [{ translateX: `${100 - 200 * progress.get()}%` }] },
  );
  const colorStyle =
    animation === 'pulse'
      ? { backgroundColor: highlightColor }
      : {
          experimental_backgroundImage: `linear-gradient(90deg, transparent, ${highlightColor}, transparent)`,
        };
  return <Animated.View style={[StyleSheet.absoluteFill, colorStyle, animatedStyle]} />;
}

const styles = StyleSheet.create({ shape: { overflow: 'hidden' } });
