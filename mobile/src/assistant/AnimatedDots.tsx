import { useReducedMotion } from '@mirvela/core';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

const DOT_COUNT = 3;

/** Shows 0 to 3 dots in turn. The missing dots are transparent, so that the width of the text stays the same. */
export function AnimatedDots({ style }: { style?: StyleProp<TextStyle> }) {
  const prefersReducedMotion = useReducedMotion();
  const [count, setCount] = useState(0);
  useEffect(() => {
    if (prefersReducedMotion) return;
    let tickCount = 0;
    const interval = setInterval(() => setCount(tickCount++ % (DOT_COUNT + 1)), 300);
    return () => clearInterval(interval);
  }, [prefersReducedMotion]);
  const visibleDotCount = prefersReducedMotion ? DOT_COUNT : count;
  return (
    <Text aria-hidden style={style}>
      {'.'.repeat(visibleDotCount)}
      <Text style={{ color: 'transparent' }}>{'.'.repeat(DOT_COUNT - visibleDotCount)}</Text>
    </Text>
  );
}
