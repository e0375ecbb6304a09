import { useReducedMotion } from '@mirvela/core';
import { Collapsible } from '@mirvela/ui/src/choice/Collapsible';
import type { ReactNode } from 'react';
import Animated, { cubicBezier } from 'react-native-reanimated';

/** A `Collapsible` that also fades its content. The content ignores presses as soon as it starts to close. */
export function FadingCollapsible({ isOpen, children }: { isOpen: boolean; children: ReactNode }) {
  const prefersReducedMotion = useReducedMotion();
  return (
    <Collapsible isOpen={isOpen}>
      {() => (
        <Animated.View
          style={[
            transition,
            {
              opacity: isOpen ? 1 : 0,
              pointerEvents: isOpen ? 'auto' : 'none',
              transform: [{ translateY: isOpen ? 0 : -4 }],
              transitionDuration: prefersReducedMotion ? 0 : isOpen ? 220 : 170,
            },
          ]}
        >
          {children}
        </Animated.View>
      )}
    </Collapsible>
  );
}

const transition = {
  transitionProperty: ['opacity', 'transform'],
  transitionTimingFunction: cubicBezier(0.16, 1, 0.3, 1),
} as object;
