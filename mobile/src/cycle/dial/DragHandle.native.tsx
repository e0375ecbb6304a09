import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useSharedValue } from 'react-native-reanimated';
import type { DragHandleProps } from './dragHandleProps';

/** A view that a finger holds from the moment it comes down: the page beneath doesn't scroll. */
export function DragHandle({
  dragHandlers: { onDragStart, onDragMove, onDragEnd },
  ...props
}: DragHandleProps) {
  const start = useSharedValue({ x: 0, y: 0 });
  const pan = Gesture.Pan()
    .withTestId('dial')
    .minDistance(0)
    .maxPointers(1)
    .onBegin(({ absoluteX, absoluteY }) => {
      start.set({ x: absoluteX, y: absoluteY });
      onDragStart();
    })
    .onUpdate(({ absoluteX, absoluteY }) => {
      const { x, y } = start.get();
      onDragMove(absoluteX - x, absoluteY - y);
    })
    .onFinalize(() => onDragEnd());
  return (
    <GestureDetector gesture={pan}>
      <Animated.View {...props} />
    </GestureDetector>
  );
}
