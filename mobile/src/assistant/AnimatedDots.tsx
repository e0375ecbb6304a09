import { useReducedMotion } from '@mirvela/core';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

const DOT_COUNT = 3;

/** Repeatedly shows 0, 1, 2 and 3 dots. The other dots are transparent, so that the width of the text never changes. */
export function AnimatedDots({ style }: { style?: StyleProp<TextStyle> }) {
  const prefersReducedMotion = useReducedMotion();
  const [animatedDotCount, setAnimatedDotCount] = useState(0);
  useEffect(() => {
    if (prefersReducedMotion) return;
    let tickCount = 0;
    const interval = setInterval(() => setAnimatedDotCount(tickCount++ % (DOT_COUNT + 1)), 300);
    return () => clearInterval(interval);
  }, [prefersReducedMotion]);
  const visibleDotCount = prefersReducedMotion ? DOT_COUNT : animatedDotCount;
  return (
    <Text aria-hidden style={style}>
      {'.'.repeat(visibleDotCount)}
      <Text style={{ color: 'transparent' }}>{'.'.repeat(DOT_COUNT - visibleDotCount)}</Text>
    </Text>
  );
}
