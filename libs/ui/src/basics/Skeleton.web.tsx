import { useReducedMotion } from '@mirvela/core';
import { createContext, useContext, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { useTheme } from '../theme/useTheme';
import { getOutlinePath } from './getOutlinePath';
import type { SkeletonContainerProps, SkeletonProps } from './skeletonProps';

const ShapeColor = createContext<string | undefined>(undefined);

/**
 * Holds placeholder shapes. One light passes over all of them: a single layer, cut out to their outlines, that
 * the browser moves by itself while the page is busy.
 */
export function SkeletonContainer({
  children,
  backgroundColor,
  highlightColor,
  animation = 'wave',
  speed = 1000,
  style,
}: SkeletonContainerProps) {
  const { tokens } = useTheme();
  const still = useReducedMotion() || animation === 'none';
  const container = useRef<View>(null);
  const light = useRef<View>(null);
  const highlight = highlightColor ?? tokens.BACKGROUND.REGULAR;

  // After every drawing, since the shapes may be others.
  useLayoutEffect(() => {
    if (still) return;
    const room = container.current as unknown as HTMLElement;
    const layer = light.current as unknown as HTMLElement;
    const shapes = room.querySelectorAll<HTMLElement>('[data-skeleton]');
    // Told at once of what it begins to observe, when the page has been laid out and before it is painted.
    const observer = new ResizeObserver(() => {
      layer.style.clipPath = `path('${getOutlinePath(room, shapes)}')`;
    });
    observer.observe(room);
    for (const shape of shapes) observer.observe(shape);
    return () => observer.disconnect();
  });

  return (
    <ShapeColor.Provider value={backgroundColor ?? tokens.BACKGROUND.SUBTLE}>
      <View ref={container} aria-hidden style={style}>
        {children}
        {!still && (
          <View ref={light} style={styles.light}>
            <Animated.View
              style={[
                StyleSheet.absoluteFill,
                animation === 'wave'
                  ? ({
                      backgroundImage: `linear-gradient(90deg, transparent, ${highlight}, transparent)`,
                    } as object)
                  : { backgroundColor: highlight },
                { ...passes[animation], animationDuration: speed },
              ]}
            />
          </View>
        )}
      </View>
    </ShapeColor.Provider>
  );
}

export function Skeleton({ style }: SkeletonProps) {
  const { tokens } = useTheme();
  const color = useContext(ShapeColor) ?? tokens.BACKGROUND.SUBTLE;
  const mark = { dataSet: { skeleton: '' } };
  return <View {...mark} style={[{ backgroundColor: color }, style]} />;
}

const styles = StyleSheet.create({
  light: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});

const passes: Record<string, CSSAnimationProperties<ViewStyle>> = {
  wave: {
    animationName: {
      from: { transform: [{ translateX: '100%' }] },
      to: { transform: [{ translateX: '-100%' }] },
    },
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
  },
  pulse: {
    animationName: { from: { opacity: 0 }, to: { opacity: 0.7 } },
    animationTimingFunction: 'ease-in-out',
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
  },
};
