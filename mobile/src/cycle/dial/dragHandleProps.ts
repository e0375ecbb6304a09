import type { ComponentProps } from 'react';
import type Animated from 'react-native-reanimated';

/** On phones, these functions run on the animation thread, so they must be worklets. */
export type DragHandlers = {
  onDragStart: () => void;
  /** Receives the distance from the start of the drag, in pixels. Positive values mean right and down. */
  onDragMove: (distanceX: number, distanceY: number) => void;
  /** Also called when the system cancels the drag. */
  onDragEnd: () => void;
};

export type DragHandleProps = ComponentProps<typeof Animated.View> & { dragHandlers: DragHandlers };
