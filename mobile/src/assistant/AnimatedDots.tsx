import { useReducedMotion } from '@mirvela/core';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

const DOTS = 3;

/** Dots that come one after the other, always as wide as all of them. */
export function AnimatedDots({ style }: { style?: StyleProp<TextStyle> }) {
  const still = useReducedMotion();
  const [count, setCount] = useState(0);
  useEffect(() => {
    if (still) return;
    let ticks = 0;
    const ticking = setInterval(() => setCount(ticks++ % (DOTS + 1)), 300);
    return () => clearInterval(ticking);
  }, [still]);
  const shown = still ? DOTS : count;
  return (
    <Text aria-hidden style={style}>
      {'.'.repeat(shown)}
      <Text style={{ color: 'transparent' }}>{'.'.repeat(DOTS - shown)}</Text>
    </Text>
  );
}
