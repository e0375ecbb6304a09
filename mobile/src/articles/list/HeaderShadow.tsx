import { isWeb, useReducedMotion } from '@mirvela/core';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { cubicBezier } from 'react-native-reanimated';

export type HeaderShadowHandle = {
  /** Hears how far the list has scrolled. */ setOffset: (offset: number) => void;
};

/** Falls on what has scrolled beneath the header. Only it re-renders when it comes or goes. */
export function HeaderShadow({ ref }: { ref?: Ref<HeaderShadowHandle> }) {
  const { theme, tokens } = useTheme();
  const still = useReducedMotion();
  const [isShown, setShown] = useState(false);
  useImperativeHandle(ref, () => ({ setOffset: (offset) => setShown(offset > 2) }), []);
  const duration = isShown ? 160 : 120;
  return (
    <Animated.View
      style={[
        styles.edge,
        theme === Theme.Dark ? [styles.line, { backgroundColor: tokens.DIVIDER }] : styles.shade,
        { opacity: isShown ? 1 : 0, transitionDuration: still ? 0 : duration },
      ]}
    />
  );
}

const SHADE = 'linear-gradient(rgba(0, 0, 0, 0.16), rgba(0, 0, 0, 0.07) 35%, rgba(0, 0, 0, 0))';

const styles = StyleSheet.create({
  edge: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    pointerEvents: 'none',
    transitionProperty: 'opacity',
    transitionTimingFunction: cubicBezier(0.16, 1, 0.3, 1),
  } as object,
  line: { height: StyleSheet.hairlineWidth },
  shade: { height: 12, [isWeb ? 'backgroundImage' : 'experimental_backgroundImage']: SHADE } as object,
});
