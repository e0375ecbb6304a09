import { isWeb, useReducedMotion } from '@mirvela/core';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { cubicBezier } from 'react-native-reanimated';

export type HeaderShadowHandle = {
  /** Call this whenever the list scrolls. */
  setScrollOffset: (offset: number) => void;
};

/** Shown below the header after scrolling. It has its own state, so that scrolling doesn't re-render the screen. */
export function HeaderShadow({ ref }: { ref?: Ref<HeaderShadowHandle> }) {
  const { theme, tokens } = useTheme();
  const prefersReducedMotion = useReducedMotion();
  const [isVisible, setIsVisible] = useState(false);
  useImperativeHandle(ref, () => ({ setScrollOffset: (offset) => setIsVisible(offset > 2) }), []);
  const fadeDurationMs = isVisible ? 160 : 120;
  return (
    <Animated.View
      style={[
        styles.container,
        theme === Theme.Dark ? [styles.darkModeLine, { backgroundColor: tokens.DIVIDER }] : styles.gradient,
        { opacity: isVisible ? 1 : 0, transitionDuration: prefersReducedMotion ? 0 : fadeDurationMs },
      ]}
    />
  );
}

const SHADOW_GRADIENT = 'linear-gradient(rgba(0, 0, 0, 0.16), rgba(0, 0, 0, 0.07) 35%, rgba(0, 0, 0, 0))';

const styles = StyleSheet.create({
  container: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    pointerEvents: 'none',
    transitionProperty: 'opacity',
    transitionTimingFunction: cubicBezier(0.16, 1, 0.3, 1),
  } as object,
  darkModeLine: { height: StyleSheet.hairlineWidth },
  gradient: {
    height: 12,
    [isWeb ? 'backgroundImage' : 'experimental_backgroundImage']: SHADOW_GRADIENT,
  } as object,
});
