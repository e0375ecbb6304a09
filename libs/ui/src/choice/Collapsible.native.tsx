import { useReducedMotion } from '@mirvela/core';
import { useState } from 'react';
import type { ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import type { CollapsibleProps } from './collapsibleProps';

/** Opens to the height of its content, whatever that becomes. Closed, it can't be reached. */
export function Collapsible({ isOpen, children }: CollapsibleProps) {
  const [built, setBuilt] = useState(isOpen);
  if (isOpen && !built) setBuilt(true);
  const still = useReducedMotion();
  if (!built) return null;
  return <Animated.View style={isOpen ? !still && appearing : closed}>{children()}</Animated.View>;
}

const closed = { display: 'none' } as const;

const appearing: CSSAnimationProperties<ViewStyle> = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 200,
};
