import { useReducedMotion } from '@mirvela/core';
import { createContext, useContext, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { useTheme } from '../theme/useTheme';
import { getOutlinePath } from './getOutlinePath';
import type { SkeletonContainerProps, SkeletonProps } from './skeletonProps';

const ShapeColorContext = createContext<string | undefined>(undefined);

/**
 * Contains `Skeleton` shapes and animates a highlight over all of them. The highlight is a single layer, clipped to
 * the outlines of the shapes. It has a CSS animation, which keeps running smoothly while the page's scripts are busy.
 */
export function SkeletonContainer({
  children,
  backgroundColor,
  highlightColor,
  animation = 'wave',
  speed: repetitionMs = 1000,
  style,
}: SkeletonContainerProps) {
  const { tokens } = useTheme();
  const hasNoAnimation = useReducedMotion() || animation === 'none';
  const containerRef = useRef<View>(null);
  const highlightRef = useRef<View>(null);
  const resolvedHighlightColor = highlightColor ?? tokens.BACKGROUND.REGULAR;

  // No dependency list: any render may add, remove or resize shapes.
  useLayoutEffect(() => {
    if (hasNoAnimation) return;
    const container = containerRef.current as unknown as HTMLElement;
    const highlightLayer = highlightRef.current as unknown as HTMLElement;
    const shapes = container.querySelectorAll<HTMLElement>('[data-skeleton]');
    // The observer also runs once right after `observe()`, before the first paint. That sets the initial clip path.
    const observer = new ResizeObserver(() => {
      highlightLayer.style.clipPath = `path('${getOutlinePath(container, shapes)}')`;
    });
    observer.observe(container);
    for (const shape of shapes) observer.observe(shape);
    return () => observer.disconnect();
  });

  return (
    <ShapeColorContext.Provider value={backgroundColor ?? tokens.BACKGROUND.SUBTLE}>
      <View ref={containerRef} aria-hidden style={style}>
        {children}
        {!hasNoAnimation && (
          <View ref={highlightRef} style={styles.highlight}>
            <Animated.View
              style={[
                StyleSheet.absoluteFill,
                animation === 'wave'
                  ? ({
                      backgroundImage: `linear-gradient(90deg, transparent, ${resolvedHighlightColor}, transparent)`,
                    } as object)
                  : { backgroundColor: resolvedHighlightColor },
                { ...animationStyles[animation], animationDuration: repetitionMs },
              ]}
            />
          </View>
        )}
      </View>
    </ShapeColorContext.Provider>
  );
}

export function Skeleton({ style }: SkeletonProps) {
  const { tokens } = useTheme();
  const color = useContext(ShapeColorContext) ?? tokens.BACKGROUND.SUBTLE;
  const dataProps = { dataSet: { skeleton: '' } };
  return <View {...dataProps} style={[{ backgroundColor: color }, style]} />;
}

const styles = StyleSheet.create({
  highlight: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});

const animationStyles: Record<string, CSSAnimationProperties<ViewStyle>> = {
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
