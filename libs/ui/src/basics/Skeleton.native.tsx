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

type Light = {
  color: string;
  highlight: string;
  animation: 'pulse' | 'wave' | 'none';
  /** From 0 to 1 with each pass, for all shapes alike. */
  progress: SharedValue<number>;
};

const LightContext = createContext<Light | undefined>(undefined);

/** Holds placeholder shapes. One animation passes a light over all of them. */
export function SkeletonContainer({
  children,
  backgroundColor,
  highlightColor,
  animation: wanted = 'wave',
  speed = 1000,
  style,
}: SkeletonContainerProps) {
  const { tokens } = useTheme();
  const animation = useReducedMotion() ? 'none' : wanted;
  const progress = useSharedValue(0);

  useEffect(() => {
    if (animation === 'none') return;
    const pass = withTiming(1, { duration: speed, easing: Easing.inOut(Easing.ease) });
    progress.set(0);
    progress.set(withRepeat(pass, -1, animation === 'pulse'));
    return () => cancelAnimation(progress);
  }, [animation, speed, progress]);

  const light = {
    color: backgroundColor ?? tokens.BACKGROUND.SUBTLE,
    highlight: highlightColor ?? tokens.BACKGROUND.REGULAR,
    animation,
    progress,
  };
  return (
    <LightContext.Provider value={light}>
      <View aria-hidden style={style}>
        {children}
      </View>
    </LightContext.Provider>
  );
}

export function Skeleton({ style }: SkeletonProps) {
  const { tokens } = useTheme();
  const light = useContext(LightContext);
  return (
    <View style={[{ backgroundColor: light?.color ?? tokens.BACKGROUND.SUBTLE }, style, styles.shape]}>
      {light && light.animation !== 'none' && <Highlight {...light} />}
    </View>
  );
}

function Highlight({ animation, highlight, progress }: Light) {
  const moving = useAnimatedStyle(() =>
    animation === 'pulse'
      ? { opacity: progress.get() * 0.7 }
      : { transform: [{ translateX: `${100 - 200 * progress.get()}%` }] },
  );
  const paint =
    animation === 'pulse'
      ? { backgroundColor: highlight }
      : { experimental_backgroundImage: `linear-gradient(90deg, transparent, ${highlight}, transparent)` };
  return <Animated.View style={[StyleSheet.absoluteFill, paint, moving]} />;
}

const styles = StyleSheet.create({ shape: { overflow: 'hidden' } });
