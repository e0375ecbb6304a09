import type { ComponentProps } from 'react';
import type Animated from 'react-native-reanimated';

/** What a finger does to something that it holds. On phones these run on the animation thread. */
export type Hold = {
  onHold: () => void;
  /** The finger's way since then, to the right and down. Where it came down doesn't count. */
  onMove: (x: number, y: number) => void;
  /** Also when the system takes the finger away. */
  onRelease: () => void;
};

export type GripProps = ComponentProps<typeof Animated.View> & { hold: Hold };
