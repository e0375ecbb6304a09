import { useReducedMotion } from '@mirvela/core';
import { Collapsible } from '@mirvela/ui/src/choice/Collapsible';
import type { ReactNode } from 'react';
import Animated, { cubicBezier } from 'react-native-reanimated';

/** Fades in from a little above while it unfolds, and back. Closed, it can't be reached. */
export function Reveal({ isOpen, children }: { isOpen: boolean; children: ReactNode }) {
  const still = useReducedMotion();
  return (
    <Collapsible isOpen={isOpen}>
      {() => (
        <Animated.View
          style={[
            moving,
            {
              opacity: isOpen ? 1 : 0,
              pointerEvents: isOpen ? 'auto' : 'none',
              transform: [{ translateY: isOpen ? 0 : -4 }],
              transitionDuration: still ? 0 : isOpen ? 220 : 170,
            },
          ]}
        >
          {children}
        </Animated.View>
      )}
    </Collapsible>
  );
}

const moving = {
  transitionProperty: ['opacity', 'transform'],
  transitionTimingFunction: cubicBezier(0.16, 1, 0.3, 1),
} as object;
