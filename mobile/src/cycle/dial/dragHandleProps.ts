import type { ComponentProps } from 'react';
import type Animated from 'react-native-reanimated';

/** What a finger does to something that it holds. On phones these run on the animation thread. */
export type DragHandlers = {
  onDragStart: () => void;
  /** The finger's way since then, to the right and down. Where it came down doesn't count. */
  onDragMove: (x: number, y: number) => void;
  /** Also when the system takes the finger away. */
  onDragEnd: () => void;
};

export type DragHandleProps = ComponentProps<typeof Animated.View> & { dragHandlers: DragHandlers };
