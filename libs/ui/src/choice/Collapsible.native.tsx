/*
 * Calls `children` for the first time when the section first opens, then keeps the content mounted
 * and hides it with `display: 'none'`, so state inside it survives closing.
 */
import { useReducedMotion } from '@mirvela/core';
import { useState } from 'react';
import type { ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import type { CollapsibleProps } from './collapsibleProps';

/** Shows or hides its children. While it is closed, keyboard and screen reader can't reach them. */
export function Collapsible({ isOpen, children }: CollapsibleProps) {
  const [hasBeenOpened, setHasBeenOpened] = useState(isOpen);
  // Setting state during render makes React render again at once, before anything is shown. The
  // condition stops this from looping.
  if (isOpen && !hasBeenOpened) setHasBeenOpened(true);
  const prefersReducedMotion = useReducedMotion();
  if (!hasBeenOpened) return null;
  return (
    <Animated.View style={isOpen ? !prefersReducedMotion && fadeIn : hidden}>{children()}</Animated.View>
  );
}

const hidden = { display: 'none' } as const;

const fadeIn: CSSAnimationProperties<ViewStyle> = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 200,
};
